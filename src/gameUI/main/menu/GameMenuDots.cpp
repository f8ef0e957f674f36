/*
 * Puts dots, lights and numbers on the menu's buttons, working them out from the stores and the
 * hero's bag. The general setters find a button by its tag and do nothing without it; the checks
 * work out a condition and hand it to them. Mounts, spirit beasts and artifacts each keep their
 * last result in a member, because the folded bottom row shows one dot for all three. Whoever
 * changes one of those results must therefore run CheckShuYeRed afterwards.
 */
#include "control/kit/Marks.h"
#include "control/text/EffectStrokeLabel.h"
#include "data/records/Collection.h"
#include "data/stores/CAccount.h"
#include "data/stores/CEquip.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CShenQi.h"
#include "data/stores/CSocial.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuChildren.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include <algorithm>

// Dots, lights and counters: what waits for the player behind a button.

using namespace engine;
using namespace MenuButton;
using namespace MenuRules;

namespace {

constexpr int kReady = 1; // of an award

// Having exactly the needed count is enough, and a count of 0 is met by an empty bag.
bool HasInBag(int itemId, int count) { return CountInBag(itemId) >= count; }

// Other ways of getting a mount don't count here. One that needs 5 items can be got with 5 in the
// bag, not with 4, and not if the hero has it already.
bool CanGet(const ServerHorseList& mount) {
	constexpr int kForItems = 2;
	return !mount.IsGet && mount.Getway == kForItems && HasInBag(mount.ItemId, mount.NeedNum);
}

// An item id of 0 or less means that the beast can't be had for items.
bool CanGet(const LingShouConfigData& beast) { return !beast.GetisHave() && beast.need_item_id > 0 && HasInBag(beast.need_item_id, beast.active_item_num); }

bool CanGet(const ServerShenQiList& artifact) {
	constexpr int kForItems = 1;
	return artifact.State == 0 && artifact.Path == kForItems && artifact.ItemId > 0 && HasInBag(artifact.ItemId, artifact.NeedNum);
}

// The element type picks the CanGet above, so an overload for another type must be declared before
// this template. The lambda is needed because an overloaded name can't be passed to any_of by
// itself. An empty list gives false.
template <class Thing> bool CanGetAny(const std::vector<Thing>& things) {
	return std::any_of(things.begin(), things.end(), [](const Thing& thing) { return CanGet(thing); });
}

void ShowRedPoint(Node* button, bool on) {
	if (button) ShowDot(button, on, {65, 75, Anchor::kCentre, 1, MenuChild::kRedPoint});
}

// How often a button's feature can still be played. 0 is a dot without a number.
constexpr int kNoCounter = -1;
// With 2 for anima, 3 for tower, 1 for arena and 0 for the rush gate the total is 6: the tower
// shows 3, the donation 2 and a button without a case 6. The first operand is widened, so the
// whole sum runs in 64 bits. The arena counts as 0 until its gate opens.
int64_t CounterOf(int tag) {
	const CMainMenu& store = MenuStore();
	const int arena = IsOpen(kArenaGate) ? store.arenaNum : 0;
	const int64_t total = tag == kArena ? arena : int64_t(store.animaNum) + store.towerNum + arena + store.rushGateNum;
	if (total <= 0) return kNoCounter;
	switch (tag) {
	case kDungeons: return store.copyNum > 0 ? 0 : kNoCounter;
	case kTower: return std::max(store.towerNum, 0);
	case kDonation: return std::max(store.animaNum, 0);
	case kDailyBoss: return std::max(store.dailyBossNum, 0);
	default: return total;
	}
}

}

void GameMenu::addEffectToMenuItem(int tag, bool on, int style) {
	// The chat window has a mark of its own for the social button, which is set even if the menu
	// lacks that button.
	if (ChatMiniShowLayer* chat = tag == kSocial ? FindWindow<ChatMiniShowLayer>() : nullptr) chat->AddRedPointToSheJiao(on);
	Node* button = FindButton(tag);
	if (!button) return;
	if (style == kLight)
		ShowLight(button, on);
	else
		ShowDot(button, on);
}

void GameMenu::UpdateRedDot(int tag, bool on) {
	// Looks in the horizontal menu only, unlike addEffectToMenuItem. It uses the same child tag as
	// the counter's dot in SetGamePlayButtonNum.
	if (Node* button = m_horMenu->item(tag)) ShowDot(button, on, {70, 67, Anchor::kCentre, 1, MenuChild::kCounterDot});
}

void GameMenu::SetGamePlayButtonNum(int tag) {
	addEffectToMenuItem(kDailyActivities, true, kDot);
	Node* button = FindButton(tag);
	if (!button) return;
	const int64_t count = CounterOf(tag);
	// The old dot and number go before the early return, so a feature that is used up loses its
	// counter.
	button->removeChildByTag(MenuChild::kCounterDot);
	button->removeChildByTag(MenuChild::kCounter);
	if (count == kNoCounter) return;
	// A count of 12 takes the second picture, 9 still the first; 0 gets the first with an empty
	// label.
	AddPicture(button, count > 9 ? "yuandian_2.qelp" : "yuandian_1.qelp", {75, 67, Anchor::kCentre, 1, MenuChild::kCounterDot});
	AddLabel(button, count > 0 ? std::to_string(count) : "", {73, 69, Anchor::kCentre, 2, MenuChild::kCounter}, {Style::kTextSize, Style::kWhite});
}

void GameMenu::ShowHongbaoRedPoint(bool on) { ShowRedPoint(FindButton(kRedPacket), on); }
void GameMenu::ShowXingFuBaoDaiRedPoint(bool on) { ShowRedPoint(FindButton(kLuckyBag), on); }
void GameMenu::ShowAskJieYiRedPoint(bool) {} // its countdown is enough

// Nothing tells the client how the hero stands with the pet dungeons, so his level alone decides.
void GameMenu::CheckPetRedDot(float) {
	constexpr int kCallingLevel = 29;
	addEffectToMenuItem(kPetDungeons, MyHero().level >= kCallingLevel, kDot);
}

// The dot stays from level 26 until the hero has either opened a home or paid a visit.
void GameMenu::CheckHomeDot() {
	constexpr int kHomeLevel = 26;
	const HeroData& me = MyHero();
	addEffectToMenuItem(kHome, !me.IsOpenJiaYuan && !me.IsVisitJiaYuan && me.level >= kHomeLevel, kDot);
}

void GameMenu::CheckEmailButton() {
	if (IsCrossServer() || Social().m_nrMailData.empty()) return;
	TurnOnEmailButton();
	addEffectToMenuItem(kSocial, true, kDot);
}

// ---- Awards

void GameMenu::CheckCanGetWard() {
	const CMainMenu& store = MenuStore();
	const std::vector<int>& awards = store.welfareAwards;
	bool isAnyReady = false;
	if (!awards.empty()) {
		int index = 0;
		// The list's order is fixed: seven days, level rewards, sign-in. A list of {0, 1} puts a
		// dot on the level rewards only, since a missing third entry reads as 0.
		for (Tag tag : {kSevenDays, kLevelRewards, kSignIn}) addEffectToMenuItem(tag, DataConsts::VectorSafeVal(awards, index++, 0) == kReady, kDot);
		addEffectToMenuItem(kMonthCard, store.monthCardReady == kReady, kDot);
		isAnyReady = store.monthCardReady == kReady || std::count(awards.begin(), awards.end(), kReady) > 0;
	}
	// Outside the block above and without a say in the welfare's light, as the privilege card
	// doesn't depend on the list.
	addEffectToMenuItem(kPrivilegeCard, DataMgr::GetInstance()->GetPrivilegeShowRed(), kDot);
	addEffectToMenuItem(kWelfare, isAnyReady, kLight);
	const Node* welfare = isAnyReady ? nullptr : FindButton(kWelfare);
	if (welfare && welfare->childByTag<CEffectStrokeLabel>(MenuChild::kTimer)) addEffectToMenuItem(kWelfare, true, kDot); // the gift for the time online
}

void GameMenu::SetAwardFlag() {
	if (Node* button = FindButton(kStageGoals)) ShowDot(button, ArtifactStore().HasAward());
}

// ---- What can be got for items, behind the folded row

void GameMenu::ChectZuoQiRed() {
	// The result is stored within the call, because CheckShuYeRed reads the member right after.
	UpdateRedDot(kMounts, m_zuoQiRed = CanGetAny(Heroes().serverHorses));
	CheckShuYeRed();
}

void GameMenu::ChectLingShouRed() {
	UpdateRedDot(kSpiritBeasts, m_lingShouRed = CanGetAny(DataConsts::GetInstance()->GetVecLingShouDatas()));
	CheckShuYeRed();
}

void GameMenu::CheckShenQiRed() {
	UpdateRedDot(kArtifacts, m_shenQiRed = CanGetAny(Heroes().serverShenQis));
	CheckShuYeRed();
}

void GameMenu::CheckShuYeRed() {
	// Unfolded, the row shows the buttons with their own dots. Folded, each result counts only
	// once its feature's gate is open.
	if (!m_bottomFolded) return;
	UpdateRedDot(kFoldBottom, (m_shenQiRed && IsOpen(kArtifactGate)) || (m_zuoQiRed && IsOpen(kMountGate)) || (m_lingShouRed && IsOpen(kSpiritBeastGate)));
}
