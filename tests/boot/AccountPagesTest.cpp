/*
 * Drives the account pages, the notices and the loading screen through simulated taps, typing and
 * server replies, and checks tips, outgoing messages and which pages remain. Replies are fed in by
 * hand, so a page turns only when the test answers. Sent() hands over what has gone out since the
 * last call, so the order of the checks counts. Steps let time pass, for tips to make way and for
 * the countdown to run.
 */
#include "boot/ResourceLoadLayer.h"
#include "boot/login/LoginNotifyLayer.h"
#include "boot/login/LoginSelectServerLayer.h"
#include "data/stores/CHero.h"
#include "engine/NineSlice.h"
#include "engine/platform/Clock.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/boot/Login.h"

using namespace engine;

namespace {

struct PageTest : LoginTest {
	Node* Page() { return Screen()->childByTag(360); } // of the recovery
	// The line is the edit box's index within the parent. REQUIRE ends the test there if it is
	// missing, before a null box is typed into.
	void TypeInto(Node* parent, int line, const std::string& text) {
		auto* box = finger::find<EditBox>(parent, line);
		REQUIRE(box);
		finger::type(box, text);
	}
	// As if the account server knew the account.
	void AnswerAccount(int bindKind, const std::string& phone) { Reply(512, Body().Byte(1).Text("player").Byte(1).UInt(9).Byte(bindKind).Text(phone)); }
};

}

TEST_CASE_FIXTURE(PageTest, "recovery: account, code, new password") {
	director().setFrameSize({1136, 640});
	Start();
	Tap(Screen(), 105);
	REQUIRE(Page());
	Step();
	Shot("recovery_account");
	Tap(Page(), 103);
	CHECK(Shows(16407));
	Step(3); // one tip after the other
	// One letter short of the name accepted below: the page answers with a tip and sends nothing.
	TypeInto(Page(), 0, "playe");
	Tap(Page(), 103);
	CHECK(Shows(28224));
	CHECK(Sent() == "");
	TypeInto(Page(), 0, "player");
	Tap(Page(), 103);
	// After the step comes the text's length in bytes, two for each character: 6 letters make 12,
	// or 0C.
	CHECK(Sent() == "512: 01 0C 00 70 00 6C 00 61 00 79 00 65 00 72 00");

	Step(3);
	AnswerAccount(1, "555");
	Node* phone = Page()->childAt(0)->childByTag(200);
	REQUIRE(phone);
	Step();
	Shot("recovery_code");
	CHECK(Shows("555"));
	Tap(Page(), 103);
	CHECK(Shows(28205));
	Tap(phone, 201);
	// The 9 is the account's number from AnswerAccount(); the later messages carry it too.
	CHECK(Sent() == "510: 00 00 09 00 00 00");
	Reply(510, Body().Text("").UInt(9).Byte(1));
	Step(20);
	// 20 of the 60 seconds are gone, so 40 are left.
	CHECK(Shows("40"));
	Shot("recovery_waits");
	AnswerAccount(1, "555"); // a new page goes on counting
	Step();
	CHECK(Shows("40"));
	// The reply has built a new page, so the old pointer must not be used again.
	phone = Page()->childAt(0)->childByTag(200);
	// While the countdown runs, a tap at this point of the page must ask for no second code.
	Tap(phone->toWindow({362, 130}));
	CHECK(Sent() == "");
	// Outlasts the remaining 40, after which the button works again.
	Step(41);
	Tap(phone, 201);
	CHECK(Sent() == "510: 00 00 09 00 00 00");
	TypeInto(phone, 0, "12");
	Tap(Page(), 103);
	CHECK(Sent() == "512: 02 01 09 00 00 00 04 00 31 00 32 00");

	// The closing "p" must come back in the last message, ahead of the two passwords.
	Reply(512, Body().Byte(2).Byte(1).UInt(9).Text("").Byte(1).Text("p"));
	Step();
	TypeInto(Page(), 0, "secret1");
	Tap(Page(), 103);
	// Only the first line is filled. The next round fills both differently, which gives another
	// tip and empties the first box.
	CHECK(Shows(28232));
	Step(3);
	TypeInto(Page(), 1, "secret2");
	Shot("recovery_password");
	Tap(Page(), 103);
	CHECK(Shows(28233));
	CHECK(finger::find<EditBox>(Page(), 0)->text() == "");
	CHECK(Sent() == "");
	// Two equal entries are enough here; this page lets even two letters through.
	TypeInto(Page(), 0, "ab");
	TypeInto(Page(), 1, "ab");
	Tap(Page(), 103);
	CHECK(Sent() == "512: 03 09 00 00 00 01 02 00 70 00 04 00 61 00 62 00 04 00 61 00 62 00");
	Reply(512, Body().Byte(3).UInt(9).Byte(1).Text("").Text("").Text("").Byte(1));
	CHECK_FALSE(Page());
}

TEST_CASE_FIXTURE(PageTest, "recovery: by the real name, or not at all") {
	Start();
	Tap(Screen(), 105);
	// An account without a phone gets the page for the name, under tag 300 instead of 200. Kind 0
	// below offers neither, and the same button then just closes the page.
	AnswerAccount(1, "");
	Step();
	Shot("recovery_name");
	TypeInto(Page()->childAt(0)->childByTag(300), 0, "Li");
	Tap(Page(), 103);
	CHECK(Sent() == "512: 02 02 09 00 00 00 04 00 4C 00 69 00");
	AnswerAccount(0, "");
	Step();
	Shot("recovery_nothing");
	Tap(Page(), 103);
	CHECK_FALSE(Page());
}

TEST_CASE_FIXTURE(PageTest, "password: a new one for an account with a phone") {
	Start();
	Reply(501, LoginInfo());
	Console()->SetCurrentLayer(LoginMainLayer::kServers);
	Console()->getLoginSelectServerLayer()->showModifyPasswordLayer("555");
	Node* page = Screen()->childByTag(1001);
	REQUIRE(page);
	Step();
	Shot("password_change");
	CHECK(Shows("Your phone: 555"));
	const struct {
		const char *typed, *sent;
		// A tip of 0 stands for none: only the message is checked then.
		int tip;
	} kCases[] = {
		{"abcd1", "", 27778},
		{"abcd1!", "", 27779},
		{"abcde1", "504: 01 0C 00 61 00 62 00 63 00 64 00 65 00 31 00", 0},
	};
	// Throws away what the login has sent, so that the first case can expect silence.
	Sent();
	for (const auto& one : kCases) {
		TypeInto(page, 0, one.typed);
		Tap(page, 107);
		CHECK(Sent() == one.sent);
		if (one.tip) CHECK(Shows(one.tip));
		Step(3);
	}
	TypeInto(page, 0, "abcdefghijklmnop");
	Tap(page, 107);
	// 16 letters were typed and 13 kept; at two bytes each that makes 26, or 1A.
	CHECK(Sent().substr(0, 13) == "504: 01 1A 00"); // 13 characters, as many as the login screen takes
	// The second byte decides: with 0 the page stays for another try, with 1 it closes.
	Reply(504, Body().Byte(1).Byte(0).Text("no"));
	CHECK(Screen()->childByTag(1001));
	Reply(504, Body().Byte(1).Byte(1).Text("yes"));
	CHECK_FALSE(Screen()->childByTag(1001));
}

TEST_CASE_FIXTURE(PageTest, "notice: over the login screen") {
	Start();
	std::string news = "Welcome!";
	for (int line = 1; line < 30; ++line) news += "|Line " + std::to_string(line) + " of the news";
	Reply(505, Body().Text(news));
	auto* notice = finger::find<LoginNotifyLayer>(Console());
	REQUIRE(notice);
	Step();
	Shot("notice_login");
	CHECK(Shows("Line 1 of the news"));
	Tap(notice, 101);
	CHECK_FALSE(finger::find<LoginNotifyLayer>(Console()));
}

TEST_CASE_FIXTURE(PageTest, "notice: a board of entries") {
	GameLayer* game = Game();
	LoginNotifyLayer* board = LoginNotifyLayer::create();
	game->addChild(board, 100, 101);
	// An empty board must work too, and filling it again must replace the list.
	board->SetGameAnnounceText({}, 22);
	CHECK(finger::find<ObjScrollView>(board, 0)->GetCellNum() == 0);
	board->SetGameAnnounceText({{0, 0, "Festival", "Come to the [c3]festival[/c]!"}, {7, 1, "Help", ""}, {0, 0, "Prices", "Half price today"}}, 22);
	Step();
	Shot("notice_board");
	// The titles lie above the texts.
	auto* titles = finger::find<ObjScrollView>(board, 1);
	// Both lists are of the same type, so the one with a cell for each of the three entries is
	// taken for the titles.
	if (titles->GetCellNum() != 3) titles = finger::find<ObjScrollView>(board, 0);
	REQUIRE(titles->GetCellNum() == 3);
	CHECK(Shows("festival"));
	Tap(titles->getCellByIndex(1)->toWindow({100, -40}));
	// The entry for help has no text of its own, so the text shown before must remain.
	CHECK(Shows("festival")); // that one opens the help
	Tap(titles->getCellByIndex(2)->toWindow({100, -40}));
	CHECK(Shows("Half price today"));
	Tap(board, 201);
	CHECK_FALSE(game->childByTag(101));
}

TEST_CASE_FIXTURE(PageTest, "loading screen: a map's pictures, and a progress that never falls") {
	Start();
	MyHero().level = 21;
	GameScene::Current()->ShowLoadingLayer();
	ResourceLoadLayer* screen = GameScene::Current()->GetLoadingLayer();
	REQUIRE(screen);
	// The pairs build on one another: 30 comes after 50 and must leave 50 standing, while -5 is
	// raised to 0.
	for (const auto& [set, shown] : {std::pair{-5, 0}, {50, 50}, {30, 50}, {61, 61}}) {
		screen->setProgress(set);
		CHECK(screen->GetProgress() == shown);
	}
	CHECK(Shows("61%"));
	screen->ResByid(1);
	int pictures = 0;
	// Goes by the flag's behaviour and not its name: it turns true once the last picture is
	// loaded.
	for (; !screen->isLoadingRes(); ++pictures) screen->LoadResoruce();
	const Size map = DataConsts::GetInstance()->GetMapSizeById(1);
	// Rounds up in whole numbers: a side of 1200 gives (1200 + 511) / 512 = 3 slices.
	CHECK(pictures == (int(map.width) + 511) / 512 * ((int(map.height) + 511) / 512));
	// Each picture adds one: 12 of them would lead from 61 to 73, and 100 is the limit.
	CHECK(screen->GetProgress() == std::min(61 + pictures, 100));
	Step(6);
	Shot("loading");
	screen->setProgress(120);
	CHECK(screen->GetProgress() == 100);
	GameScene::Current()->RemoveLoadingLayer();
}
