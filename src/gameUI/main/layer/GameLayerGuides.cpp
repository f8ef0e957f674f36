/*
 * Starts what an index stands for: a guide below 100, or the opening of a feature from 100 up.
 * CreateFuncOrPush is the entry. A battle guide is left in m_pendingBattleGuide, and one that has
 * to wait goes into the guide store, which FinishLoading reads when the map is loaded. A guide
 * that does start first closes the feature windows, except one it plays in, then marks itself as
 * running in the store and in the saved settings.
 */
#include "control/kit/Gates.h"
#include "data/stores/CGuide.h"
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "gameUI/activity/boss/DailyBossLayer.h"
#include "gameUI/activity/daily/DailyTaskLayer.h"
#include "gameUI/activity/games/FingerGuessLayer.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fight/BattleMainMenu.h"
#include "gameUI/battle/tower/ClimbTowerBazhuLayer.h"
#include "gameUI/battle/tower/ClimbTowerMonsterLayer.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/hero/forge/DuanZaoLayer.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/main/guide/GuideMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/layer/MountsWindow.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/main/settings/HelpLayer.h"
#include "gameUI/main/settings/SysSetLayer.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "gameUI/pet/window/PetLayer.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "gameUI/social/guild/BangPaiLayer.h"
#include "gameUI/social/rank/RankListLayer.h"
#include "gameUI/social/team/TeamLayer.h"
#include "gameUI/social/team/TeamRules.h"
#include "net/main/Settings.h"
#include "net/shop/Welfare.h"
#include "world/views/CurrentMapLayer.h"
#include "world/views/WorldMapLayer.h"

namespace {

enum Guide {
	kGuideWithoutSteps = 24,
	kGuideActivities = 31, // starts now, and again later
	kGuideAfterBattle = 38,
	kFirstPush = 100
};

// The gaps count: 8 to 14 and 18 to 21 have no guide, so CreateGuideByIndex drops them, though by
// then it has already marked the previous guide as ended.
bool IsGuide(int index) { return (index >= 5 && index <= 7) || (index >= 15 && index <= 17) || (index >= 22 && index <= 41); }
bool RunsInBattle(int guide) { return guide == 35 || guide == 37 || guide == 40 || guide == 41; }
bool WaitsForMap(int guide) { return guide == 23 || guide == 25; }

// There is a single slot: a second guide postponed before the map is loaded replaces the first.
void Postpone(int guide) {
	GuideStore().isPending = true;
	GuideStore().pendingIndex = guide;
}

// ---- What closes before a guide or a talk

constexpr int kNoGuide = 0;
// Tags of the windows to close. With staysFor set, the window is spared for that one guide: guide
// 15 finds the pet window still open, while guide 17 closes it and keeps the mounts instead.
const struct {
	int tag;
	int staysFor = kNoGuide; // which plays in it
} kFeatureWindows[] = {
	{HeroLayer::kPlace.tag},
	{34, 16}, // these two are known to scripts alone
	{91},
	{PetLayer::kPlace.tag, 15},
	{MountsWindow::kPlace.tag, 17},
	{DuanZaoLayer::kPlace.tag, 19},
	{SocialMainLayer::kPlace.tag},
	{TeamLayer::kPlace.tag},
	{BangPaiLayer::kPlace.tag},
	{SysSetLayer::kPlace.tag},
	{CopyLayer::kPlace.tag},
	{CompeteMainLayer::kPlace.tag},
	{CurrentMapLayer::kPlace.tag},
	{WorldMapLayer::kPlace.tag},
	{HelpLayer::kPlace.tag},
	{RankListLayer::kPlace.tag},
	{DailyTaskLayer::kPlace.tag},
	{DailyBossLayer::kPlace.tag, 29},
	{ClimbTowerBazhuLayer::kPlace.tag},
	{ClimbTowerMonsterLayer::kPlace.tag},
	{MarketLayer::kPlace.tag, 6},
};

// ---- Features that open

template <int Feature> void Push() { FuncPushMgr::GetInstance()->createPushEffectByIndex(Feature); }

// The setting is saved only when there is a menu to show the button in, so without one the button
// isn't recorded as presented.
void ShowHookButton() {
	GameMenu* menu = FindWindow<GameMenu>();
	if (!menu) return;
	MsgDealMgr::DealMsgSaveSettingInfo(MenuRules::kHookPresented, 1);
	menu->TurnOnHookButton(true);
	menu->ReSetMenuPosition();
	menu->RearrangeStaticMenu(); // one of the events had made room for it
}

void PlaySpecialFingerGuess() {
	if (FingerGuessLayer* game = OpenWindow<FingerGuessLayer>()) game->SetSpaicialGuessType();
}

void FindTeam() {
	constexpr int kTarget = 2;
	if (TeamLayer* window = Passes(kTeamGate) ? OpenWindow<TeamLayer>() : nullptr) window->ShowFinder(kTarget);
}

// Found by index, not by position, so the numbers may have gaps: 105 isn't listed and opens
// nothing.
const struct {
	int index;
	Destination open;
} kPushes[] = {
	{100, Push<1>},
	{101, Push<2>},
	{102, ShowHookButton},
	{103, Push<0>},
	{104, Push<12>},
	{106, Push<9>},
	{107, Push<5>},
	{108, Push<6>},
	{109, [] { MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kSevenDays, WelfareOp::kState, 0); }},
	{110, Push<4>},
	{111, Push<10>},
	{1001, PlaySpecialFingerGuess},
	{1002, GoTo::Quiz},
	{1003, GoTo::FingerGuessForFun},
	{1004, FindTeam},
};

}

// SetFuncMode closes the talk and the item dialog even while a guide is running; the feature
// windows are then left alone.
void GameLayer::ChooseLayer(int guide) {
	SetFuncMode();
	ChooseLayerWidthNpcChat(guide);
}

// A guide that matches no staysFor, such as the -1 that the death note passes, closes the whole
// list.
void GameLayer::ChooseLayerWidthNpcChat(int guide) {
	if (GuideStore().isGuiding) return;
	for (const auto& window : kFeatureWindows)
		if (window.staysFor == kNoGuide || window.staysFor != guide) removeChildByTag(window.tag);
}

void GameLayer::CreateFuncOrPush(int index) {
	// IsGuide accepts these indices too, but from here they don't reach CreateGuideByIndex.
	// Automatic fighting is switched off in the open battle or, without one, in the parameters of
	// BattleLayer.
	if (RunsInBattle(index)) {
		m_pendingBattleGuide = index;
		if (BattleLayer* battle = FindWindow<BattleLayer>())
			battle->GetBattleMainMenu()->ChangeAutoMode(false);
		else
			BattleLayer::Params().SetAutoMode(false);
		return;
	}
	// The first call for 23 or 25 stores the guide and stops. FinishLoading calls again while
	// isPending is still true, so this test lets the guide through the second time.
	if (WaitsForMap(index) && !GuideStore().isPending) return Postpone(index);
	if (index < kFirstPush)
		CreateGuideByIndex(index);
	else
		CreateFuncPushByIndex(index);
	if (TaskTrackLayer* tracker = FindWindow<TaskTrackLayer>()) tracker->RemoveGuideFinger();
}

void GameLayer::CreateGuideByIndex(int guide) {
	CGuide& guides = GuideStore();
	// The setting goes to 0 first and gets the guide's number only further down, so an index that
	// returns early isn't saved as running.
	MsgDealMgr::DealMsgSaveSettingInfo(GuideMgr::kRunningGuideSetting, 0);
	guides.isGuiding = false;
	if (guide == kGuideActivities) {
		Postpone(guide);
		if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnWanfaButton(true);
	}
	if (guide == kGuideAfterBattle && IsWindowOpen<BattleLayer>()) return Postpone(guide);
	if (!IsGuide(guide)) return;

	// This has to come after isGuiding was cleared and before it is set again, because the feature
	// windows aren't closed while a guide is running.
	ChooseLayer(guide);
	guides.guideIndex = guide;
	guides.isGuiding = guide != kGuideWithoutSteps; // nothing would ever end that one
	MsgDealMgr::DealMsgSaveSettingInfo(GuideMgr::kRunningGuideSetting, guide);
	GuideMgr::GetInstance()->CreateGuideWithIndex(guide);
}

void GameLayer::CreateFuncPushByIndex(int index) {
	for (const auto& push : kPushes)
		if (push.index == index) return push.open();
}

void GameLayer::CallGuideNextStep(bool advance) {
	if (advance && GuideStore().isGuiding) GuideMgr::GetInstance()->RunNextStep();
}
