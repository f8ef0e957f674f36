/*
 * Starts the in-game layer, takes it down, and drives automatic fighting. init makes the layer the
 * current one, opens the map, chat strip and banner, and queues the sheets before loading starts.
 * For fighting, CheckHook compares the wish in CWorld with m_hooking and acts only on a
 * difference; a timer then searches for monsters each second until the flag falls.
 */
#include "gameUI/main/layer/GameLayer.h"
#include "boot/device/CallJava.h"
#include "boot/update/qov_Download.h"
#include "control/effects/ParticleMgr.h"
#include "control/effects/SoundMgr.h"
#include "control/kit/Screen.h"
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "data/tables/DataConsts.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/guide/GuideMgr.h"
#include "gameUI/main/notices/AllServerBanner.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "net/main/Clock.h"
#include "net/world/Scenes.h"
#include "shell/GameScene.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"
#include <algorithm>
#include <iterator>

static const float kHookInterval = 1;
static const int kTowns[] = {11, 12, 13, 14, 70}; // scenes without monsters
static const engine::Point kChatPlace{0, 10};

static engine::WeakPtr<GameLayer> s_current;

GameLayer* GameLayer::create() { return engine::Create<GameLayer>(); }
GameLayer* GameLayer::Current() { return s_current; }

bool GameLayer::init() {
	if (!LayerEx::init()) return false;
	s_current = this;
	setBackKeyEnabled(true);
	ParticleMgr::GetInstance()->setLayerParent(this);
	SoundMgr::GetInstance()->setParentLayer(this);

	if (GameMap* map = OpenWindow<GameMap>()) {
		map->BindAutoMoveCallBack();
		map->ResetData(MyHero().sid, MyHero().mid);
	}
	if (ChatMiniShowLayer* chat = OpenWindow<ChatMiniShowLayer>()) chat->setPosition(OnScreen(kChatPlace));
	OpenWindow<AllServerBanner>();
	const std::vector<std::string>& sheets = DataConsts::GetInstance()->GetPlists();
	// Reversed, because the next sheet is taken from the end: A, B, C is stored as C, B, A.
	m_pendingSheets.assign(sheets.rbegin(), sheets.rend());
	StartLoading();
	MsgDealMgr::QuerySYSTime();
	return true;
}

void GameLayer::cleanup() {
	LayerEx::cleanup();
	// If a newer layer has already become the current one, the pointer and the shared path and
	// guide state belong to it and must survive this cleanup.
	if (Current() != this) return;
	s_current = nullptr;
	AutoPathMgr::FreeInstance();
	if (GuideMgr::HasInstance()) GuideMgr::GetInstance()->CloseCurrGuide();
}

bool GameLayer::keyBackClicked() {
	if (qov_Download::IsSDKExit())
		CallJava_goSDKExit();
	else
		GameScene::sharedGameScene()->ShowExitDialog();
	return true;
}

// ---- Automatic fighting

void GameLayer::SetHook(bool on) {
	// Sets or clears only the flag, not the timer; CheckHook starts that itself, and
	// CheckHookUpdate stops it once the flag is down.
	if (on) {
		MsgDealMgr::QueryCanBattle(Encounter::kStopHunt);
		BattleLayer::Params().m_autoTask = false;
	}
	m_hooking = on;
}

void GameLayer::CheckHook(bool unused) {
	CWorld& world = WorldStore();
	if (world.isHook == m_hooking) return;
	GameMap* map = FindWindow<GameMap>();
	if (world.isHook) {
		if (map) map->SearchMonster(unused);
		SetHook(true);
		schedule(&GameLayer::CheckHookUpdate, kHookInterval);
		return;
	}
	// Forget the target and position, so that no old goal is left when fighting is switched on
	// again.
	world.hookTarget = -1;
	world.hookPos = {-1, -1};
	if (map) map->StopHeroMove();
	m_hooking = false;
	unschedule(&GameLayer::CheckHookUpdate);
}

void GameLayer::CheckHookUpdate() {
	// The timer keeps running during a loading screen, so the search resumes by itself on the new
	// map.
	if (GameScene::sharedGameScene()->GetLoadingLayer()) return;
	if (!m_hooking) return unschedule(&GameLayer::CheckHookUpdate);
	if (GameMap* map = FindWindow<GameMap>()) map->SearchMonster(false);
}

// False as well while no map is open, not just in the listed scenes.
bool GameLayer::CheckCanHook() const { return FindWindow<GameMap>() && std::find(std::begin(kTowns), std::end(kTowns), MyHero().sid) == std::end(kTowns); }
