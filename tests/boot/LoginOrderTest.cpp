// The login on a bad network, with a player who doesn't wait: what belongs to a login, a connection or an account ends with it.
#include "boot/device/NativeBridge.h"
#include "boot/login/LoginCreateHeroLayer.h"
#include "boot/login/LoginInputLayer.h"
#include "boot/login/LoginSelectServerLayer.h"
#include "boot/login/LoginStartLayer.h"
#include "control/dialogs/NotifyLineUpDialog.h"
#include "engine/platform/Files.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/boot/Login.h"

using namespace engine;

namespace {

// The last number is the hero's id. With 0 the game turns to creating one; where the answers below
// have 9 and a name, the login of that hero follows.
const Body kNoHero = Body().Byte(1).Byte(0).UInt(5).UInt(0);
const Body kRefused = Body().Byte(0).Text("no");

Body TextOf(const std::string& account, const std::string& password) { return Body().Text(account).Text(password); }

}

// Whether the next request is a login with these.
static bool LogsIn(const std::string& account, const std::string& password) {
	// One message is looked at, the next to be sent, so a test empties the queue with Sent()
	// before the step it checks. The comparison skips the first two bytes of the frame and ends
	// with the password, so whatever the request carries after it doesn't matter.
	const std::optional<qov_NetMsg> sent = NetMsgMgr::extractSendMsg();
	const std::string start = Frame(501, TextOf(account, password).Bytes()).bytes.substr(2);
	return sent && sent->bytes.compare(2, start.size(), start) == 0;
}

TEST_CASE_FIXTURE(LoginTest, "login order: a lost connection is told after a logout, too") {
	qov_Download::regShowBindPhone = 1;
	Start();
	NativeBridge_GoBackToLogin();
	LoginInfo unbound;
	unbound.hasPhone = false;
	LogIn("player1", "secret1", unbound);
	const auto phonePage = [] { return Console()->childByTag(LoginMainLayer::kPhoneTag); };
	REQUIRE(phonePage());

	// The server has to know again whose phone that is. The page stays for the number that is typed, as long as it is wanted.
	const struct {
		Body answer;
		bool isWanted, isIn;
	} kCases[] = {{unbound, true, true}, {LoginInfo(), false, true}, {unbound, true, true}, {kRefused, false, false}};
	// The four cases follow one another in the same game, so each starts with the page as the last
	// one left it: it stays, goes once a phone is bound, comes back, and goes with the refusal.
	for (const auto& one : kCases) {
		CAPTURE(&one - kCases);
		LoseConnection();
		ConfirmLoss();
		CHECK(Connections() == "account:7300; ");
		CHECK(LogsIn("player1", "secret1"));
		Reply(501, one.answer);
		CHECK(bool(phonePage()) == one.isWanted);
		CHECK(bool(Console()->Screen<LoginStartLayer>()) == one.isIn);
	}
}

TEST_CASE_FIXTURE(LoginTest, "login order: the queue goes on after a lost connection, and leaving it leads back to the account server") {
	Start();
	NativeBridge_GoBackToLogin();
	LogIn("player1", "secret1");
	Tap(Screen(), 100);
	Step(0.4f);
	// Server 1 has the id 100 + 1 = 101, hexadecimal 65, sent with the lowest byte first. The tap
	// leads to the queue because that server's queue flag is set.
	CHECK(Sent() == "600: 65 00 00 00");
	Reply(600, Body().UInt(101).Byte(0).UInt(7));
	Connections();
	LoseConnection();
	ConfirmLoss();
	CHECK(Connections() == "10.1.0.1:9000; ");
	CHECK(Sent() == "600: 65 00 00 00");
	Reply(600, Body().UInt(101).Byte(0).UInt(6));
	Tap(GameScene::Current()->ShowLineUpDialog(), 101);
	CHECK(Connections() == "account:7300; ");
	CHECK(LogsIn("player1", "secret1")); // else its pages would ask for nobody
}

TEST_CASE_FIXTURE(LoginTest, "login order: a closed server costs no connection") {
	Start();
	LogIn("player1", "secret1");
	Tap(Screen(), 107);
	TapRow(1, 1); // that one
	Tap(Screen(), 101);
	CHECK(Shows(28265));
	// The closed flag has to be looked at before the game gives up the account server's
	// connection.
	CHECK(GameScene::Current()->IsConnectedTo("account", 7300));
}

TEST_CASE_FIXTURE(LoginTest, "login order: a refused ticket is renewed") {
	Start();
	LogIn("player1", "secret1");
	Console()->StartGameLogin(MyAccount().servers[2]);
	Connections();
	Reply(1, kRefused);
	CHECK(Connections() == "account:7300; ");
	CHECK(LogsIn("player1", "secret1"));
	Reply(501, LoginInfo());
	CHECK(Console()->Screen<LoginStartLayer>());

	// One that a messenger has brought is renewed there, and the account's form leads to it.
	MyAccount().user = {};
	Console()->StartACLogin("zeph_7", "token", 301);
	Reply(501, LoginInfo());
	Console()->StartGameLogin(MyAccount().servers[2]);
	Reply(1, kRefused);
	// After a login by token there is no typed password to log in with again, so the refusal ends
	// at the form and not at the start screen as above.
	CHECK(Console()->Screen<LoginInputLayer>());
}

TEST_CASE_FIXTURE(LoginTest, "login order: whatever is refused while a hero is created, there is a way back") {
	Start();
	for (const int channel : {1, 19, 318, 325, 327, 8})
		for (const bool isStart : {false, true}) {
			CAPTURE(channel);
			CAPTURE(isStart);
			AD_CODE = channel;
			// This answer comes without a typed login, so there is nothing to renew the ticket
			// with. What the player needs is a screen where he can begin anew.
			Reply(501, LoginInfo());
			Console()->StartGameLogin(MyAccount().servers[2]);
			Reply(1, kNoHero);
			REQUIRE(Console()->Screen<LoginCreateHeroLayer>());
			// Both ways end with a refusal from the game server: of message 4 once the hero is
			// made, or of message 1 when the lost connection has been made again.
			if (isStart) {
				Reply(3, Body().Byte(1).UInt(9).Text("Zhao").Zeros(7));
			} else {
				LoseConnection();
				ConfirmLoss();
			}
			Connections();
			Reply(isStart ? 4 : 1, kRefused); // the ticket has expired
			CHECK(Connections() == "account:7300; ");
			CHECK(bool(Console()->Screen<LoginInputLayer>()) == (channel != 8));
			CHECK(bool(Console()->Screen<LoginStartLayer>()) == (channel == 8));

			Sent();
			Step(80);
			CHECK(Sent(102) == ""); // the account server answers no heartbeats
			CHECK_FALSE(LostDialog());
		}
}

TEST_CASE_FIXTURE(LoginTest, "login order: whoever wants to be somebody else isn't logged in as before") {
	Start();
	LogIn("player1", "secret1");
	Tap(Screen(), 107);
	Tap(Screen(), 100);
	bool isRegistering = false;
	SUBCASE("on the account's form") {}
	SUBCASE("on the form for a new one") {
		isRegistering = true;
		Tap(Screen(), 101);
		Type(0, "player2");
		Reply(502, Body().Byte(1).Text("player2").Byte(1));
		Type(1, "secret2");
		Tap(Screen(), 107);
	}
	Sent();
	LoseConnection();
	ConfirmLoss();
	CHECK(Connections() == "account:7300; ");
	Step(100);
	// Confirming brings back the connection and nothing more. The stored account is still player1,
	// but he isn't logged in by it, and the registration under way isn't repeated until the player
	// taps again.
	CHECK((Connections() == "" && Sent() == ""));
	CHECK(UserConfig::GetInstance()->GetUserAccount() == "player1");
	if (!isRegistering) return;
	Tap(Screen(), 107);
	CHECK(Sent(502) != "");
}

TEST_CASE_FIXTURE(LoginTest, "login order: a first connection that comes late isn't made again") {
	// Attempts are recorded whether they succeed or not. That is why two are expected below: the
	// one that fails here and the one that comes through later.
	m_isServerUp = false;
	Start();
	Console()->ConnectACLoginIfNeeded(true);
	Step(1);
	m_isServerUp = true;
	Step(3);
	CHECK(Connections() == "account:7300; account:7300; ");
	Step(400);
	CHECK(Connections() == "");
	CHECK_FALSE(LostDialog());
}

TEST_CASE_FIXTURE(LoginTest, "login order: an account isn't kept with another one's password") {
	Start();
	UserConfig& config = *UserConfig::GetInstance();
	config.SetUserAccount("earlier", false);
	config.SetUserPassword("secret0", false);
	const std::string storage = engine::files::writablePath();
	engine::files::setWritablePath("/proc/none/"); // there is no room for a key
	ExpectError("can't be written");
	ExpectError("a secret can't be protected");
	LogIn("player1", "secret1");
	engine::files::setWritablePath(storage);
	CHECK(config.GetUserAccount() == "player1");
	// The old password goes although the new one can't be stored. If it were kept, player1 would
	// be paired with secret0.
	CHECK(config.GetUserPassword() == "");
}

TEST_CASE_FIXTURE(LoginTest, "login order: a changed password holds from the server's yes on") {
	Start();
	LogIn("player1", "secret1");
	UserConfig& config = *UserConfig::GetInstance();
	Console()->SetCurrentLayer(LoginMainLayer::kServers);
	for (const char* wanted : {"secret2", "secret3", "secret4"}) { // he doesn't wait
		Console()->getLoginSelectServerLayer()->showModifyPasswordLayer("555");
		Node* page = Screen()->childByTag(1001);
		finger::type(finger::find<EditBox>(page, 0), wanted);
		Tap(page, 107);
	}
	// Three requests are under way, and their answers count in the order of the requests: the no
	// is for secret2, the yes for secret3.
	CHECK(config.GetUserPassword() == "secret1");
	Reply(504, Body().Byte(1).Byte(0).Text("too simple"));
	CHECK(config.GetUserPassword() == "secret1");
	Reply(504, Body().Byte(1).Byte(1).Text("done"));
	CHECK(config.GetUserPassword() == "secret3");
	Sent();
	LoseConnection(); // the last answer never comes
	ConfirmLoss();
	CHECK(LogsIn("player1", "secret3"));
	// A yes that comes after the loss belongs to no request any more. Taken for secret4, it would
	// replace the password that was confirmed.
	Reply(504, Body().Byte(1).Byte(1).Text("done"));
	CHECK(config.GetUserPassword() == "secret3");

	// Elsewhere it was changed once more. That is no reason to forget where he plays.
	config.SetLastSelServerId(103, false);
	Reply(501, kRefused);
	Type(1, "secret5");
	CHECK(config.GetLastSelServerId() == 103);
}

TEST_CASE_FIXTURE(LoginTest, "login order: a hero is asked for once") {
	Start();
	SUBCASE("where the player has logged in") {}
	SUBCASE("where that server has sent him") { Reply(400, Body().Byte(1).Text("10.0.0.9").UInt(80).UInt(88).Text("ticket").UInt(104)); }
	Reply(1, kNoHero);
	Reply(2, Body().Byte(2).Byte(0).Byte(1).Text("Zhao"));
	Sent();
	for (int taps = 0; taps < 3; ++taps) Tap(Screen(), 101);
	const std::string creation = Sent();
	// Text goes out as its length in bytes and then two bytes a letter: the four letters of the
	// name make 08 00, and 5A 00 is the Z. Three taps gave this one request.
	CHECK(creation == "3: 08 00 5A 00 68 00 61 00 6F 00 01 00 05 01 01");
	// Eleven seconds without an answer are enough to free the button again; otherwise a lost
	// answer would leave the player stuck here.
	Step(11); // the answer never comes
	Tap(Screen(), 101);
	CHECK(Sent() == creation);
	Reply(3, Body().Byte(0).Text("The name is taken."));
	Step(0.5f);
	Tap(Screen(), 101);
	CHECK(Sent() == creation);
	Reply(3, Body().Byte(1).UInt(9).Text("Zhao").Zeros(7));
	// The hero exists now, so a further tap must not ask for another creation. The login with his
	// id, 9, is the one thing sent.
	Tap(Screen(), 101);
	CHECK(Sent() == "4: 09 00 00 00");
}

TEST_CASE_FIXTURE(LoginTest, "login order: the question about a lost connection goes when a retry succeeds behind it") {
	Game();
	GameScene& scene = *GameScene::Current();
	UserConfig::GetInstance()->SetLastSelServerIp("10.0.0.3", false);
	scene.ReStartGameLogin(false);
	LoseConnection();
	REQUIRE(LostDialog());
	Connections();
	// The retries go on behind the dialog while the player leaves it unanswered.
	Step(60);
	CHECK(Connections().substr(0, 9) == "10.0.0.3:");
	Reply(1, Body().Byte(1).Byte(0).UInt(5).UInt(9).Text("Li").Zeros(4));
	CHECK_FALSE(LostDialog());
}

TEST_CASE_FIXTURE(LoginTest, "login order: on a slow network a repeated login isn't begun anew before its answers come") {
	Game();
	GameScene& scene = *GameScene::Current();
	scene.ReStartGameLogin(false);
	Connections();
	const auto wait = [&](int seconds) {
		for (; seconds > 0; --seconds) {
			// The silence is cleared before each second, or the check for a lost connection would
			// step in. What remains to be seen is the login's own patience.
			scene.m_heartSilence = 0;
			Leap(1);
		}
		return Connections();
	};
	const Body account = Body().Byte(1).Byte(0).UInt(5).UInt(9).Text("Li").Zeros(4), start = Body().Byte(1).UInt(9).Text("Li");
	CHECK(wait(50) == "");
	Reply(1, account);
	// The two waits add up to 100 seconds, yet the same login goes on, because an answer starts
	// the count again. Further down, 61 seconds without one are too many.
	CHECK(wait(50) == "");
	Reply(4, start);
	CHECK(wait(100) == "");

	// One that always takes longer isn't ended each time just before it succeeds. The player is told why his hero stands.
	constexpr int kTextTry = 16402;
	scene.ReStartGameLogin(false);
	Reply(1, account);
	Connections();
	CHECK(wait(11) == "");
	CHECK_FALSE(Shows(kTextWait));
	Tap({300, 300});
	CHECK(Shows(kTextWait));
	// 11 + 50 = 61 seconds after the last answer the first try is over. The second is given more
	// time: a hundred seconds after its answer nothing is begun anew.
	CHECK(wait(50) != "");
	CHECK(Shows(Str(kTextTry, 1)));
	Shot("login_try");
	Reply(1, account);
	CHECK(wait(100) == "");
	Reply(4, start);
	CHECK_FALSE(scene.m_isComingBack);
	Tap({300, 300});
	CHECK_FALSE(Shows(kTextWait));
}

TEST_CASE_FIXTURE(LoginTest, "login order: a hero who logged out on another server is sent there, and stays") {
	Start();
	LogIn("player1", "secret1");
	Console()->StartGameLogin(MyAccount().servers[2]);
	Reply(400, Body().Byte(1).Text("10.0.0.9").UInt(80).UInt(88).Text("ticket").UInt(104));
	CHECK(Connections() == "10.0.0.3:8000; 10.0.0.9:80; ");
	Reply(1, Body().Byte(1).Byte(0).UInt(5).UInt(9).Text("Li").Zeros(4));
	Reply(4, Body().Byte(1).UInt(9).Text("Li"));
	FinishLoading();
	CHECK(GameLayer::Current());
	// A timer left over from the login on the first server would show within these 200 seconds as
	// a new connection.
	for (int seconds = 0; seconds < 200; ++seconds) {
		GameScene::Current()->m_heartSilence = 0;
		Step(1);
	}
	CHECK(Connections() == "");
}

TEST_CASE_FIXTURE(LoginTest, "login order: a hero who may not come back tries once more, and then is led to the login") {
	Game();
	Reply(4, kRefused);
	CHECK(Shows("no"));
	// The first refusal leaves him in the game with the dialog open. The console comes after the
	// second, once a step has let the scene change.
	CHECK_FALSE(Console());
	ConfirmLoss();
	CHECK(Connections() != "");
	Reply(4, kRefused);
	Step();
	REQUIRE(Console());
	CHECK(Shows("no"));
	CHECK(Connections() == "account:7300; ");
}

TEST_CASE_FIXTURE(LoginTest, "login order: an answer that is read after the connection has gone hides nothing") {
	Start();
	LogIn("player1", "secret1");
	Console()->StartGameLogin(MyAccount().servers[2]);
	LoseConnection();
	// This answer is handled while the dialog is already up. Unlike the answer to a successful
	// retry, it must leave the dialog standing, since the connection it came by is gone;
	// ConfirmLoss() fails without the dialog.
	Reply(1, kNoHero);
	Connections();
	ConfirmLoss();
	CHECK(Connections() == "10.0.0.3:8000; ");
}
