/*
 * Moves the battle tutorials along as a battle goes on. A guide about choosing starts with the
 * battle, and once a target is chosen kSecondTurn waits in its place. A countdown that runs out
 * closes the waiting guide and sets the pending number to -1.
 */
#include "gameUI/battle/fight/BattleGuides.h"
#include "control/Page.h"
#include "data/stores/CGuide.h"
#include "data/stores/CHero.h"
#include "gameUI/main/guide/GuideMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/main/Settings.h"

namespace BattleGuides {

static constexpr int kLastBeginnerLevel = 5;

static bool TeachesChoice(int guide) { return guide == kFirstChoice || guide == kLaterChoice || IsDragGuide(guide); }

int Pending() {
	const GameLayer* game = GameLayer::Current();
	return game ? game->m_pendingBattleGuide : -1;
}

// Callers have matched Pending() with a guide before, which proves that there is an in-game layer.
static void StartPending() {
	GuideStore().guideIndex = Pending();
	GuideStore().isGuiding = true;
	MsgDealMgr::DealMsgSaveSettingInfo(GuideMgr::kRunningGuideSetting, Pending());
	GameLayer::Current()->CreateGuideByIndex(Pending());
}

void StartWithBattle() {
	if (TeachesChoice(Pending())) StartPending();
}

void StartWithTurn() {
	// The pending number stays kSecondTurn after the start, so guideIndex is what keeps the next
	// turn from starting it again.
	if (Pending() == kSecondTurn && GuideStore().guideIndex != kSecondTurn && MyHero().level <= kLastBeginnerLevel) StartPending();
}

void OnTargetChosen() {
	if (!TeachesChoice(Pending())) return;
	GuideStep();
	GameLayer::Current()->m_pendingBattleGuide = kSecondTurn;
}

void OnChoiceReported() {
	if (GuideStore().isGuiding && IsDragGuide(GuideStore().guideIndex)) GuideMgr::GetInstance()->CloseCurrGuide();
}

void OnCountdownOver() {
	if (!TeachesChoice(Pending()) && Pending() != kSecondTurn) return;
	GuideMgr::GetInstance()->CloseCurrGuide();
	GameLayer::Current()->m_pendingBattleGuide = -1;
}

}
