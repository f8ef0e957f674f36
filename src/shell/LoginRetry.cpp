/*
 * Repeats a login for GameScene's timer. Keep stores the frame as hex text with its address and
 * starts the count afresh; Again turns it back into bytes and queues it on a new connection.
 */
#include "shell/LoginRetry.h"
#include "control/effects/WaitAniMgr.h"
#include "data/Texts.h"
#include "shell/GameScene.h"
#include "shell/MsgDealMgr.h"
#include "shell/helpers/SystemHelper.h"

static const int kMostTries = 5;
enum {
	kTextNoServer = 16401,
	kTextTry = 16402 // its number
};

void LoginRetry::Keep(const std::string& ip, int port, bool isGameLogin, const std::string& hexFrame) {
	Forget();
	m_ip = ip;
	m_port = port;
	m_isGameLogin = isGameLogin;
	m_hex = hexFrame;
}

void LoginRetry::Forget() {
	// Overwritten first, since clear alone would leave the characters in memory.
	m_hex.assign(m_hex.size(), '\0');
	m_hex.clear();
	m_times = 0;
}

bool LoginRetry::Again(bool tellsNumber) {
	GameScene& scene = *GameScene::sharedGameScene();
	if (m_times >= kMostTries) {
		// The sixth call ends up here; with the count back at 0, a later one has five tries again.
		m_times = 0;
		WaitAniMgr::GetInstance()->ForceRemoveWaitAnimation();
		scene.ShowDisconnectDialog(Str(kTextNoServer));
		return false;
	}
	++m_times;
	if (tellsNumber) WaitAniMgr::GetInstance()->UpdateMsg(Str(kTextTry, m_times));
	scene.ReconnectServer(m_ip, m_port, m_isGameLogin);
	char frame[2048];
	if (const int size = SystemHelper::GetBufFromHexString(m_hex, frame, sizeof(frame))) MsgDealMgr::QueryMsgBuffer(frame, size);
	return true;
}
