/*
 * Takes the game from one map to the next. ChangeScene ends the cutscene, the battle and the
 * guide, removes the windows that don't outlast a map, resets the map and calls StartLoading.
 * LoadingUpdate then works through numbered steps, from sheets and scripts to menu, map and
 * tracker, and FinishLoading removes the loading screen and starts what had to wait. m_loadStep
 * holds the place between ticks: a step that isn't done returns without raising it and is tried
 * again on the next tick.
 */
#include "boot/ResourceLoadLayer.h"
#include "control/ScreenMgr.h"
#include "data/stores/CAccount.h"
#include "data/stores/CChat.h"
#include "data/stores/CGuide.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "engine/Log.h"
#include "engine/SpriteFrame.h"
#include "engine/platform/Files.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fight/BattleStatTips.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/main/guide/GuideMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/notices/AllServerBanner.h"
#include "gameUI/main/tracker/TaskLunDaoLayer.h"
#include "gameUI/main/tracker/TaskTrackFactionLayer.h"
#include "gameUI/main/tracker/TaskTrackFlyFairyLayer.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "gameUI/main/tracker/TaskWWDXLayer.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/chat/ChatPage.h"
#include "net/ScriptCalls.h"
#include "net/main/Announcements.h"
#include "net/world/Scenes.h"
#include "shell/GameScene.h"
#include "shell/LuaMgr.h"
#include "world/characters/qov_hero.h"
#include "world/cutscene/CGPlotMgr.h"
#include "world/map/GameMap.h"
#include <algorithm>
#include <iterator>
#include <utility>

static const float kLoadInterval = 0.02f;
static const engine::Point kStatTipsPlace{260, 30};
static const int kFirstScene = 1; // a new hero's

static void Advance(int percent) {
	if (ResourceLoadLayer* screen = GameScene::sharedGameScene()->GetLoadingLayer()) screen->setProgress(screen->GetProgress() + percent);
}

// A call during a load that is still going on starts again from step 0.
void GameLayer::StartLoading() {
	engine::textures().dropUnusedSoon(); // the last map's, which may be another hero's
	m_loadStep = 0;
	m_loading = true;
	schedule(&GameLayer::LoadingUpdate, kLoadInterval);
}

// The steps, one a tick, so that the loading screen goes on moving. Without one (it goes when the connection is lost) loading
// still comes to its end: messages wait for it.
void GameLayer::LoadingUpdate() {
	ResourceLoadLayer* screen = GameScene::sharedGameScene()->GetLoadingLayer();
	switch (m_loadStep) {
	case 0:
		// This starts the chain of sheets; OnImageSyncLoad then carries it on by itself, and the
		// step just waits. While a sheet is on its way the flag stops a second request for it,
		// also when loading has been started anew. An empty list leaves the flag false, and the
		// step goes on at once.
		if (!m_isSheetComing) LoadNextSheet();
		if (m_isSheetComing) return;
		if (LuaMgr& scripts = *LuaMgr::GetInstance(); !scripts.IsReady()) {
			scripts.setDefaultSearchPath();
			scripts.executeScriptFile("lua/main.lua");
			scripts.SetReady();
		}
		break;
	case 1:
		DealFirstLoadRqest();
		break;
	case 2:
		if (screen) screen->ResByid(MyHero().mid);
		break;
	case 3:
		if (screen) screen->LoadResoruce();
		// The step is left when isLoadingRes returns true; until then LoadResoruce is called again
		// on every tick.
		if (screen && !screen->isLoadingRes()) return;
		break;
	case 4:
		if (BattleStatTips* tips = OpenWindow<BattleStatTips>()) ScreenMgr::GetInstance()->ConvertNodePoint(tips, kStatTipsPlace);
		Advance(1);
		break;
	case 5:
		ShowMenu();
		break;
	case 6:
		if (ChatMiniShowLayer* chat = FindWindow<ChatMiniShowLayer>(); chat && Heroes().isJustCreated) chat->setVisible(false);
		Advance(1);
		break;
	case 7:
		if (GameMap* map = FindWindow<GameMap>()) map->ChangeScene(MyHero(), false);
		Advance(1);
		break;
	case 8:
		ShowTracker();
		if (screen) screen->setProgress(90);
		// From here on the layer no longer counts as loading, although the screen stays up while
		// the next step fills the bar.
		m_loading = false;
		break;
	case 9:
		Advance(1);
		// Starting at 90 and gaining 1 a tick, the bar passes 99 on the tenth tick, about 0.2
		// seconds later.
		if (screen && screen->GetProgress() <= 99) return;
		break;
	default:
		return FinishLoading();
	}
	++m_loadStep;
}

// ---- Sheets of pictures that are always there, one after another on a worker

void GameLayer::LoadNextSheet() {
	// Works from the back of the list. A name that fullPath returns unchanged counts as not found;
	// it is logged and dropped, and the loop tries the next. A name that is found stays in the
	// list, because OnImageSyncLoad still needs it.
	m_isSheetComing = false;
	for (; !m_pendingSheets.empty(); m_pendingSheets.pop_back()) {
		std::string picture = m_pendingSheets.back();
		if (engine::files::fullPath(picture) != picture) {
			m_isSheetComing = true;
			// The list names the sheet, while the picture has the same path with another ending:
			// "a.b.txt" would give "a.b.qelp". Each listed name must contain a dot, since replace
			// throws when rfind finds none.
			picture.replace(picture.rfind('.'), std::string::npos, ".qelp");
			return engine::textures().loadLater(picture, {this, &GameLayer::OnImageSyncLoad});
		}
		LogInfo("no sheet %s", picture.c_str());
	}
}

void GameLayer::OnImageSyncLoad(engine::Texture* picture) {
	Advance(1);
	if (!picture || !engine::frames().addSheet(m_pendingSheets.back(), picture)) LogInfo("no sheet %s", m_pendingSheets.back().c_str());
	// The name goes after addSheet has used it and before LoadNextSheet, which would otherwise
	// load the same sheet again. A picture that failed is dropped too, so it can't hold up
	// loading.
	m_pendingSheets.pop_back();
	LoadNextSheet();
}

// ---- The menu

void GameLayer::ShowMenu() {
	if (!FindWindow<GameMenu>()) {
		GameMenu* menu = OpenWindow<GameMenu>();
		if (!menu) return;
		// It stays hidden until FinishLoading shows it in the first scene; the chat strip is
		// treated alike in step 6.
		if (Heroes().isJustCreated) menu->setVisible(false);
		menu->ShowStoredButtons();
		Advance(13);
	}
	// A menu exists here in either case, as the failure to open one has returned above.
	if (MenuStore().isTopMenuHidden) FindWindow<GameMenu>()->HideTopMenu();
}

// ---- The tracker that belongs to the scene

void GameLayer::ShowTracker() {
	RemoveWindow<TaskTrackLayer>();
	const int kind = MySceneType();
	const bool isEverywhere = kind == CHero::kDebate || kind == CHero::kTournament || kind == CHero::kContest; // also where players of several servers meet
	// On a cross-server map the plain tracker wins over the switch below, so a guild manor there
	// doesn't get the faction tracker. A kind that passes this test and has no case, such as
	// kContest, gets no tracker at all.
	if (kind == 0 || (IsCrossServer() && !isEverywhere)) {
		OpenWindow<TaskTrackLayer>();
		return;
	}
	switch (kind) {
	case CHero::kGuildManor:
		OpenWindow<TaskTrackFactionLayer>();
		break;
	case CHero::kGuildBattleLobby:
	case CHero::kGuildBattle:
	case CHero::kServerGuildBattleLobby:
	case CHero::kServerGuildBattle:
		OpenWindow<TaskTrackLayer>();
		break;
	case CHero::kFlyingFairies:
		OpenWindow<TaskTrackFlyFairyLayer>();
		break;
	case CHero::kDebate:
		OpenWindow<TaskLunDaoLayer>();
		break;
	case CHero::kTournament:
		OpenWindow<TaskWWDXLayer>();
		break;
	}
}

// ---- The end

void GameLayer::FinishLoading() {
	// m_loadStep stays at 10, so without this every later tick would finish the loading again.
	unschedule(&GameLayer::LoadingUpdate);
	GameScene::sharedGameScene()->RemoveLoadingLayer();
	setVisible(true);

	DataMgr& data = *DataMgr::GetInstance();
	CHero& hero = data.GetHero();
	GameMenu* menu = FindWindow<GameMenu>();
	const int kind = MySceneType();
	if (menu && (kind == CHero::kDungeon || kind == CHero::kTower)) menu->StartHookCallBack(this);
	MsgDealMgr::QueryChangeSceneDone();
	if (hero.isJustCreated && MyHero().sid == kFirstScene) {
		hero.isJustCreated = false;
		if (menu) menu->setVisible(true);
		if (ChatMiniShowLayer* chat = FindWindow<ChatMiniShowLayer>()) chat->setVisible(true);
	}
	// The flag is set as it is tested, so later map changes skip both the notice and the web
	// layer.
	if (!std::exchange(data.GetWorld().isLoginNoticeShown, true)) {
		MsgDealMgr::QueryDengLuGongGao(0);
		if (m_showWebLayer) CallScript("ShowGoWebLayer");
	}
	CheckCanImprove();
	CGuide& guide = data.GetGuide();
	// The slot is cleared after the call, not before: guides 23 and 25 would postpone themselves
	// again if isPending were false. Guide 31 stores itself anew during the call, and clearing
	// afterwards keeps it from coming back on every map.
	if (guide.isPending) {
		CreateFuncOrPush(guide.pendingIndex);
		guide.ClearPending();
	}
	StartAutoUseItemCheck();
	GameScene::Current()->ShowWhatWaited(); // the map change may have ended a battle
	LogInfo("GameLayer::LoadingUpdate :Finish ChangeScene MapID--------->:%d", MyHero().sid);
}

// ---- Another map

// The map stays: it mustn't go on covering the interface, nor hold the hero.
static void EndCutscene(GameLayer& layer) {
	CGPlotMgr::GetInstance()->EndAtOnce();
	GameMap* map = FindWindow<GameMap>();
	// The exchange stands first so that the mode is cleared even when there is no map. If no
	// cutscene was on, the map keeps its depth and the hero his state.
	if (!std::exchange(layer.m_plotMode, false) || !map) return;
	map->setZ(GameMap::kPlace.z);
	if (qov_hero* hero = map->GetHeroNode()) hero->SetPause(map->GetFightMode());
}

void GameLayer::ChangeScene(const HeroData& hero) {
	DataMgr& data = *DataMgr::GetInstance();
	GameScene& scene = *GameScene::sharedGameScene();
	if (ChatMiniShowLayer* chat = FindWindow<ChatMiniShowLayer>(); chat && data.GetChat().isVoiceClick) chat->ResetBtnState();
	scene.RemoveLoadingLayer();
	scene.m_isDelayChangeScene = false;
	EndCutscene(*this);
	scene.m_fightMsgs.clear(); // the server has ended them, too
	if (FindWindow<BattleLayer>()) MsgDealMgr::QueryCanBattle(Encounter::kReady);
	RemoveWindow<BattleLayer>(); // before the others: the end of battle mode moves the chat among them
	if (IsBattle()) SetBattleMode(false); // of one that waited

	FuncPushMgr::GetInstance()->CutShort();
	GuideMgr::GetInstance()->CloseCurrGuide(); // the windows that it points at are about to go

	static const int kStaying[] = {GameMap::kPlace.tag, ChatMiniShowLayer::kPlace.tag, ChatPage::kPlace.tag, AllServerBanner::kPlace.tag, BattleStatTips::kPlace.tag};
	// Counting down, because a removal shifts the children behind it and a rising index would skip
	// some.
	for (int i = childCount() - 1; i >= 0; --i) {
		engine::Node* child = childAt(i);
		if (child && std::find(std::begin(kStaying), std::end(kStaying), child->tag()) == std::end(kStaying)) child->removeFromParent();
	}
	if (GameMap* map = FindWindow<GameMap>()) map->ResetData(hero.sid, hero.mid);

	scene.ShowLoadingLayer();
	if (scene.m_enterAniFlag) {
		// The screen is created all the same and merely hidden behind the entrance animation,
		// since the loading steps report their progress to it.
		if (ResourceLoadLayer* screen = scene.GetLoadingLayer()) screen->setVisible(false);
		scene.PlayEntergameAni(false);
	}
	StartLoading();
	if (std::exchange(data.GetWorld().isHook, false)) CheckHook(false);
}
