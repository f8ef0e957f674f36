/*
 * Decides what happens between two battles and once the last is over. A battle that can't be shown
 * yet waits with its messages in m_fightMsgs; ShowWhatWaited has DelayEnterFight start the first
 * of them, or, with an empty queue, plays the tips, the tower award and the plot that were held
 * back. CheckNextFight does the same and then reports the player as ready and puts the hero where
 * he belongs. The rest passes on a battle's restart and refreshes the windows that show pets.
 */
#include "control/effects/TipsMgr.h"
#include "data/stores/CClimbTower.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fight/BattleStatTips.h"
#include "gameUI/battle/tower/ClimbTowerFirstPassLayer.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/pet/stance/PetStanceLayer.h"
#include "gameUI/pet/window/PetLayer.h"
#include "net/world/Scenes.h"
#include "shell/GameScene.h"
#include "shell/link/AskedOnce.h"
#include "world/characters/qov_hero.h"
#include "world/cutscene/CGPlotMgr.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"
#include <algorithm>
#include <iterator>
#include <utility>

// ---- After a battle

bool GameScene::IsInBattle() const { return IsWindowOpen<BattleLayer>() || !m_fightMsgs.empty(); }

void GameScene::ShowWhatWaited() {
	const GameLayer* layer = GetGameLayer();
	if (!layer || IsWindowOpen<BattleLayer>()) return;
	if (layer->m_loading || GetLoadingLayer()) return; // its end asks again
	// A waiting battle goes first: tips, award and plot stay stored until a call finds the queue
	// empty.
	if (!m_fightMsgs.empty()) return scheduleOnce(&GameScene::DelayEnterFight, 0.3f);
	if (BattleStatTips* tips = FindWindow<BattleStatTips>()) tips->StartPlay();
	if (!BattleLayer::Params().m_delayTips.empty()) {
		// The list is emptied as it is handed over, so that the next call doesn't play the same
		// tips again.
		TipsMgr::GetInstance()->SetDelayTips(std::exchange(BattleLayer::Params().m_delayTips, {}));
		TipsMgr::GetInstance()->PlayDelayTips();
	}

	DataMgr& data = *DataMgr::GetInstance();
	if (data.GetClimbTower().isFirstPass && !IsWindowOpen<ClimbTowerFirstPassLayer>()) {
		if (auto* award = OpenWindow<ClimbTowerFirstPassLayer>()) award->ShowAwardInfo();
		// Cleared even if the window couldn't be created, so the award is tried once and not at
		// every call.
		data.GetClimbTower().isFirstPass = false;
	}
	if (!data.GetWorld().plot.m_steps.empty()) {
		CGPlotMgr::GetInstance()->Init();
		CGPlotMgr::GetInstance()->PlayCGEffect();
	}
	FuncPushMgr::GetInstance()->PlayDeferred();
}

void GameScene::CheckNextFight() {
	ShowWhatWaited();
	if (!GetGameLayer() || !m_fightMsgs.empty()) return;
	if (!AutoPathMgr::GetInstance()->IsValidAutoPath()) MsgDealMgr::QueryCanBattle(Encounter::kReady);

	// A reference into the store: the exchange below hands the place to the map and leaves {-1,
	// -1} behind, which the check turns away next time. A coordinate of 0 counts as unset, too.
	// While there is no map the place is kept for a later call.
	engine::Point& place = WorldStore().savedPos;
	GameMap* map = FindWindow<GameMap>();
	if (!map || place.x <= 0 || place.y <= 0) return;
	map->PlaceHero(std::exchange(place, {-1, -1}));
	if (qov_hero* hero = GameMap::MyHeroNode()) hero->BreakConvoyCheck();
}

void GameScene::DelayEnterFight() {
	if (m_fightMsgs.empty()) return; // the scene has changed meanwhile
	// Taken out of the queue before anything is dispatched, as the handlers may change m_fightMsgs
	// themselves.
	const WaitingBattle battle = std::move(m_fightMsgs.front());
	m_fightMsgs.pop_front();
	// Its messages are handled as if they came now. Those of the others, which came later, aren't there yet.
	std::deque<WaitingBattle> others = std::exchange(m_fightMsgs, {});
	for (const qov_NetMsg& message : battle.messages) DispatchNetMsg(message);
	// Whatever the handlers have queued meanwhile stays in front: with A, B and C waiting, and D
	// queued while A is handled, the queue is then D, B, C.
	std::move(others.begin(), others.end(), std::back_inserter(m_fightMsgs));
	ShowWhatWaited(); // a script may have closed it already
}

bool GameScene::IsReCreateBattle() const {
	const BattleLayer* battle = FindWindow<BattleLayer>();
	return battle && (battle->AwaitsRestart() || !AskedOnce::IsToldAnew()); // one of its rounds may come before the new start
}

void GameScene::SetRecreateBattle(bool again) {
	if (BattleLayer* battle = FindWindow<BattleLayer>()) battle->AwaitRestart(again);
}

// The windows are looked up when the delay is over, so one that has closed by then is simply
// passed over.
void GameScene::UpdatePetsSoon() { scheduleOnce(&GameScene::DelayUpdatePet, 0.3f); }

void GameScene::DelayUpdatePet() {
	if (PetLayer* pets = FindWindow<PetLayer>()) pets->UpdatePetLayer();
	if (GameMap* map = FindWindow<GameMap>()) map->UpdataFollowPet();
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->UpDataPetShow();
	if (PetStanceLayer* stance = FindWindow<PetStanceLayer>()) stance->UpdateStanceLayer();
}
