/*
 * Takes a received frame apart and offers its body in turn to the account security, the scripts
 * and the C++ handler found by its id. Either of the first two checks can end the way early.
 */
#include "control/effects/WaitAniMgr.h"
#include "net/Replies.h"
#include "net/account/Security.h"
#include "shell/GameScene.h"
#include "shell/LuaMgr.h"
#include "shell/helpers/Deadline.h"
#include <algorithm>
#include <iterator>

static const int kLoginPhase[] = {
	Msg::kGameLogin, Msg::kHeroName, Msg::kCreateHero, Msg::kStartGame, Msg::kNoticeBoard, Msg::kPayServer, Msg::kCrossServer,
	Msg::kAccountLogin, Msg::kRegister, Msg::kAccountUnused, Msg::kLoginNotice, Msg::kServerHeroes, Msg::kGuestLogin,
	Msg::kLoginQueue, Msg::kLoginScript};

static bool IsLoginPhase(int id) { return std::find(std::begin(kLoginPhase), std::end(kLoginPhase), id) != std::end(kLoginPhase); }

void GameScene::DispatchNetMsg(const qov_NetMsg& message) {
	const Deadline::Counting counting(message.received);
	qov_Stream body;
	body.CreateReadStreamFromBuf(message.bytes.data(), uint32_t(message.bytes.size()), false);
	body.ReadWord(); // the length, by which the socket has cut the frame
	int id = body.ReadWord();
	// Done before the checks, so that a message dropped by them still ends the wait for it.
	WaitAniMgr::GetInstance()->RemoveWaitAnimation(id);
	if (!DealAccountSecurity(id, body)) return;
	if (!m_isInGame && !IsLoginPhase(id)) return;
	// The scripts read a copy, so the handler below finds the body's reading position unmoved.
	LuaMgr::GetInstance()->recvmsg(id, body);
	if (ReplyHandler handle = Replies::Find(id)) handle(body);
}
