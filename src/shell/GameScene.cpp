/*
 * Owns the one game scene and what hangs on it. The scene is made on first use, loads the tables,
 * shows the login console and gives the managers their parent; two timers then serve the network
 * and the clock. Reports from outside wait in a queue until it exists. The in-game layer, the
 * loading screen and the entry effects are children found again by their tags, and the destructor
 * frees the managers that live as long as the scene.
 */
#include "shell/GameScene.h"
#include "boot/ResourceLoadLayer.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/update/qov_Download.h"
#include "control/effects/BattleNumChangeAni.h"
#include "control/effects/TipsMgr.h"
#include "control/effects/WaitAniMgr.h"
#include "data/ItemMgr.h"
#include "data/PetDataMgr.h"
#include "data/SkillMgr.h"
#include "data/Texts.h"
#include "data/stores/CCopy.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWelfare.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/Log.h"
#include "engine/Sprite.h"
#include "engine/draw/Texture.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/main/guide/GuideMgr.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/notices/BroadCastMgr.h"
#include "gameUI/social/chat/ChatVoice.h"
#include "net/ScriptCalls.h"
#include "net/battle/Dungeon.h"
#include "net/main/Clock.h"
#include "net/shop/Payment.h"
#include "shell/Format.h"
#include "shell/LuaMgr.h"
#include "shell/helpers/FileCacheMgr.h"
#include "shell/link/Request.h"
#include "world/cutscene/CGPlotMgr.h"
#include <algorithm>
#include <utility>
#include <vector>

using namespace engine;

// Children are looked up and removed by these tags, so they must differ among the scene's
// children.
static const int kSceneTag = 999, kGameLayerTag = 8;
static const int kLightTag = 2014, kBannerTag = 2016, kEffectZ = 1000;

static RefPtr<GameScene> s_scene;
static bool s_isEnding = false; // whatever still asks for the scene doesn't bring it back
static std::vector<std::function<void(GameScene&)>> s_reports; // that wait for it

GameScene* GameScene::sharedGameScene() {
	// While the scene is being taken down this is null, so code that runs from its destructor must
	// test the result.
	if (s_scene || s_isEnding) return s_scene;
	// Until Create returns, s_scene is empty and Current is null. Code that runs within it must
	// not ask for the shared scene, or another one would be begun.
	s_scene = Create<GameScene>();
	// The list is emptied before the loop. Each report goes through Tell again, so it returns to
	// the queue if the scene has gone before its turn.
	for (auto& report : std::exchange(s_reports, {})) director().post([report = std::move(report)] { Tell(report); }); // whoever asks for the scene comes first
	return s_scene;
}

void GameScene::Tell(std::function<void(GameScene& scene)> report) {
	if (s_scene)
		report(*s_scene);
	else
		s_reports.push_back(std::move(report));
}

GameScene* GameScene::Current() { return s_scene; }

void GameScene::FreeInstance() {
	s_isEnding = true;
	// The destructor runs here, under the flag, if this was the last reference.
	s_scene = nullptr;
	s_isEnding = false;
	// Last, so that reports made during the destruction are dropped too.
	s_reports.clear();
}

GameScene::~GameScene() {
	StopCurConnect(); // first: its thread fills the queues
	// After the connection has stopped nothing is added, so the queues stay empty.
	NetMsgMgr::ClearAllMsg();
	FuncPushMgr::FreeInstance();
	CheckImproveMgr::FreeInstance();
	FileCacheMgr::FreeInstance();
	CGPlotMgr::FreeInstance();
	ItemMgr::FreeInstance();
	PetDataMgr::FreeInstance();
	SkillMgr::FreeInstance();
	DataConsts::FreeInstance();
}

static void ShowWait(int message, int textId) {
	const float kLongest = 10; // seconds
	// Passed with every wait, so that a request without an answer doesn't keep the animation up
	// for good.
	WaitAniMgr::GetInstance()->SetWaitAniByKey(message, Str(textId), 0, kLongest);
}

bool GameScene::init() {
	LogInfo("======================GameScene=====================");
	if (!Scene::init()) return false;
	setTag(kSceneTag);
	DataConsts::GetInstance()->LoadFromFile();
	// A failure ends here, before Begin: no manager has been given this scene yet and no timer
	// runs.
	if (!ShowLoginConsole()) return false;
	Begin();
	return true;
}

// The managers, and what runs all the time.
void GameScene::Begin() {
	TipsMgr::GetInstance()->SetParentTarget(this);
	BroadCastMgr::GetInstance()->SetParentTarget(this);
	WaitAniMgr::GetInstance()->setLayerTarget(this);
	RequestBase::WaitWith(ShowWait);
	GuideMgr::GetInstance()->setLayerTarget(this);
	ChatVoice::GetInstance()->SetParentTarget(this);
	// These four are nodes and become children. BroadCastMgr and WaitAniMgr only learn where to
	// put what they show.
	for (Node* node : std::initializer_list<Node*>{TipsMgr::GetInstance(), GuideMgr::GetInstance(), BattleNumChangeAni::GetInstance(), ChatVoice::GetInstance()}) addChild(node);

	schedule(&GameScene::OnNetworkUpdate);
	// Once a second, which is also how late an ended deadline can be noticed.
	schedule(&GameScene::OnSysTimeUpdate, 1);
}

// ---- Children

GameLayer* GameScene::GetGameLayer() const { return GameLayer::Current(); }

void GameScene::ShowGameLayer() {
	ShowLoadingLayer();
	GameLayer* layer = GameLayer::create();
	// When the layer can't be made, the loading screen is already up and stays.
	if (!Check(layer)) return;
	addChild(layer, 0, kGameLayerTag);
	// With the flag set, both the map and the loading screen are hidden, so that nothing covers
	// the light and the banner.
	if (!m_enterAniFlag) return;
	layer->setVisible(false);
	if (Node* loading = GetLoadingLayer()) loading->setVisible(false);
}

LoginMainLayer* GameScene::GetLoginConsole() const { return childByTag<LoginMainLayer>(LoginMainLayer::kTag); }

LoginMainLayer* GameScene::ShowLoginConsole() {
	// A second call gives back the console on screen, so there is never another one under the same
	// tag.
	if (LoginMainLayer* shown = GetLoginConsole()) return shown;
	LoginMainLayer* console = LoginMainLayer::create();
	if (console) addChild(console, 0, LoginMainLayer::kTag);
	return console;
}

void GameScene::RemoveLoginConsole() { removeChildByTag(LoginMainLayer::kTag); }

ResourceLoadLayer* GameScene::GetLoadingLayer() const { return childByTag<ResourceLoadLayer>(ResourceLoadLayer::kTag); }

void GameScene::ShowLoadingLayer() {
	if (ResourceLoadLayer* layer = ResourceLoadLayer::create()) addChild(layer, ResourceLoadLayer::kZ, ResourceLoadLayer::kTag);
	LuaMgr& scripts = *LuaMgr::GetInstance();
	// The loading layer is already in place by now; only its scripted decoration depends on the
	// scripts.
	if (!scripts.IsReady()) return;
	scripts.executeScriptFile("lua/LoadingXianHuaPar.lua");
	CallScript("ShowXianHuaSprWhileLoading");
}

void GameScene::RemoveLoadingLayer() {
	removeChildByTag(ResourceLoadLayer::kTag);
	touches().forgetChange();
}

// ---- The clock

void GameScene::OnSysTimeUpdate() {
	DataMgr& data = *DataMgr::GetInstance();
	ShopMysteryInfo& mystery = data.GetWelfare().mystery;
	// True again on each tick until a new time is set; clearing an empty list does no harm.
	if (mystery.refresh.IsOver()) mystery.items.clear();
	CCopy& copy = data.GetCopy();
	if (copy.IsSweepRunning() && copy.sweepRoundEnd.IsOver() && !copy.sweepRound.IsDue()) {
		// The test above runs every second, so the round is marked as awaited before the query
		// goes out.
		copy.sweepRound.Await();
		MsgDealMgr::QueryCopy(DungeonOp::kSweepRound);
	}

	std::optional<Deadline>& offerEnd = data.GetMainMenu().zhiGouEnd;
	// An empty value means that no offer runs. Code added behind this line would be skipped on
	// most ticks.
	if (!offerEnd || !offerEnd->IsOver()) return;
	// Emptied before asking, so each end is asked about once; the next query needs a new end to be
	// stored first.
	offerEnd.reset();
	MsgDealMgr::QueryZhiGouInfo(DirectOfferOp::kTime);
}

std::string GameScene::GetSysTimeStr() const {
	const int seconds = WorldStore().clock.TimeOfDay();
	// 32700 seconds are 9 hours and 300 seconds, so 5 minutes: "09:05".
	return Format("%02d:%02d", seconds / 3600, seconds % 3600 / 60);
}

// ---- Unused textures

void GameScene::StartRemoveUnsedTexTimer() { scheduleOnce(&GameScene::OnRemoveUnusedTexUpdate, 3); }
void GameScene::OnRemoveUnusedTexUpdate() { textures().dropUnused(); }

// ---- Entering a scene

void GameScene::PlayEntergameAni(bool isArmy) {
	// Set before anything can fail, as ShowGameLayer and EnterGameCallBack both read it later.
	m_enterAniFlag = isArmy;
	if (GameLayer* layer = GetGameLayer()) layer->setVisible(false);
	Sprite* light = Sprite::create("lan_guangxiao03.qelp");
	if (!light) return;
	light->setPosition(400, 240);
	addChild(light, kEffectZ, kLightTag);
	// The light stands for half a second, then the callback fades it and brings the banner.
	// Without the light's picture there is no callback, hence no banner.
	light->runAction(action::sequence({action::delay(0.5f), action::call(this, &GameScene::EnterGameCallBack)}));
}

void GameScene::EnterGameCallBack() {
	Node* light = childByTag(kLightTag);
	// The light may have been removed during the delay; the banner is then left out.
	if (!light) return;
	light->runAction(action::sequence({action::fadeOut(0.5f), action::removeSelf()}));
	Sprite* banner = Sprite::create(m_enterAniFlag ? "UI/evlarmy.qelp" : "UI/herocoming.qelp");
	if (!banner) return;
	banner->setPosition(450, 240);
	addChild(banner, kEffectZ, kBannerTag);
	// The banner slides 70 units in half a second, from 450 to 380 for the army or to 520 for the
	// hero. It then fades for another half and removes itself, 1.5 seconds after the light
	// appeared.
	banner->runAction(action::sequence({action::moveBy(0.5f, {m_enterAniFlag ? -70.f : 70.f, 0}), action::fadeOut(0.5f), action::removeSelf()}));
}

// ---- What depends on the edition

std::string GameScene::getProduceName(int price) const {
	static const struct {
		int price;
		const char* name;
	} kGifts[] = {
		{12, "12元特供礼包"},
		{18, "18元特供礼包"},
		{25, "25元特供礼包"},
		{28, "白金月卡"},
		{45, "钻石月卡"},
		{68, "初级基金"},
		{108, "继承丹"},
		{113, "中级基金"},
		{118, "118元特供礼包"},
		{123, "金元宝"},
		{128, "王者月卡"},
		{208, "高级基金"},
	};
	// Only an exact price matches: 28 finds its name, while 30 falls through to the empty text.
	for (const auto& gift : kGifts)
		if (gift.price == price) return gift.name;
	return "";
}

// These pass the question on each time; the scene keeps no copy of the answers.
int GameScene::GetClientADCode() const { return qov_Download::GetClientADCode(); }
bool GameScene::IsKoreaSDK() const { return qov_Download::IsKoreaSdk(); }
bool GameScene::IsTaiWanSDK() const { return qov_Download::IsTaiWanSdk(); }
bool GameScene::IsBrelmOfficial() const { return qov_Download::IsBrelmOfficial(); }
bool GameScene::IsCeldraSDK() const { return qov_Download::IsCeldraSDK(); }
bool GameScene::IsDrovaneSDK() const { return qov_Download::IsDrovaneSDK(); }
bool GameScene::IsSDKLogin() const { return qov_Download::IsSDKLogin(); }
