/*
 * Builds the preview button for a young hero's next reward and the festival button, and opens the
 * matching dialog on a click. A level is looked up in kRewards, and the row number counted from 1
 * is the state that the other methods take. m_guideState holds the state whose button is on
 * display; OpenWingsIconButton compares against it before it rebuilds, and onClickWingBtn reads it
 * to choose the dialog. The festival button is made once, while its badge and countdown are made
 * anew from the store by ResetChristmasIconButton.
 */
#include "control/ScreenMgr.h"
#include "control/kit/Marks.h"
#include "control/kit/Screen.h"
#include "control/text/TimerLabel.h"
#include "data/ItemMgr.h"
#include "data/PetDataMgr.h"
#include "data/Rules.h"
#include "data/SkillMgr.h"
#include "data/stores/CMainMenu.h"
#include "gameUI/hero/others/OthersInfoDialog.h"
#include "gameUI/hero/others/WindsInfoDialog.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuChildren.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/pet/catalogue/ComPetInfoDialog.h"
#include "world/UrvaAnim.h"

// The two buttons that stand in for the activities while none is running: the next reward of a young hero, and the festival.

using namespace engine;
using namespace MenuButton;
using namespace MenuRules;

namespace {

// ---- Rewards

constexpr int kNoReward = -1;
constexpr int kFigureTag = 1007, kCaptionTag = 1008;
constexpr int kDialogPriority = -135;

enum RewardKind {
	kPet,
	kItem,
	kMount,
	kFirstWings
};

// The first row is state 1.
const struct NextReward {
	// Both ends count, so 20 to 20 is a single level. The rows follow one another without gaps
	// from 1 to 29; above that there is no reward.
	int first, last; // the hero's level
	RewardKind kind;
	// What it identifies depends on the kind: a pet, an item or a mount. The wings row has 0, as
	// ShowFirstWings has its own id.
	int id;
	const char* caption;
	float y = 37; // of its picture
	const char* picture = nullptr; // and animation; items have their icon
	const char* animation = nullptr;
} kRewards[] = {
	{1, 3, kPet, 13, "UI/bulePetBirdMainIconLevel.qelp", -18, "Monster/btm13_zd.qelp", "Monster/btm13_zd.ani"},
	{4, 7, kPet, 114, "UI/purplePetMainIconLevel.qelp", -8, "Monster/btm114_zd.qelp", "Monster/btm114_zd.ani"},
	{8, 11, kItem, 2969, "UI/newPlayerGiftMainIconLevel.qelp"},
	{12, 14, kMount, 1, "UI/rideMainIconLevel.qelp", 12, "Ride/R_fj_qczd.qelp", "Ride/R_fj_qczd.ani"},
	{15, 19, kItem, 2967, "UI/onlineGiftMainIconLevel.qelp"},
	{20, 20, kItem, 2968, "UI/signGiftMainIconLevel.qelp"},
	{21, 22, kItem, 2967, "UI/onlineGift2MainIconLevel.qelp"},
	{23, 24, kItem, 2970, "UI/areanAwardMainIconLevel.qelp"},
	{25, 28, kItem, 2971, "UI/secondDayAwardMainIconLevel.qelp"},
	{29, 29, kFirstWings, 0, "UI/windsMainIconLevel.qelp", -48, "Wings/W_1_zd.qelp", "Wings/F_c_W_1_zd.ani"},
};

// States 1 to 10 give rows 0 to 9. Anything else, kNoReward included, gives null, which the
// callers take as no reward.
const NextReward* RewardOf(int state) { return state >= 1 && state <= int(std::size(kRewards)) ? &kRewards[state - 1] : nullptr; }

void AddFigure(Node* button, const NextReward& reward) {
	const Spot spot{58, reward.y, Anchor::kCentre, 0, kFigureTag};
	if (reward.kind == kItem) {
		AddPicture(button, ItemMgr::GetInstance()->GetItemPicFileName(reward.id), spot);
		return;
	}
	UrvaAnim* figure = Put(button, UrvaAnim::create(), spot);
	figure->initAnimWithName(reward.picture, reward.animation);
	figure->PlayActionRepeat(0, 0.2f, true);
	if (reward.kind == kMount) figure->setScale(0.7f);
}

// As the hero will get it.
PetData NewPet(int id) {
	constexpr int kBird = 13;
	static const int kBirdsSkills[] = {15, 183, 210}, kOthersSkills[] = {42, 177, 210};
	const PetDataMgr& pets = *PetDataMgr::GetInstance();
	PetData pet;
	pets.FindPetDataById(id, &pet);
	SkillDetail* slot = pet.skills;
	// A skill that isn't found takes no slot; the next one moves up into it.
	for (int skillId : id == kBird ? kBirdsSkills : kOthersSkills)
		if (const SkillDetail* skill = SkillMgr::GetInstance()->getSkillById(skillId)) *slot++ = *skill;
	pet.Property.level = 1;
	// The level has to be set before this call, and HP is copied after it, so that the pet has
	// full health by the final HPMax.
	pets.ReadNatureData(pet);
	pet.Property.HP = pet.Property.HPMax;
	return pet;
}

void ShowPet(Node* menu, int id) {
	ComPetInfoDialog* dialog = ComPetInfoDialog::create();
	if (!dialog) return;
	dialog->setPriority(kDialogPriority);
	dialog->reLoadData(NewPet(id));
	dialog->setPosition(320, 80);
	menu->addChild(dialog, 200);
}

void ShowMount(int id) {
	Node* layer = InGameLayer();
	// Without a layer no dialog is created, since nothing could take it as a child.
	OthersInfoDialog* dialog = layer ? OthersInfoDialog::create() : nullptr;
	if (!dialog) return;
	dialog->setPriority(kDialogPriority);
	dialog->setPosition(InMiddle({260, 80}));
	dialog->SetHorseInfo(MyHero(), id);
	layer->addChild(dialog, 10);
}

void ShowFirstWings() {
	constexpr int kWingsId = 1;
	const CHero& store = Heroes();
	// The same index is used below for the entry in serverChiBangs. When the wings aren't found it
	// is negative and no window opens.
	const int index = store.FindChiBang(kWingsId);
	WindsInfoDialog* dialog = index >= 0 ? OpenWindow<WindsInfoDialog>() : nullptr;
	if (!dialog) return;
	// A copy wears the wings for the preview; the hero in the store keeps what he has on.
	HeroData winged = store.myHero;
	winged.WingsId = kWingsId;
	winged.ChiBangExInfo.UseIndex = 1;
	dialog->SetWingsServerInfo(winged, store.serverChiBangs[size_t(index)]);
	dialog->setPosition(ScreenMgr::GetInstance()->GetRelativePointByCenterUI({320, 80}));
	dialog->showBlackAlphaBg();
	dialog->setPriority(-130);
}

// ---- Festivals

constexpr int kFestivalTimerTag = 2, kCountTag = 1;

struct FestivalLook {
	const char* icon;
	const char* caption;
};

// Any kind other than the two named gets the Christmas look.
FestivalLook LookOf(int festival) {
	if (festival == ChristmasData::kNewYear) return {"UI/newYearGiftIcon.qelp", "UI/newYearGiftText.qelp"};
	if (festival == ChristmasData::kSpringFestival) return {"UI/springFestivalIcon.qelp", "UI/springFestivalText.qelp"};
	return {"UI/christmasTreeIcon.qelp", "UI/christmasIconText.qelp"};
}

}

int GameMenu::getCurrentMainMenuGuideState() const {
	// The distance from the start of the table gives the state: level 13 is in the row for 12 to
	// 14, at index 3, so the state is 4.
	const NextReward* reward = FindRange(kRewards, MyHero().level);
	return reward ? int(reward - kRewards) + 1 : kNoReward;
}

// These three answer for any number: outside the table they give 0, false and an empty string.
int GameMenu::getDataByGuideState(int state) const { return RewardOf(state) ? RewardOf(state)->id : 0; }
bool GameMenu::isItemTypeByState(int state) const { return RewardOf(state) && RewardOf(state)->kind == kItem; }
std::string GameMenu::getPicFileNameByState(int state) const { return RewardOf(state) ? RewardOf(state)->caption : ""; }

void GameMenu::OpenWingsIconButton(bool on) {
	// Once the wings gate is open, previews end whatever the level.
	const int state = on && !IsOpen(kWingsGate) ? getCurrentMainMenuGuideState() : kNoReward;
	// ResetActiveMenuItem calls this at every layout. Without the early return the button would be
	// rebuilt and its animation started over each time.
	if (state == m_guideState) return;
	m_guideState = state;
	RemoveMenuItemByTag(kNextReward);
	const NextReward* reward = RewardOf(state);
	if (!reward) return;
	Node* button = Add(kNextReward);
	AddFigure(button, *reward);
	AddPicture(button, reward->caption, {10, 3, Anchor::kBottomLeft, 0, kCaptionTag});
}

void GameMenu::onClickWingBtn() {
	// Goes by the state on display and not by the present level, so the dialog matches the picture
	// that was clicked.
	const NextReward* reward = RewardOf(m_guideState);
	if (!reward) return;
	PItem none;
	switch (reward->kind) {
	case kPet: return ShowPet(this, reward->id);
	case kMount: return ShowMount(reward->id);
	case kFirstWings: return ShowFirstWings();
	case kItem: ItemMgr::GetInstance()->ShowItemInfoLayer(reward->id, none, {243, 100}, this, -133, 100);
	}
}

void GameMenu::OpenChristmasIconButton(bool on) {
	if (!on || !IsOpen(kFestivalGate)) return RemoveMenuItemByTag(kFestival);
	// The festival's kind is read only when the button is made; later calls refresh just the badge
	// and the countdown.
	if (!FindButton(kFestival)) {
		Node* button = Add(kFestival);
		const FestivalLook look = LookOf(MenuStore().christmas.kind);
		AddPicture(button, look.icon, Middle(button) + Point{0, 5});
		AddPicture(button, look.caption, {13, 3, Anchor::kBottomLeft});
	}
	ResetChristmasIconButton();
}

void GameMenu::ResetChristmasIconButton() {
	Node* button = FindButton(kFestival);
	if (!button) return;
	const ChristmasData& festival = MenuStore().christmas;
	// Both go first, so a repeated call doesn't pile them up, and a count of 0 leaves the bare
	// button.
	button->removeChildByTag(MenuChild::kStatus);
	button->removeChildByTag(kFestivalTimerTag);
	if (festival.count == 0) return;

	const Size size = button->size();
	// The second picture is for two digits: 9 takes the first, 10 the second.
	const char* dot = festival.count < 10 ? "yuandian_1.qelp" : "yuandian_2.qelp";
	Node* badge = AddPicture(button, dot, {size.width + 2, size.height, Anchor::kTopRight, 1, MenuChild::kStatus});
	AddLabel(badge, std::to_string(festival.count), {Middle(badge) + Point{-1, 2}, Anchor::kCentre, 0, kCountTag}, {Style::kTextSize, Style::kWhite});
	// A festival that is over keeps its count but gets no countdown.
	if (festival.end.IsOver()) return;
	const Spot below{size.width / 2, -7, Anchor::kCentre, 1, kFestivalTimerTag};
	AddTimer(button, festival.end, TimerLabel::kClock, below, {this, &GameMenu::ChristmasIconButtonCallBack}, {Style::kSmallSize, Style::kYellow, 0});
}

// Only the countdown goes when it ends; the button and its badge stay.
void GameMenu::ChristmasIconButtonCallBack() { RemoveFromButton(kFestival, kFestivalTimerTag); }
