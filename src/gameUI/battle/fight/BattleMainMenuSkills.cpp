// The command bar's buttons for skills and for running away.
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/HeroPicture.h"
#include "control/widgets/LongPressButton.h"
#include "data/SkillMgr.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fight/BattleMainMenu.h"
#include "gameUI/battle/fighters/BattleUnitNode.h"
#include "net/battle/Battle.h"

using namespace engine;

namespace {

enum {
	kTextNotNow = 13000,
	kTextChosenAlready = 13001,
	kTextTooLittleAnger = 13005,
	kTextNotice = 11801,
	kTextRunAway = 28220,
	kTextLeaderStays = 28221,
	kTextCannotRunAway = 28222
};
enum Child {
	kSkillMenu = 1,
	kMaskMenu = 11,
	// of a button
	kCaption = 101,
	kIcon = 100,
	kPortrait = 111
};
// Masks, icons and buttons lie over one another and get three different priorities: -152, -151
// (set in FillButton) and -150.
constexpr int kSkillsPriority = -150, kMasksPriority = -152, kDialogPriority = -150;
constexpr int kCaptionZ = 10100; // above the icon, whose z is its button's tag
constexpr Point kFoot{0.5f, 0};
constexpr float kPortraitScale = 1.22f, kTouchMargin = 10;
constexpr int kRunAwayLevel = 30;

// AddSkillButtons and UpdateSkillMenu both walk these rows, so a new row gets its button, its mask
// and its skill. Running away isn't among them and therefore has no entry in m_buttonSkills.
const struct {
	int tag;
	BattleRules::SkillKind kind;
	Point at;
} kSkillButtons[] = {
	{BattleMainMenu::kSingleSkill, BattleRules::kSingleSkill, {194, 11}},
	{BattleMainMenu::kGroupSkill, BattleRules::kGroupSkill, {306, 11}},
	{BattleMainMenu::kSpecialSkill, BattleRules::kSpecialSkill, {418, 11}},
	{BattleMainMenu::kHead, BattleRules::kAngerSkill, {64, 7}},
};
constexpr Point kRunAwayPlace{642, 11};

// A selected button looks pressed.
void ShowFrame(MenuItem* button, bool isSelected) {
	// SetSelectTAG passes on whatever it finds for a tag, and kNone has no button.
	if (!button) return;
	const std::string frame = button->tag() == BattleMainMenu::kHead ? "BattleMenu/hero_head_bg" : "BattleMenu/battleBox";
	// The two pictures change places, so a selected button looks released while it is touched.
	button->setPicture(isSelected ? MenuItem::Selected : MenuItem::Normal, frame + "_nor.qelp");
	button->setPicture(isSelected ? MenuItem::Normal : MenuItem::Selected, frame + "_sel.qelp");
}

Point IconPlace(const Node* button) { return Middle(button) + Point{1, 5}; }
void SetCaption(Node* button, const std::string& picture) { AddPicture(button, picture, {Middle(button).x, 0, kFoot, kCaptionZ, kCaption}); }

}

Sprite* AddSkillIcon(Node* parent, Texture* icon, const Spot& spot) {
	Sprite* sprite = AddPicture(parent, "", spot);
	if (icon) sprite->setPicture(icon);
	// Added after the picture is set, because the middle is measured from the sprite. Its z of -1
	// puts the frame behind the icon.
	AddPicture(sprite, "BattleMenu/battleBox_nor.qelp", {Middle(sprite) - Point{0, 6}, Anchor::kCentre, -1});
	return sprite;
}

// ---- The buttons

void BattleMainMenu::AddSkillButtons() {
	m_skills = Put(m_main, Menu::create(), {0, -6, Anchor::kBottomLeft, 0, kSkillMenu});
	// Stands at the same offset as the skills and above them, so each mask lies over the button
	// with its tag.
	m_masks = Put(m_main, Menu::create(), {0, -6, Anchor::kBottomLeft, 3, kMaskMenu});
	m_skills->setPriority(kSkillsPriority);
	m_masks->setPriority(kMasksPriority);
	for (const auto& row : kSkillButtons) AddSkillButton(row.tag, row.at);

	MenuItem* head = ChildIn<MenuItem>(m_skills, kHead);
	const std::string portrait = HeroPicture(MyHero().professional, MyHero().sex);
	// FillButton tells the head from the other buttons by this portrait, so it must be there
	// before UpdateSkillMenu runs.
	AddPicture(head, portrait, {Middle(head) + Point{5, 8}, Anchor::kCentre, 10, kPortrait})->setScale(kPortraitScale);

	if (!isNeedCreateRunAwayBtn()) return;
	MenuItem* runAway = AddSkillButton(kRunAway, kRunAwayPlace);
	AddPicture(runAway, "UI/skill_runaway_icon.qelp", {IconPlace(runAway), Anchor::kCentre, 5, kIcon});
	SetCaption(runAway, "UI/skill_runaway_icon_label.qelp");
}

MenuItem* BattleMainMenu::AddSkillButton(int tag, Point at) {
	const bool isHead = tag == kHead;
	MenuItem* button = Put(m_skills, MenuItem::create(), {at, kFoot, isHead ? 0 : 3, tag});
	button->setCallback({this, &BattleMainMenu::OnSkillMenuCallBack});
	ShowFrame(button, false);

	// It shares the button's tag, by which ShowSkillMask finds the two together.
	MenuItem* mask = Put(m_masks, MenuItem::create(), {at + Point{isHead ? 0.f : 1.f, 0}, kFoot, isHead ? 1 : 4, tag});
	mask->setPicture(MenuItem::Normal, isHead ? "BattleMenu/head_disabled_mask.qelp" : "BattleMenu/skill_disabled_mask.qelp");
	mask->setCallback({this, &BattleMainMenu::OnSkillMenuMaskCallBack});
	return button;
}

int BattleMainMenu::GetMySkillByType(int kind) {
	// The first skill of the kind wins. GetSkillType calls ids that it doesn't list single skills,
	// so such a skill can land on that button.
	for (const SkillDetail& skill : Heroes().skills)
		if (BattleRules::GetSkillType(skill.id) == kind) return skill.id;
	return 0;
}

void BattleMainMenu::UpdateSkillMenu() {
	for (const auto& row : kSkillButtons) {
		m_buttonSkills[row.tag] = GetMySkillByType(row.kind);
		FillButton(ChildIn<MenuItem>(m_skills, row.tag), m_buttonSkills[row.tag]);
	}
	// FillButton has made new icons, which don't know yet whether they are closed.
	ShowSkillMask(m_masked);
}

void BattleMainMenu::FillButton(MenuItem* button, int skill) {
	const Sprite* portrait = button->childByTag<Sprite>(kPortrait);
	button->setEnabled(skill != 0);
	// Before the test for 0, so that a skill the hero no longer has leaves no icon behind.
	button->removeChildByTag(kIcon);
	if (skill == 0) {
		if (!portrait) AddPicture(button, "BattleMenu/battleSkillLock.qelp", {Middle(button), Anchor::kCentre, kCaptionZ, kCaption});
		return;
	}
	if (!portrait) SetCaption(button, BattleRules::GetSkillTypeImg(MyHero().professional, skill));

	// On the head the icon repeats the portrait's own picture, so the portrait itself can be
	// tapped and dragged.
	Sprite* picture = portrait ? Sprite::create(portrait->frame()) : Sprite::create(Format("Skill/UI/skill_%d.qelp", skill));
	LongPressButton* icon = LongPressButton::create(picture, {m_battle.get(), &BattleLayer::OnDragSkillBeginCallback}, {}, {this, &BattleMainMenu::OnSkillMenuCallBack});
	// Ten more on each side: a picture 80 wide can be touched over 100. As it stays in the corner,
	// the icon is moved by 10 below, or by 12.2 on the head, whose scale must be set first.
	if (picture) icon->setContentSize({picture->size().width + 2 * kTouchMargin, picture->size().height + 2 * kTouchMargin});
	if (portrait) icon->setScale(kPortraitScale);
	const Point shift = Point{kTouchMargin, kTouchMargin} * icon->scale(); // the picture stands in a corner of what is touched
	// All icons have the tag kIcon; the z tells whose icon it is, and both callbacks read it.
	PutNode(button, icon, {(portrait ? portrait->position() : IconPlace(button)) + shift, Anchor::kCentre, button->tag(), kIcon});
	icon->setPriority(kSkillsPriority - 1);
	icon->setLongTouchTime(0.001f); // at once: every touch may become a drag
	icon->setIsUsedForScroller(true);
	icon->setScrollerTarget(m_battle);
	icon->setIsNeedScaleAnimate(false);
}

// ---- Choosing

void BattleMainMenu::OnSkillMenuCallBack(Node* button) {
	if (m_battle->IsBusy()) return;
	GuideStep();
	// A tap may come from the button or from the icon on it. The head's icon has tag 100 and z
	// 10004, so both ways give 10004.
	const int tag = button->tag() == kIcon ? button->z() : button->tag();
	// This replaces a skill chosen before. GetSelectValue then gives -1, and a tap on a fighter
	// sends nothing.
	if (tag == kRunAway || tag == kRunAwayEntry) SetSelectTAG(tag);
	if (tag == kRunAway) return showRunAwayDialog();
	if (tag == kRunAwayEntry) return runAwayConfirmBtn();
	// A refused anger skill also takes back the choice made before it.
	if (!SelectSkill(tag)) SetSelectTAG(kNone);
}

bool BattleMainMenu::SelectSkill(int button) {
	const BattleUnitNode* hero = m_battle->OwnHero();
	const int anger = hero ? hero->getBattleUnitData().m_anger : 0;
	// Without a hero the anger is 0, and the first test keeps the second from using the null
	// pointer. It also refuses 0 of 0, which would pass as full.
	if (button == kHead && (anger == 0 || anger != hero->getBattleUnitData().m_maxAnger)) {
		Tip(kTextTooLittleAnger);
		return false;
	}
	SetSelectTAG(button);
	// GetSelectValue reads the tag just set, so the order matters.
	m_battle->SetCanSelectEffectBySkillId(GetSelectValue());
	return true;
}

void BattleMainMenu::SetSelectTAG(int button) {
	// Pressing the selected button again keeps it selected.
	if (button == m_selectTag) return;
	ShowFrame(m_skills->item(m_selectTag), false);
	m_selectTag = button;
	// The button for running away keeps its released look, even while it is the selected one.
	if (button != kRunAway) ShowFrame(m_skills->item(button), true);
}

int BattleMainMenu::GetSelectValue() const {
	const auto found = m_buttonSkills.find(m_selectTag);
	// -1 means that no skill button is selected; 0 would be a button whose skill the hero lacks.
	return found == m_buttonSkills.end() ? -1 : found->second;
}

// ---- Masks and cooling down

void BattleMainMenu::OnSkillMenuMaskCallBack() { Tip(m_selectTag == kNone ? kTextNotNow : kTextChosenAlready); }

// A mask does two things: enabled, it takes the taps meant for its skill, and its opacity darkens
// it. The skill just sent is closed but not dark, so it stays visible as the choice. In automatic
// mode that exception is off and all skills are dark. The default of -1 matches no skill.
void BattleMainMenu::ShowSkillMask(bool masked, int chosenSkill) {
	m_masked = masked;
	const bool isAuto = BattleLayer::Params().GetAutoMode();
	const auto cover = [&](int tag, bool isClosed, bool isDark) {
		MenuItem* mask = m_masks->item(tag);
		if (!mask) return;
		mask->setEnabled(isClosed);
		mask->setOpacity(isDark ? 255 : 0);
		// The icon takes touches itself, so it has to be switched off too, or a closed skill could
		// still be dragged.
		if (auto* icon = FindChild<LongPressButton>(m_skills->item(tag), kIcon)) icon->setEnabled(!isClosed);
	};
	for (const auto& [tag, skill] : m_buttonSkills) {
		const bool isClosed = masked || isAuto || IsSkillFraze(skill);
		cover(tag, isClosed, isClosed && (isAuto || skill != chosenSkill));
	}
	// Running away has no cooling down and follows the masked flag alone.
	cover(kRunAway, masked, masked);
}

void BattleMainMenu::SetSkillFraze(int skill) {
	if (skill <= 0) return;
	const SkillDetail* detail = SkillMgr::GetInstance()->getSkillById(skill);
	// With a fraze of 2, a skill used in round 3 gets 3 + 2 + 1 = 6: it is closed in rounds 4 and
	// 5 and open in round 6. If the skill's data isn't found, it is closed just for the rest of
	// this round.
	m_frozenUntil[skill] = m_battle->Round() + (detail ? detail->fraze : 0) + 1;
}

int BattleMainMenu::GetSkillFrazeRoundMax(int skill) const {
	const auto found = m_frozenUntil.find(skill);
	return found == m_frozenUntil.end() ? -1 : found->second;
}

// A skill that hasn't been used has -1, which no round lies below.
bool BattleMainMenu::IsSkillFraze(int skill) const { return m_battle->Round() < GetSkillFrazeRoundMax(skill); }

// ---- Running away

bool BattleMainMenu::isNeedCreateRunAwayBtn() { return MyHero().level >= kRunAwayLevel && BattleLayer::Params().m_runAwayFlag == 1; }

void BattleMainMenu::showRunAwayDialog() {
	if (!m_battle->CheckRunAwayBtnState()) return Tip(m_battle->isTeamLeader() ? kTextLeaderStays : kTextCannotRunAway);
	RemoveWindow<DialogOKCancel>();
	DialogOKCancel* dialog = DialogOKCancel::create();
	if (!dialog) return;
	dialog->SetPriority(kDialogPriority);
	dialog->HideCloseButton();
	dialog->SetText(Str(kTextNotice), Str(kTextRunAway));
	dialog->SetOKCallBack({this, &BattleMainMenu::runAwayConfirmBtn});
	// Removed through its own pointer: a removal by tag could hit the options, which have the same
	// one.
	if (Node* old = m_runAwayDialog) old->removeFromParent();
	m_runAwayDialog = dialog;
	addChild(dialog, DialogOKCancel::kPlace.z, DialogOKCancel::kPlace.tag);
}

// The turn goes on: the server may refuse.
void BattleMainMenu::runAwayConfirmBtn() {
	// Sent past SendBattleAction, which would end the turn and stop the countdown.
	if (!m_battle->IsEnded()) MsgDealMgr::QueryBattleAct(BattleAct::kRunAway, 0, 0);
}
