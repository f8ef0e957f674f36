/*
 * Fills the skill slots, describes the selected skill and asks the server to learn or raise it.
 * Select() picks a slot, ShowSelected() reads that skill's level and next cost into m_level and
 * m_cost, and ShowCost() sets the cost against what the hero holds. Raise() decides by the same
 * two fields and only sends a request. The page is redrawn when the followed values change, or
 * through UpdateSkill() and UpdateSkillPartInfo().
 */
#include "gameUI/hero/character/HeroSkillUpPage.h"
#include "control/Page.h"
#include "control/kit/Digits.h"
#include "control/kit/Follow.h"
#include "control/kit/Money.h"
#include "data/Lists.h"
#include "data/SkillMgr.h"
#include "data/Texts.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "net/hero/Skills.h"

using namespace engine;

namespace {

enum {
	kTextLevelTooLow = 15805,
	kTextTooFewPoints = 15806,
	kTextOpensAt = 15809, // before the level
	kTextOpensAtEnd = 15810, // behind it
	kTextAtTop = 15811,
	kTextNoNextLevel = 15812,
};
constexpr int kMostSlots = 8;
constexpr int kIconTag = 300, kLockTag = 400, kArrowTag = 600, kFrameTag = 666;

const std::vector<HeroSkillSlot>& Slots() { return SkillMgr::GetInstance()->GetSkillInfo(MyHero().professional); }

int LevelOf(int skillId) {
	const SkillDetail* learnt = Heroes().GetSkillDetailById(skillId);
	return learnt ? learnt->level : 0;
}

SkillMeans Held() { return {MyHero().level, MyHero().DetailData.Potential, Coins()}; }

// The two sources count differently: the row is looked up by the level to be reached, the hero
// level by the level held. For a skill at 3 that is row 4, but SkillUpNeedHeroLevel() with 3.
// Without a row there is no cost at all.
std::optional<SkillMeans> CostOf(int skillId, int level) {
	const SkillLevelUpInfo* row = DataConsts::GetInstance()->GetSkillLevelUpInfo(skillId, level + 1);
	if (!row) return {};
	return SkillMeans{SkillMgr::GetInstance()->SkillUpNeedHeroLevel(skillId, level), row->skillPoint, row->coin};
}

// A skill without a record counts as locked, so getSkillById() can be used unchecked once this is
// false. A learnt skill stays open even if the hero is below its learnLevel.
bool IsLocked(int skillId) {
	const SkillDetail* skill = SkillMgr::GetInstance()->getSkillById(skillId);
	return !skill || (LevelOf(skillId) == 0 && MyHero().level < skill->learnLevel);
}

void ShowArrow(Node* icon, bool shows) {
	if (!shows) return icon->removeChildByTag(kArrowTag);
	AddPicture(icon, "jineng_shengjijiantou.qelp", {icon->size().width - 15, 17, Anchor::kCentre, 100, kArrowTag});
}

void ShowNeed(Label* label, const std::string& text, bool isMet, Color met) {
	label->setText(text);
	label->setColor(isMet ? met : Style::kRed);
}

}

HeroSkillUpPage* HeroSkillUpPage::create() { return Create<HeroSkillUpPage>(); }

bool HeroSkillUpPage::init() {
	static const Button<HeroSkillUpPage> kButtons[] = {{kFirstSlot, kRaise, &HeroSkillUpPage::Press}};
	SetButtons("touchSkillMenu", kButtons);
	if (!InitWindow("ccb/hero_skill.ccbi", {-130, false, WindowLook::kPage})) return false;
	for (Label* label : std::initializer_list<Label*>{m_Label3, m_Label5, m_Label6, m_Label22}) label->setText("");
	m_Label6->setAlign(Align::Left);
	m_Label22->setAlign(Align::Left);
	Follow(Own::kValues, {this, &HeroSkillUpPage::LoadUserData});
	if (!Slots().empty()) Select(0); // also while it is locked
	Follow(Own::kSteps, {this, &HeroSkillUpPage::ShowLevels});
	return true;
}

// ---- Slots

Node* HeroSkillUpPage::SlotButton(int slot) const { return m_skillMenu1->item(kFirstSlot + slot); }

void HeroSkillUpPage::LoadUserData() {
	if (!Slots().empty())
		for (int slot = 0; slot < kMostSlots; ++slot) FillSlot(slot);
	ShowCost();
}

void HeroSkillUpPage::ShowLevels() {
	if (m_slot >= 0) ShowSelected();
	LoadUserData();
}

void HeroSkillUpPage::FillSlot(int slot) {
	Node* button = SlotButton(slot);
	if (!button) return;
	const int id = size_t(slot) < Slots().size() ? Slots()[size_t(slot)].skillId : 0, level = LevelOf(id);
	const bool isLocked = IsLocked(id);
	// There are eight slots but seven name labels, hence the check of the index. The record is
	// read only for an unlocked skill, which is known to have one.
	if (size_t(slot) < std::size(m_names)) m_names[slot]->setText(isLocked ? "" : Format("%s Lv%d", SkillMgr::GetInstance()->getSkillById(id)->name, level));
	// Takes away the picture of the opposite state, so a slot that has just opened loses its lock.
	// The arrow hangs on the icon and goes with it.
	button->removeChildByTag(isLocked ? kIconTag : kLockTag);
	if (isLocked) {
		AddPicture(button, "Skill/UI/skillLock.qelp", {Middle(button), Anchor::kCentre, 0, kLockTag});
		return;
	}
	Sprite* icon = AddPicture(button, Format("Skill/UI/skill_%d.qelp", id), {Middle(button), Anchor::kCentre, 0, kIconTag});
	if (!icon->hasPicture()) icon->setPicture("Skill/UI/skillWenhao.qelp");
	const std::optional<SkillMeans> cost = CostOf(id, level);
	// The arrow needs a cost row and no objection from WhyNotRaise(), the test that Raise() also
	// makes before it asks the server.
	ShowArrow(icon, cost && WhyNotRaise(level, *cost, Held()) == SkillRefusal::kNone);
}

void HeroSkillUpPage::UpdateSkill(int skillId, int level) {
	if (m_slot >= 0) ShowSelected();
	const SkillMgr& skills = *SkillMgr::GetInstance();
	const int slot = FindBy(&HeroSkillSlot::skillId, skillId, Slots());
	// Only an unlocked slot has the child with kIconTag that the arrow is put on.
	if (slot < 0 || !SlotButton(slot) || IsLocked(skillId)) return;
	FillSlot(slot);
	ShowArrow(SlotButton(slot)->childByTag(kIconTag), MyHero().level >= skills.SkillUpNeedHeroLevel(skillId, level));
	m_names[slot]->setText(skills.getSkillById(skillId)->name);
}

// ---- The selected skill

void HeroSkillUpPage::SelectSkillByIdx(int slot) {
	// A negative slot turns into a huge size_t, so one comparison covers both ends of the list.
	// Choosing the selected slot again does nothing.
	if (size_t(slot) >= Slots().size() || slot == m_slot) return;
	const HeroSkillSlot& place = Slots()[size_t(slot)];
	IsLocked(place.skillId) ? Tip(Format("[c1]%s%d%s[/c1]", Str(kTextOpensAt), place.openLevel, Str(kTextOpensAtEnd))) : Select(slot);
}

// Tests neither lock nor range: the slot must be an index within Slots(). SelectSkillByIdx()
// checks both first, and init() passes 0 only when the list is not empty.
void HeroSkillUpPage::Select(int slot) {
	// Must run while m_slot still names the old slot, or its frame would stay behind.
	if (Node* before = SlotButton(m_slot)) before->removeChildByTag(kFrameTag);
	if (Node* button = SlotButton(slot)) AddPanel(button, "UI/obj_sel_huang.qelp", button->size(), {Middle(button), Anchor::kCentre, 10, kFrameTag});
	m_slot = slot;
	m_skillId = Slots()[size_t(slot)].skillId;
	ShowSelected();
}

void HeroSkillUpPage::ShowSelected() {
	const DataConsts& consts = *DataConsts::GetInstance();
	m_level = LevelOf(m_skillId);
	m_cost = CostOf(m_skillId, m_level);
	int mana = 0, targets = 0;
	SkillMgr::GetInstance()->GetSkillManaAndTarNum(m_skillId, m_level, mana, targets);
	m_Label3->setText(Format("Lv.%d", m_level));
	m_Label5->setText(std::to_string(std::max(mana, 0)));
	m_Label6->setText(consts.GetHeroSkillDesc(m_skillId, m_level));
	m_Label22->setText(m_level >= kTopSkillLevel ? Str(kTextNoNextLevel) : consts.GetHeroSkillDesc(m_skillId, m_level + 1));
	shengjiSprite->setPicture(m_level < 1 ? "learn_buttonFont.qelp" : "jineng_shengjiFont.qelp");
	ShowCost();
}

// Overrides the cost and level until the next ShowSelected() reads them anew. The description,
// mana and level label stay as they are.
void HeroSkillUpPage::UpdateSkillPartInfo(int cost1, int cost2, int requiredLevel, int level) {
	m_cost = SkillMeans{requiredLevel, cost1, cost2};
	m_level = level;
	ShowCost();
}

void HeroSkillUpPage::ShowCost() {
	const SkillMeans held = Held();
	ShowDigits(m_Labe11, held.points);
	ShowDigits(m_Label12, held.coins);
	// Without a next level to pay for there are only dashes; passing true as isMet keeps them from
	// turning red.
	if (!m_cost || m_level >= kTopSkillLevel) {
		for (Label* label : std::initializer_list<Label*>{m_Label7, m_Label8, m_Label9}) ShowNeed(label, "--", true, Style::kText);
		return m_Label21->setText("--");
	}
	ShowNeed(m_Label7, Format("Lv%d", m_cost->heroLevel), held.heroLevel >= m_cost->heroLevel, Style::kText);
	ShowNeed(m_Label8, std::to_string(m_cost->points), held.points >= m_cost->points, Style::kDarkGreen);
	ShowNeed(m_Label9, std::to_string(m_cost->coins), held.coins >= m_cost->coins, Style::kText);
	m_Label21->setText(Format("+%d", SkillMgr::GetInstance()->GetSkillPowerByIdAndLv(m_skillId, m_level + 1)));
}

// ---- Buttons

void HeroSkillUpPage::Press(int tag) {
	GuideStep();
	PlayClick();
	// The slots have the tags 100 to 107 and 108 raises, so tag 103 selects slot 3.
	tag == kRaise ? Raise() : SelectSkillByIdx(tag - kFirstSlot);
}

void HeroSkillUpPage::Raise() {
	AwaitedAnswer& answer = PowerStore().skill;
	// A press while an answer is still due is dropped, so this button has one request out at a
	// time.
	if (m_slot < 0 || answer.IsDue()) return;
	const SkillMeans cost = m_cost.value_or(SkillMeans());
	switch (WhyNotRaise(m_level, cost, Held())) {
	case SkillRefusal::kAtTop: return Tip(kTextAtTop);
	case SkillRefusal::kHeroLevel: return Tip(kTextLevelTooLow);
	case SkillRefusal::kPoints: return ShowWhereToGet(kTextTooFewPoints, {From::kMastersQuests});
	case SkillRefusal::kCoins: CanPayCoins(cost.coins); return; // it says where to get them
	case SkillRefusal::kNone: break;
	}
	answer.Await();
	MsgDealMgr::QueryLearnHeroSkill(m_skillId);
}
