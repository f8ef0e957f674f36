#include "boot/update/qov_Download.h"
#include "control/effects/WaitAniMgr.h"
#include "data/stores/CAccount.h"
#include "data/stores/CChat.h"
#include "data/stores/DataMgr.h"
#include "engine/Director.h"
#include "net/account/Account.h"
#include "net/account/EnterGame.h"
#include "net/main/Clock.h"
#include "shell/GameScene.h"
#include "shell/UserConfig.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Peer.h"
#include <thread>

namespace {

enum Message {
	kLogin = 1,
	kStart = 4,
	kAnnouncement = 62,
	kHeartbeat = 102,
	kClock = 206,
	kStickers = 327,
	kOtherServer = 400
};
constexpr int kHero = 77, kDisconnectDialog = 8866, kOK = 101;

// What travels takes real time; the game's stands still meanwhile.
template <class Condition> void Until(Condition holds) {
	for (; !holds(); std::this_thread::yield()) engine::director().step(0);
}

// A server that the test plays: it takes one request after the other, and answers what it likes.
struct Server : Peer {
	std::string Next() { // a whole frame
		Until([&] { return HasInput(); });
		std::string frame = Receive(4);
		REQUIRE(frame.size() == 4);
		return frame + Receive(uint8_t(frame[0]) + uint8_t(frame[1]) * 256u);
	}
	std::string Take(int id) { // the next with that id; others are passed over
		for (;;) {
			std::string frame = Next();
			if (uint8_t(frame[2]) + uint8_t(frame[3]) * 256 == id) return frame;
		}
	}
	void Reply(int id, const Body& body = {}) { REQUIRE(Send(Frame(id, body.Bytes()).bytes)); }
};

struct EveningTest : GameTest {
	EveningTest() : scene(Start()) { ServerLink::SetPeer({}); } // the real network

	// The game login, which is the first that a server hears, and all that follows until the hero is there.
	void Enter(Server& server, int account, const std::string& ticket, int serverId, bool isMultiServer = false) {
		REQUIRE(server.Accept());
		const Body login = Body().UInt(account).Text(ticket).Text(qov_Download::GetClientVerion()).UInt(serverId).Zeros(8);
		CHECK(server.Next() == Frame(kLogin, login.Bytes()).bytes);
		server.Reply(kLogin, Body().Byte(1).Byte(isMultiServer).UInt(account).UInt(kHero).Text("Li").Zeros(4));
		CHECK(server.Take(kStart) == Frame(kStart, Body().UInt(kHero).Bytes()).bytes);
		server.Reply(kStart, Body().Byte(1).UInt(kHero).Text("Li"));
		server.Take(kStickers);
		CHECK(scene->GetGameLayer());
	}

	// Time passes, and the server answers each heartbeat.
	void Play(Server& server, int seconds) {
		for (; seconds > 0; --seconds) {
			Step(1);
			if (scene->m_heartSilence == 0) continue;
			server.Reply(kHeartbeat);
			server.Take(kHeartbeat);
			Until([&] { return scene->m_heartSilence == 0; });
		}
	}

	// What the game has sent so far is out: a request on a connection that ends is an error in the log.
	void Flush(Server& server) {
		MsgDealMgr::QuerySYSTime();
		server.Take(kClock);
	}

	engine::Node* LostDialog() const { return scene->childByTag(kDisconnectDialog); }

	GameScene* scene;
};

}

TEST_CASE_FIXTURE(EveningTest, "evening: from the login to the last goodbye") {
	UserConfig& config = *UserConfig::GetInstance();
	CAccount& account = DataMgr::GetInstance()->GetAccount();
	Server accounts, home, other;
	Server* last = &home;

	// The account server hands out a ticket for the game servers.
	scene->ReconnectServer("127.0.0.1", accounts.port);
	MsgDealMgr::QueryACLogin("player", "password", "1", 1, "");
	REQUIRE(accounts.Accept());
	accounts.Take(501);
	account.loginAccountId = 9;
	account.loginTicket = "ticket";
	config.SetLastSelServerIp("127.0.0.1", false);
	config.SetLastSelServerPort(home.port, false);
	config.SetLastSelServerId(12, false);
	scene->ReconnectServer("127.0.0.1", home.port);
	MsgDealMgr::QueryGameLogin(9, "ticket", qov_Download::GetClientVerion(), 12, "");
	CHECK(accounts.Receive(1).empty()); // it was left
	Enter(home, 9, "ticket", 12);

	Play(home, 3600);
	CHECK(scene->IsConnected());

	SUBCASE("the server falls silent") {
		Step(66);
		Flush(home);
		CHECK(scene->IsConnected());
		Step(8);
		CHECK_FALSE(scene->IsConnected());
		REQUIRE(LostDialog());

		// It can't be reached either: five tries, then the player is asked again.
		home.StopListening();
		Tap(LostDialog(), kOK);
		CHECK_FALSE(LostDialog());
		const auto isRefused = [&] { return scene->getNetState() == 3; };
		Until(isRefused);
		for (int i = 0; i < 5; ++i) {
			Step(31);
			Until(isRefused);
			CHECK_FALSE(LostDialog());
		}
		Step(31);
		REQUIRE(LostDialog());
		Step(600);
		CHECK(std::count_if(LogLines().begin(), LogLines().end(), [](const std::string& line) { return line.find("ConnectServer IP") != line.npos; }) == 2 + 1 + 5);

		config.SetLastSelServerPort(other.port, false);
		Tap(LostDialog(), kOK);
		Enter(other, 9, "ticket", 12);
		Play(other, 60);
		CHECK_FALSE(LostDialog());
		last = &other;
	}

	SUBCASE("a purchase holds back what comes") {
		scene->m_isPaying = true;
		for (int i = 0; i < 12; ++i) home.Reply(kAnnouncement, Body().Text(std::to_string(i)));
		for (int i = 0; i < 2; ++i) { // a second request leaves only after the client has received what was there
			MsgDealMgr::QueryHeartJump();
			home.Take(kHeartbeat);
		}
		Step(300);
		CHECK(scene->IsConnected()); // answers that nobody reads are no silence
		const std::vector<ChatMsgNode>& lines = DataMgr::GetInstance()->GetChat().history;
		CHECK(lines.empty());
		scene->m_isPaying = false;
		for (size_t shown : {5, 10, 12}) {
			Step();
			REQUIRE(lines.size() == shown);
			for (size_t i = 0; i < shown; ++i) CHECK(lines[i].text == std::to_string(i));
		}
	}

	SUBCASE("to another server and back") {
		home.Reply(kOtherServer, Body().Byte(1).Text("127.0.0.1").UInt(other.port).UInt(900).Text("pass").UInt(42));
		Until([&] { return config.GetCrossServerId() == 42; });
		CHECK_FALSE(WaitAniMgr::GetInstance()->IsShown()); // unnoticed
		Enter(other, 900, "pass", 42, true);
		Play(other, 60);
		other.Reply(kOtherServer, Body().Byte(2));
		Until([&] { return WaitAniMgr::GetInstance()->IsShown(); });
		Enter(home, 900, "pass", 12);
	}

	// Back to the login screen: what becomes of the connection is no news.
	Flush(*last);
	scene->LeaveAccount();
	home.Drop();
	other.Drop();
	Until([&] { return !scene->IsConnected(); });
	Step(5);
	CHECK_FALSE(LostDialog());
}
