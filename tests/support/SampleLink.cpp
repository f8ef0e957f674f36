/*
 * Joins the game's message queues to a sample server in the same process, without a socket.
 * TakeRequests copies what the game sends into the peer's input and keeps it for the test; Step
 * lets the server answer and returns the messages for the game, after m_contrary has had its way
 * with them. Since g_nextSent leads to the static NextSent, a test reads requests here that the
 * server may have had long before.
 */
#include "tests/support/SampleLink.h"
#include "data/stores/CAccount.h"
#include "data/stores/DataMgr.h"
#include "shell/GameScene.h"
#include "shell/UserConfig.h"
#include "tests/support/Body.h"
#include "tests/support/Sent.h"
#include <algorithm>

static const size_t kHeader = 4; // length of the body, id
static const float kEndlessSilence = 3600; // seconds

static SampleLink* s_link = nullptr;

// Low byte first. The casts keep bytes from 128 up from turning negative: 0x2C, 0x01 gives 44 +
// 256 = 300.
static int WordAt(const std::string& bytes, size_t at) { return uint8_t(bytes[at]) | uint8_t(bytes[at + 1]) << 8; }

int IdOf(const qov_NetMsg& message) { return WordAt(message.bytes, 2); }

bool IsOfTheWorld(int id) {
	static const int kIds[] = {Msg::kGameLogin, Msg::kStartGame, Msg::kNpcList, Msg::kPlayerList, Msg::kMove, Msg::kChangeScene, Msg::kPlayerInOut,
		Msg::kPlayerInfo, Msg::kNpcState, Msg::kHeartbeat};
	return std::count(std::begin(kIds), std::end(kIds), id);
}

// Empties the peer's output and cuts it into messages. The length counts the body alone, so a body
// of 3 bytes makes a message of 7, and the next one starts there.
static std::vector<qov_NetMsg> TakeMessages(sample::Peer& peer) {
	std::vector<qov_NetMsg> messages;
	const std::string bytes = std::exchange(peer.unsent, {});
	for (size_t at = 0; at + kHeader <= bytes.size(); at += messages.back().bytes.size()) messages.push_back({bytes.substr(at, kHeader + WordAt(bytes, at))});
	return messages;
}

SampleLink::SampleLink() : m_login(sample::AddPlayer(m_server, "Baiyun")) {
	s_link = this;
	g_nextSent = NextSent;
}

// NextSent works through s_link, so nobody may reach it by g_nextSent once the link is gone.
SampleLink::~SampleLink() { g_nextSent = NetMsgMgr::extractSendMsg; }

sample::Hero& SampleLink::NextAccount(const std::string& name) { return m_login.emplace(sample::AddPlayer(m_server, name)).hero; }

// Only a mark: the next Step still collects what the server has left for the game, and then
// disconnects.
void SampleLink::Cut() {
	if (m_peer) m_peer->isGone = true;
}

void SampleLink::LogIn() {
	CAccount& account = DataMgr::GetInstance()->GetAccount();
	account.loginAccountId = int(m_login->loginId);
	account.loginTicket = m_login->ticket;
	UserConfig::GetInstance()->SetLastSelServerId(m_login->gameServer, false);
	GameScene::Current()->RemoveLoginConsole();
	GameScene::Current()->ReStartGameLogin(false);
}

void SampleLink::Connect() {
	if (m_peer) m_server.Disconnect(*m_peer);
	m_peer = &m_server.Connect();
	m_contrary.Forget();
}

void SampleLink::TakeRequests() {
	while (std::optional<qov_NetMsg> request = NetMsgMgr::extractSendMsg()) {
		// A request that is lost on the way, or sent without a connection, still goes to m_sent,
		// so the test sees it all the same. One that m_requests refuses is never shown to
		// m_contrary.
		if (m_peer && (!m_requests || m_requests(*request)) && !m_contrary.Ignores(*request)) m_peer->received += request->bytes;
		m_sent.push_back(std::move(*request));
	}
}

std::optional<qov_NetMsg> SampleLink::NextSent() {
	s_link->TakeRequests();
	if (s_link->m_sent.empty()) return {};
	qov_NetMsg request = std::move(s_link->m_sent.front());
	s_link->m_sent.pop_front();
	return request;
}

// Requests are taken first, so that the server can answer them within the same step. Its time goes
// on even when the game has no connection.
std::vector<qov_NetMsg> SampleLink::Step(float seconds) {
	TakeRequests();
	if (m_peer) m_server.Answer(*m_peer);
	m_server.Step(seconds);
	if (!m_peer) return {};
	std::vector<qov_NetMsg> messages = m_contrary.Bend(TakeMessages(*m_peer), seconds, m_peer->received);
	if (m_peer->isGone) {
		m_server.Disconnect(*std::exchange(m_peer, nullptr));
		GameScene::Current()->m_heartSilence = kEndlessSilence; // without a socket, this is how the game learns of it
	}
	return messages;
}

// Looks at each place where something may wait: the game's incoming queue, m_contrary, and both
// directions of the peer. Requests are taken first, so that those still in the game's queue count
// as received.
bool SampleLink::IsQuiet() {
	TakeRequests();
	return !NetMsgMgr::hasRecvMsg() && m_contrary.IsQuiet() && (!m_peer || (m_peer->received.empty() && m_peer->unsent.empty()));
}

std::string SampleLink::WhatIsSent() const {
	static const size_t kLast = 8;
	std::string text = "the game's last requests are the messages";
	// The smaller of the two sizes keeps the unsigned subtraction from wrapping: of 20 requests it
	// starts at 12, of 3 at 0.
	for (size_t i = m_sent.size() - std::min(m_sent.size(), kLast); i < m_sent.size(); ++i) text += ' ' + std::to_string(IdOf(m_sent[i]));
	return text;
}

sample::Hero& SampleLink::Join(const std::string& name, int sex, int profession) {
	sample::Hero& hero = sample::AddPlayer(m_server, name, sex, profession).hero;
	hero.x += 120;
	sample::EnterWorld(m_server.Connect(), hero);
	Ask(hero, Msg::kSceneLoaded);
	// Drops what arriving has brought, so that Heard begins with what happens afterwards.
	hero.peer->unsent.clear();
	return hero;
}

// Goes straight to the server, past m_requests and m_contrary, and is answered before this
// returns.
void SampleLink::Ask(sample::Hero& other, int id, const Body& request) {
	other.peer->received += Frame(id, request.Bytes()).bytes;
	m_server.Answer(*other.peer);
}

std::vector<std::string> SampleLink::Heard(sample::Hero& other, int id) {
	std::vector<std::string> bodies;
	for (const qov_NetMsg& message : TakeMessages(*other.peer)) {
		if (IdOf(message) == id)
			bodies.push_back(message.bytes.substr(kHeader));
		else
			other.peer->unsent += message.bytes;
	}
	return bodies;
}
