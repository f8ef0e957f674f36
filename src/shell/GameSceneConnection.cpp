#include "boot/login/LoginMainLayer.h"
#include "boot/update/qov_Download.h"
#include "control/effects/SoundMgr.h"
#include "control/effects/WaitAniMgr.h"
#include "control/kit/Follow.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/stores/CHero.h"
#include "data/stores/CTask.h"
#include "data/stores/CWelfare.h"
#include "data/stores/DataMgr.h"
#include "engine/platform/Files.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/account/EnterGame.h"
#include "net/main/Clock.h"
#include "shell/GameScene.h"
#include "shell/LuaMgr.h"
#include "shell/UserConfig.h"
#include "shell/link/Messages.h"

static const int kMessagesAFrame = 5; // so that a burst spreads over several frames
static const float kHeartbeat = 10, kLongestSilence = 60, kCheckInterval = 2; // seconds
static const float kRetryAfterLogin = 60, kRetryAfterRefusal = 30;

enum {
	kTextNoServer = 16401,
	kTextLogin = 16403
};

// ---- Every frame

bool GameScene::HoldsMessages() const {
	const GameLayer* layer = GetGameLayer();
	return m_isDelayChangeScene || m_isPaying || (layer && layer->m_loading);
}

void GameScene::OnNetworkUpdate(float dt) {
	CheckNetworkFail(dt);
	// Asked before each message: one that begins to load a map holds back those behind it.
	for (int i = 0; i < kMessagesAFrame && !HoldsMessages(); ++i) {
		std::optional<qov_NetMsg> message = NetMsgMgr::extractRecvMsg();
		if (!message) break;
		DispatchNetMsg(*message);
	}
	ShowChanges();
}

void GameScene::CheckNetworkFail(float dt) {
	if (m_link.TakeRefusal()) {
		if (LoginMainLayer* console = GetLoginConsole())
			console->OnLoginConnectFail();
		else
			schedule(&GameScene::OnReLoginUpdate, kRetryAfterRefusal);
	}
	m_sinceCheck += dt;
	if (m_sinceCheck < kCheckInterval) return;
	m_sinceCheck = 0;
	if (IsConnected() && m_heartSilence > kLongestSilence) m_link.Lose();
	if (!m_link.TakeLoss()) return;
	WaitAniMgr::GetInstance()->ForceRemoveWaitAnimation();
	RemoveLoadingLayer();
	m_isLoginSent = false;
	ShowDisconnectDialog();
}

int GameScene::getGameState() const { return m_link.GetState() == ServerLink::kLost ? 2 : m_isLoginSent; }

// ---- Heartbeat

void GameScene::StartHeartbeat() {
	m_heartSilence = 0;
	schedule(&GameScene::DelayTimeUpdate, kHeartbeat);
}

void GameScene::DelayTimeUpdate() {
	if (!HoldsMessages()) m_heartSilence += kHeartbeat; // else the answers wait unread
	MsgDealMgr::QueryHeartJump();
}

// ---- Connecting

void GameScene::ReconnectServer(const std::string& ip, int port, bool forGameLogin) {
	m_heartSilence = 0;
	m_isLoginSent = forGameLogin;
	if (GetLoginConsole()) unschedule(&GameScene::DelayTimeUpdate); // only a hero's server answers
	MyAccount().newPasswords.clear();
	m_link.Connect(ip, port);
}

void GameScene::StopCurConnect() { m_link.Stop(); }

// Between the servers that meet there the player moves unnoticed.
static bool IsInQuietScene() { return MySceneType() == CHero::kServerWar; }
bool GameScene::IsQuietLogin() const { return m_isCrossServerLogin || IsInQuietScene(); }

void GameScene::ReStartGameLogin(bool crossServer) {
	CloseLoginDialogs();
	m_isDelayChangeScene = m_isPaying = false;
	m_isComingBack = m_isInGame;
	m_fightMsgs.clear();
	Welfare().paySerId = 0; // it was that login's

	const UserConfig& config = *UserConfig::GetInstance();
	int serverId = config.GetLastSelServerId();
	std::string ip = config.IsNeedLineUp() ? config.GetLineUpServerIp() : config.GetLastSelServerIp();
	int port = config.IsNeedLineUp() ? config.GetLineUpServerPort() : config.GetLastSelServerPort();
	if (crossServer) {
		ip = config.GetCrossServerIp();
		port = config.GetCrossServerPort();
		serverId = config.GetCrossServerId();
	}
	m_isCrossServerLogin = crossServer;
	ReconnectServer(ip, port, true);

	const CAccount& account = MyAccount();
	m_reLogin.Keep(ip, port, true, MsgDealMgr::QueryGameLogin(account.loginAccountId, account.loginTicket, qov_Download::GetClientVerion(), serverId, account.loginExtra));
	if (!IsQuietLogin()) WaitAniMgr::GetInstance()->SetWaitAniByKey(Msg::kGameLogin, Str(kTextLogin), 0, 150);
	schedule(&GameScene::OnReLoginUpdate, kRetryAfterLogin);
}

void GameScene::OnReLoginUpdate() {
	if (HoldsMessages() || NetMsgMgr::hasRecvMsg()) return; // the answer may wait among them
	if (!IsQuietLogin() && !AsksToReconnect()) WaitAniMgr::GetInstance()->SetWaitAniByKey(Msg::kGameLogin, Str(kTextLogin), 0, 10); // that of the first try may be over
	if (!m_reLogin.Again(!IsQuietLogin())) unschedule(&GameScene::OnReLoginUpdate);
}

void GameScene::DealLoginAnswered() {
	WaitAniMgr::GetInstance()->ForceRemoveWaitAnimation();
	if (IsConnected()) HideDisconnectDialog(); // a retry has succeeded behind it; else the answer was the connection's last word
	unschedule(&GameScene::OnReLoginUpdate); // also behind the console, after an order to another server
	if (LoginMainLayer* console = GetLoginConsole()) console->unschedule(&LoginMainLayer::OnReLoginUpdate);
}

void GameScene::DealMsgAccountData(const AccountData& account) {
	if (account.heroId == 0) {
		WaitAniMgr::GetInstance()->ForceRemoveWaitAnimation();
		return ShowDisconnectDialog(Str(kTextNoServer));
	}
	MsgDealMgr::QueryStartGame(Msg::kStartGame, account.heroId);
	// That answer may get lost, too, and until it comes the hero stands still. Or it is slow: another try mustn't end each login just before it.
	schedule(&GameScene::OnReLoginUpdate, m_reLogin.HasTried() ? 2 * kRetryAfterLogin : kRetryAfterLogin);
	if (!IsCrossServer() && !IsInQuietScene()) WaitAniMgr::GetInstance()->SetWaitAniByKey(Msg::kStartGame, Str(kTextWait), 0, 10);
}

void GameScene::LeaveAccount() {
	StopCurConnect();
	removeAllChildren();
	cleanup();
	static_cast<GameInPlay&>(*this) = {};
	m_reLogin.Forget();
	DataMgr::FreeInstance();
	SoundMgr::GetInstance()->BeginAnew();
	Begin();
	StartRemoveUnsedTexTimer(); // the map's; the one that its windows had started is gone
}

void GameScene::GoBackToLogin() {
	LeaveAccount();
	LuaMgr& scripts = *LuaMgr::GetInstance();
	scripts.reloadEnv();
	scripts.resetDefaultSearchPath();
	static const std::string kServers = "config_ip_version.lua";
	scripts.executeScriptFile(engine::files::searchPaths().back() + kServers); // the packaged one first: an update's may leave some out
	scripts.executeScriptFile(kServers);
	if (scripts.IsReady()) scripts.executeScriptFile("lua/main.lua"); // else it runs with the first map
	ShowLoginConsole()->ConnectACLoginIfNeeded(true);
}

void GameScene::OnReStartCallBack(engine::Node*) { ReStartGameLogin(false); }

void GameScene::OnDialogDisConnBtnOK(engine::Node*) {
	if (LoginMainLayer* console = GetLoginConsole()) return console->LoginAgain();
	QuestStore().trackList.clear();
	ReStartGameLogin(false);
}
