/*
 * Plays the login through its buttons and text fields, feeds it the servers' answers and compares
 * what the game connects to, sends and shows. A test usually goes from Start() through Type() and
 * Tap() to Reply() with a message number. Connections() and Sent() give what has gathered since
 * they were last called, so a check also clears the way for the next one and their order matters.
 * AD_CODE chooses the edition and is set back by the fixture. The last test needs no running game:
 * it gives ChooseServer bare lists.
 */
#include "tests/boot/Login.h"
#include "boot/login/LoginCreateHeroLayer.h"
#include "boot/login/LoginInputLayer.h"
#include "boot/login/LoginSelectServerLayer.h"
#include "boot/login/LoginStartLayer.h"
#include "boot/login/ServerChoice.h"
#include "control/dialogs/NotifyLineUpDialog.h"

using namespace engine;

TEST_CASE_FIXTURE(LoginTest, "login: from the account to the hero's first step, by taps") {
	director().setFrameSize({1136, 640}); // a wide phone
	onlineChatFlag = 1;
	Start();
	Step();
	Shot("login_input");
	Type(0, "player1");
	Type(1, "secret1");
	Tap(Screen(), 102);
	CHECK(Connections() == "account:7300; ");
	// 0E is 14, the length in bytes of the seven letters of player1 at two bytes each.
	CHECK(Sent().substr(0, 8) == "501: 0E ");
	Reply(501, LoginInfo());
	Reply(506, Body().Word(1).Word(3).Text("Li").Byte(1).Byte(2).Byte(35));
	CHECK(UserConfig::GetInstance()->GetUserAccount() == "player1");
	CHECK(UserConfig::GetInstance()->GetUserPassword() == "secret1");
	Step();
	CHECK(Shows("Server1"));
	Shot("login_start");

	Tap(Screen(), 107);
	REQUIRE(Console()->getLoginSelectServerLayer());
	Step();
	Shot("login_servers");
	TapRow(0, 1); // the newest area
	TapRow(1, 0);
	// The first tap on a row marks the server; it takes the second one to connect.
	CHECK(Connections() == "");
	Step();
	Shot("login_servers2");
	TapRow(1, 0);
	CHECK(Connections() == "10.0.0.3:8000; ");
	// 4D is 77, the account's number from LoginInfo. The id remembered for the server is 100 + 3 =
	// 103.
	CHECK(Sent().substr(0, 15) == "1: 4D 00 00 00 ");
	CHECK(UserConfig::GetInstance()->GetLastSelServerId() == 103);

	Reply(1, Body().Byte(1).Byte(0).UInt(5).UInt(0));
	CHECK(Sent() == "2: 02 00");
	Reply(2, Body().Byte(2).Byte(0).Byte(2).Text("Wang").Text("Zhao"));
	Step();
	Shot("login_hero");
	const auto across = [](int tag) { return finger::middle(finger::findButton(Screen(), tag)).x; };
	CHECK(across(103) == 80); // as far from the edges as on a narrow phone
	// The button keeps its distance from the right edge: 1136 - 45 = 1091 here, where a frame of
	// 960 would give 915.
	CHECK(across(100) == 1136 - 45);
	// This moves on to the second name offered, so the creation below carries Zhao and not Wang.
	Tap(Screen(), 106);
	Tap(Screen(), 101);
	CHECK(Sent() == "3: 08 00 5A 00 68 00 61 00 6F 00 01 00 05 01 01");
	Reply(3, Body().Byte(1).UInt(9).Text("Zhao").Zeros(3).UInt(0));
	CHECK(Sent() == "4: 09 00 00 00");
}

TEST_CASE_FIXTURE(LoginTest, "login: sent again when nobody answers, five times, then as the player wants") {
	Start();
	Type(0, "player1");
	Type(1, "secret1");
	Tap(Screen(), 102);
	const std::string login = Sent();
	CHECK(Connections() == "account:7300; ");
	Step(59);
	CHECK(Connections() == "");
	// 59 + 1.1 seconds go just past the minute after which an unanswered login is sent again.
	Step(1.1f);
	CHECK(Connections() == "account:7300; ");
	CHECK(Sent() == login);

	m_isServerUp = false;
	Step(60); // the second try fails, and three more soon after
	Step(12);
	// With the first login and the repeat after a minute these make six connections, that is five
	// repeats. Then the game stops by itself and asks, and the next hundred seconds bring no
	// further attempt.
	CHECK(Connections() == "account:7300; account:7300; account:7300; account:7300; ");
	Node* dialog = GameScene::Current()->childByTag(8866);
	REQUIRE(dialog);
	Step(100);
	CHECK(Connections() == "");

	m_isServerUp = true;
	Tap(dialog, 101);
	CHECK(Connections() == "account:7300; ");
	CHECK(Sent() == login);
	Reply(501, LoginInfo());
	Step(100);
	CHECK(Connections() == "");
	CHECK(Console()->Screen<LoginStartLayer>());
}

TEST_CASE_FIXTURE(LoginTest, "login: through a full server's queue, and not into a closed one") {
	Start();
	LogIn("player1", "secret1");
	Tap(Screen(), 100);
	Step(0.4f);
	CHECK(Connections() == "10.1.0.1:9000; ");
	CHECK(Sent() == "600: 65 00 00 00");
	Reply(600, Body().UInt(101).Byte(0).UInt(7));
	Step();
	Shot("login_queue");
	// The reference keeps the dialog alive after it has left the scene, so that its missing parent
	// can be checked below.
	const RefPtr<Node> dialog = GameScene::Current()->ShowLineUpDialog(); // the one that is shown
	CHECK(Says(dialog, "Server1"));
	CHECK(Connections() == "");
	Reply(600, Body().UInt(999).Byte(1)); // a server that nobody asked for
	CHECK(Connections() == "");
	// The byte after the id is 0 while the player has to wait and 1 when it is his turn. The game
	// then leaves the queue's address for the server's own.
	Reply(600, Body().UInt(101).Byte(1));
	CHECK(dialog->parent() == nullptr);
	CHECK(Connections() == "10.0.0.1:8000; ");
	CHECK(Sent().substr(0, 3) == "1: ");
	Reply(1, Body().Byte(0).Text("not now"));
	CHECK(Shows("not now"));
	CHECK(Connections() == "account:7300; ");
	Reply(501, LoginInfo());

	Step(3); // that text leaves
	Tap(Screen(), 107);
	TapRow(1, 1);
	// Two taps would enter an open server, as in the first test. Here they bring the text about
	// the closed one and leave the connection alone.
	TapRow(1, 1);
	CHECK(Connections() == "");
	CHECK(Shows(28265));
}

TEST_CASE_FIXTURE(LoginTest, "login: refusals lead back to where the player can try again") {
	Start();
	const struct {
		int message, channel;
		Body reply;
		bool toInput;
	} kCases[] = {
		{501, 1, Body().Byte(0).Text("wrong"), true},
		{501, 3, Body().Byte(0).Text("wrong"), false},
		{508, 3, Body().Byte(0).Text("wrong"), true},
	};
	for (const auto& one : kCases) {
		AD_CODE = one.channel;
		Reply(one.message, one.reply);
		CHECK(Shows("wrong"));
		CHECK(bool(Console()->Screen<LoginInputLayer>()) == one.toInput);
		// The text is given time to leave, or the next case would find the "wrong" of this one.
		Step(3);
	}

	AD_CODE = 1;
	LogIn("player1", "secret1");
	Console()->SetCurrentLayer(LoginMainLayer::kInput);
	Type(0, "player2");
	Type(1, "secret3");
	Tap(Screen(), 102);
	Reply(501, Body().Byte(0).Text("wrong"));
	Sent();
	Type(1, "secret2"); // he corrects only the password
	// The login has to take both fields from the form. player1 is the account that got in last,
	// and sending the new password with that name would log in the wrong player.
	Tap(Screen(), 102);
	CHECK(MyAccount().user.account + MyAccount().user.password == "player2secret2");
	CHECK(Sent().substr(0, 4) == "501:");
}

TEST_CASE_FIXTURE(LoginTest, "login: guests get an account, and come back with it by themselves") {
	Start();
	Console()->SetCurrentLayer(LoginMainLayer::kStart);
	finger::find<Menu>(Screen())->item(101)->activate();
	Step(0.4f);
	CHECK(Sent() == "508: 02 00 30 00 01 00 00 00 00 00 01 00 00 00 00");
	Body reply = Body().Byte(1).Text("guest17").Text("made-up").UInt(77).Text("ticket");
	LoginInfo::AddServers(reply);
	Reply(508, reply);
	CHECK(Shows("Server1"));
	CHECK(UserConfig::GetInstance()->GetIsFirstLogin() == "false");

	Console()->SetCurrentLayer(LoginMainLayer::kInput);
	Console()->SetCurrentLayer(LoginMainLayer::kStart);
	Step(0.4f);
	CHECK(Sent() == "");
	// Coming back to the start screen logs the guest in after a short delay: nothing at 0.4
	// seconds, the request by 0.6. The 46 characters compared reach to the sixth letter of
	// guest17.
	Step(0.2f);
	CHECK(Sent().substr(0, 46) == "501: 0E 00 67 00 75 00 65 00 73 00 74 00 31 00");
	// The player leaves the start screen before the answer arrives, and the answer must not set
	// off a second automatic login.
	Console()->SetCurrentLayer(LoginMainLayer::kInput);
	Reply(501, LoginInfo());
	Step(1);
	CHECK(Sent() == ""); // once is enough
}

TEST_CASE_FIXTURE(LoginTest, "login: what some editions are told besides") {
	Start();
	AD_CODE = 34;
	Reply(501, LoginInfo{"a&b&&d&e"});
	CHECK(MyAccount().loginExtra == "a");
	// An empty piece between two separators keeps its place, so d stands at index 2 and not at 1.
	CHECK((MyAccount().loginExtraParts[0] == "b" && MyAccount().loginExtraParts[1] == "" && MyAccount().loginExtraParts[2] == "d"));
	CHECK((MyAccount().IsBindPhone == 1 && MyAccount().PhoneNum == "555"));

	// An account that is to be deleted, and one that was.
	AD_CODE = 705;
	Console()->SetCurrentLayer(LoginMainLayer::kInput);
	Reply(501, LoginInfo{"", true, 1600000000, 0});
	CHECK_FALSE(Shows("Server1"));
	Step();
	Shot("login_deletion");
	// A deletion time holds the player back with a question, and this button lets him on to the
	// servers. With the deletion state set instead, the button pressed below ends the game.
	Tap(Console(), 101);
	CHECK(Shows("Server1"));
	Reply(501, LoginInfo{"", true, 0, 1});
	Tap(Console(), 102);
	CHECK(director().hasEnded());
}

TEST_CASE_FIXTURE(LoginTest, "login: the back key asks before the game ends, but not on the account's screen") {
	Start();
	Console()->SetCurrentLayer(LoginMainLayer::kStart);
	Step();
	GameScene::Current()->setPosition(0, 100); // as the keyboard leaves it
	director().backKey();
	Step();
	CHECK(GameScene::Current()->position() == Point());
	CHECK(GameScene::Current()->childByTag(8877));
	CHECK_FALSE(director().hasEnded());
	GameScene::Current()->HideExitDialog();
	Console()->SetCurrentLayer(LoginMainLayer::kInput);
	director().backKey();
	Step();
	CHECK(director().hasEnded());
}

TEST_CASE("login: which server is offered") {
	const struct {
		const char* what;
		std::vector<std::pair<int, int>> servers; // number and state
		int last, chosen;
	} kCases[] = {
		{"none", {}, 1, -1},
		{"the last one", {{1, 0}, {2, 2}, {3, 1}}, 1, 1},
		{"the first preferred", {{1, 0}, {2, 2}, {3, 2}, {4, 1}}, 9, 2},
		{"the newest open one", {{1, 1}, {3, 1}, {2, 1}, {9, 0}}, 0, 3},
		{"the newest", {{1, 0}, {9, 0}, {2, 0}}, 0, 9},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.what);
		std::vector<ServerInfo> servers;
		for (auto [number, state] : one.servers) {
			ServerInfo& server = servers.emplace_back();
			// Number and id are made equal, so the result doesn't depend on which of them is
			// compared with the last server.
			server.serverNum = server.serverId = number;
			server.state = state;
		}
		// The last server wins even in state 0; then comes the first in state 2, then the highest
		// number in state 1, then the highest number at all. With 1, 3 and 2 in state 1 and 9 in
		// state 0, the choice is 3. An empty list gives a server with the number -1.
		CHECK(ChooseServer(servers, one.last).serverNum == one.chosen);
	}
}
