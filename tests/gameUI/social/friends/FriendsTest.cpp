/*
 * Tests the social window with its friends, contacts, talks, mails and blacklist, and the
 * announcements. Many tests send the friend list (42) and private lines (26) themselves and look
 * at the rows, the requests and the marks for unread lines that follow. The others let the sample
 * server answer, with a second player where two are needed. Both lists of the friends' page live
 * in one window, and the talk on the right depends on who is chosen on the left.
 */
#include "boot/login/LoginNotifyLayer.h"
#include "control/kit/Marks.h"
#include "control/lists/ObjGridScrollView.h"
#include "data/records/Activity.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/social/friends/Contact.h"
#include "gameUI/social/friends/EmailPage.h"
#include "gameUI/social/friends/FriendChatPage.h"
#include "gameUI/social/friends/SerchPlayerPage.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "gameUI/social/friends/SocialSystemPage.h"
#include "sample/server/main/News.h"
#include "tests/gameUI/social/Social.h"

using namespace engine;

namespace {

// A scene of 0 means that the friend isn't there. A team or guild of 0 means that he has none.
Body Friend(int id, const std::string& name, int scene, int team = 0, int guild = 0) {
	return Body().UInt(id).Text(name).Byte(30).Byte(1).Byte(0).UInt(900).Word(scene).Word(0).UInt(team).UInt(guild).UInt(10);
}

struct FriendsTest : SocialTest {
	FriendChatPage* Open(int page) {
		Begin();
		OpenWindow<SocialMainLayer>()->SelPageByIndex(page);
		return TheOnly<FriendChatPage>();
	}
	// The page holds two scroll views: the first is the list of people, the second the talk.
	static ObjScrollView* Rows() { return All<ObjScrollView>(TheOnly<FriendChatPage>()).at(0); }
	static ObjScrollView* Talk() { return All<ObjScrollView>(TheOnly<FriendChatPage>()).at(1); }
	static bool MenuHasDot() { return FindWindow<GameMenu>()->FindButton(MenuButton::kSocial)->childByTag(kMarkTag); }
};

}

TEST_CASE_FIXTURE(FriendsTest, "social window: without new mails it turns to the contacts; closed tabs stay closed") {
	Game();
	MyHero().level = 24;
	FindWindow<GameMenu>()->Tap(MenuButton::kSocial);
	SocialMainLayer* window = FindWindow<SocialMainLayer>();
	REQUIRE(window);
	CHECK(Sent(128).find("128: 02 00") != std::string::npos);
	CHECK(!Says(window, Str(23827)));
	// Zero mails: the window, which had waited for this answer, turns to the contacts.
	Reply(128, Body().Byte(2).Byte(0));
	CHECK(window->GetSelectedPage() == SocialMainLayer::kContactsPage);

	window->RadioCallBack(1);
	MyHero().level = 60;
	// With this flag the friends' tab and the master's page are closed, each with its own tip, and
	// the window stays where it is.
	MyAccount().multiServerFlag = 1;
	Step(3);
	window->RadioCallBack(0);
	CHECK(Tipped(20831));
	CHECK(window->GetSelectedPage() == SocialMainLayer::kContactsPage);
	window->RadioCallBack(4);
	// He has chosen the mails himself this time, so the same empty answer must not turn the page.
	Reply(128, Body().Byte(2).Byte(0));
	CHECK(window->GetSelectedPage() == SocialMainLayer::kMailPage);

	const Body showMaster = Body().Byte(14);
	Reply(109, showMaster);
	CHECK(Tipped(20830));
	MyAccount().multiServerFlag = 0;
	Reply(109, showMaster);
	CHECK(window->GetSelectedPage() == SocialMainLayer::kMasterPage);
	window->SetIsFightMode(true); // over a battle there are only the contacts, whoever asks for more
	Reply(109, showMaster);
	window->SelPageByIndex(SocialMainLayer::kMailPage);
	CHECK(window->GetSelectedPage() == SocialMainLayer::kContactsPage);
}

TEST_CASE_FIXTURE(FriendsTest, "social window: the menu's button isn't lost under the chat strip") {
	PlayVeteran();
	// A real tap at the button's place, unlike the call in the test before: a window lying above
	// it would catch the touch.
	Tap(FindWindow<GameMenu>()->FindButton(MenuButton::kSocial));
	Settle();
	REQUIRE(FindWindow<SocialMainLayer>());
	CHECK(FindWindow<SocialMainLayer>()->GetSelectedPage() == SocialMainLayer::kMailPage); // he has new ones
}

TEST_CASE_FIXTURE(FriendsTest, "friends: the chosen one stays chosen while the list is sorted, and only his lines count as read") {
	Play();
	FriendChatPage* page = Open(SocialMainLayer::kFriendsPage);
	Settle();
	// Takes away the friends the sample server has sent, so that the rows are those of the next
	// answer.
	Social().m_friendData.clear();
	const int me = MyHero().id;
	Reply(42, Body().Byte(2).Add(Friend(7, "Ann", 2)).Add(Friend(8, "Bo", 1)));
	Type(page, "Hi");
	Tap(page, FriendChatPage::kSend);
	CHECK(Tipped(13402));
	TapRow(Rows(), 0);
	// Bo's scene changes from 1 to 9, which moves him above Ann in scene 2. The choice has to
	// follow Ann and not the row, so the line still goes to 7.
	Reply(42, Body().Byte(1).Add(Friend(8, "Bo", 9)));
	REQUIRE(Social().m_friendData[0].name == "Bo");
	Tap(page, FriendChatPage::kSend);
	CHECK(Sent(26) == Spelled(26, Body().Byte(7).Text("Hi").Byte(1).UInt(7)));

	Reply(26, PrivateLine(me, "Me", 7, "Hi"));
	Reply(26, PrivateLine(7, "Ann", me, "Hello"));
	CHECK(Talk()->GetCellNum() == 2);
	// Her talk is open, so her line counts as read at once.
	CHECK(Social().IsUnReadMsg() == 0);
	CHECK(!MenuHasDot());
	const PcChatMsg& line = Social().m_friendData[1].GetmsgList().back();
	// These are the fixed values of PrivateLine(), all different, so a mixed-up field would be
	// noticed.
	CHECK(std::vector{line.sendVip, line.sendProf, line.sendSex, line.sendLv, line.sendTeamId, line.sendFactionId, int(line.time)} == std::vector{3, 2, 1, 44, 5, 6, 1600000000});

	Reply(26, PrivateLine(8, "Bo", me, "Psst"));
	// Bo's line must not enter Ann's talk. It leaves a mark on his row and on the menu until his
	// talk is opened.
	CHECK(Talk()->GetCellNum() == 2);
	CHECK(MenuHasDot());
	CHECK(Rows()->getCellByIndex(0)->childByTag(kMarkTag));
	TapRow(Rows(), 0);
	CHECK(Shows(Talk(), "Psst"));
	CHECK(Talk()->GetCellNum() == 1);
	CHECK(!MenuHasDot());

	Press(Rows()->getCellByIndex(0)->toWindow({120, -20}));
	Reply(42, Body().Byte(1).Add(Friend(7, "Ann", 10))); // she comes to lie under the finger
	// The finger went down on Bo and comes up over Ann's row. Bo must stay chosen.
	Release();
	CHECK(Shows(Talk(), "Psst"));
}

TEST_CASE_FIXTURE(FriendsTest, "friends: of a long talk only the lines that come into sight are built, and those in sight don't jump") {
	Open(SocialMainLayer::kFriendsPage);
	Reply(42, Body().Byte(1).Add(Friend(7, "Ann", 2)));
	for (int i = 0; i < 300; ++i) {
		PcChatMsg line;
		line.sendId = i % 2 ? 7 : MyHero().id;
		line.msg = "line " + std::to_string(i);
		// Every third line is long, so the rows differ in height and an estimate for unbuilt ones
		// will be wrong.
		if (i % 3 == 0) line.msg += " is a long one, which takes a good deal more room than there is beside a head, as stories of the road do";
		if (i != 150) Social().AddPcChatMsg(7, 0, line);
	}
	TapRow(Rows(), 0);
	const auto built = [] {
		int count = 0;
		// A delayed row has its place in the list but isn't built yet.
		for (int row = 0; row < Talk()->GetCellNum(); ++row) count += !Talk()->getCellByIndex(row)->IsDelay();
		return count;
	};
	CHECK(Talk()->GetCellNum() == 299);
	CHECK(built() < 10);
	CHECK(Shows(Talk(), "line 299"));
	Shot("long_talk");

	const Point middle = Talk()->toWindow({100, -200});
	for (int drag = 0; drag < 20; ++drag) {
		const int last = Talk()->GetCellNum() - 1;
		// Walks up from the newest row to the first one that starts at or above the middle, and
		// follows its place through the drag.
		int seen = last;
		while (Talk()->getCellByIndex(seen)->toWindow({}).y < middle.y) --seen;
		const float before = Talk()->getCellByIndex(seen)->toWindow({}).y;
		Press(middle);
		const float way = drag % 2 ? 60 : 190; // the longer one brings several rows at once
		Drag(middle - Point{0, way});
		Release();
		// Rows above are built during the drag and may change their height. The row in sight still
		// has to move exactly as far as the finger.
		CHECK(Talk()->getCellByIndex(seen)->toWindow({}).y == doctest::Approx(before - way));
		for (int row = 0; row < last; ++row) {
			const ObjScrollCell* cell = Talk()->getCellByIndex(row);
			// Each row must begin where the one above it ends, without a gap or an overlap, built
			// or not.
			REQUIRE(Talk()->getCellByIndex(row + 1)->position().y == doctest::Approx(cell->position().y - cell->getSize().height));
		}
	}
	CHECK(built() < 35);
	Shot("long_talk_above");
	Reply(26, PrivateLine(7, "Ann", MyHero().id, "The newest"));
	// After 20 drags upwards the new line brings the view back to the end, without building all
	// that lies between.
	CHECK(Shows(Talk(), "The newest"));
	CHECK(built() < 40);
}

TEST_CASE_FIXTURE(FriendsTest, "friends: a player's menu, for the first of the list too") {
	Open(SocialMainLayer::kFriendsPage);
	Reply(42, Body().Byte(2).Add(Friend(7, "Ann", 2, 9, 4)).Add(Friend(8, "Bo", 1)));
	// Rows 0 and 1 are Ann, with team 9 and guild 4, and Bo with neither. The same option 1
	// therefore sends 02 for her and 05 for him, and option 2 names her guild. Option 4 comes
	// last, as it removes Ann and asks for the list anew.
	const struct {
		int row, option;
		const char* sent;
	} kCases[] = {
		{0, 0, "201: 07 00 00 00 00 00"},
		{0, 1, "29: 02 07 00 00 00"},
		{1, 1, "29: 05 08 00 00 00"},
		{0, 2, "54: 03 04 00 00 00"},
		{0, 4, "44: 07 00 00 00; 42:"},
	};
	for (const auto& one : kCases) {
		TapInRow(Rows(), one.row);
		// Drops what opening the menu may have sent, so that the check sees the option's requests
		// alone.
		Sent();
		Choose(one.option);
		CHECK(Sent() == one.sent);
	}
	REQUIRE(Rows()->GetCellNum() == 1);
	TapInRow(Rows(), 0);
	Choose(5);
	CHECK(All<EditBox>(TheOnly<EmailPage>()).at(0)->text() == "Bo");
}

TEST_CASE_FIXTURE(FriendsTest, "friends: two players find each other, talk, and one blocks the other") {
	sample::Hero& hero = Play();
	sample::Hero& other = Link().Join("Meili");
	Tap(Open(SocialMainLayer::kFriendsPage), FriendChatPage::kSearch);
	SerchPlayerPage* search = FindWindow<SerchPlayerPage>();
	Type(search, "Mei");
	Tap(search, SerchPlayerPage::kFind);
	Settle();
	Tap(TheOnly<MenuItem>(TheOnly<ObjGridScrollView>(search)));
	Settle();
	Tap(search, SerchPlayerPage::kClose);
	// The sample's own friend and Meili, who was found by a part of her name.
	REQUIRE(Rows()->GetCellNum() == 2);

	TapRow(Rows(), 1);
	Type(TheOnly<FriendChatPage>(), "Hello");
	Tap(TheOnly<FriendChatPage>(), FriendChatPage::kSend);
	Link().Ask(other, 26, Body().Byte(7).Text("Hello you").Byte(1).UInt(hero.id));
	Settle();
	// She hears his line and the echo of her own.
	CHECK(Link().Heard(other, 26).size() == 2);
	CHECK(Talk()->GetCellNum() == 2);

	// The block is asked for directly at the server, not through the menu. The button in the
	// blacklist then takes it back with request 123.
	Link().Ask(hero, 122, Body().UInt(other.id));
	Tap(TheOnly<FriendChatPage>(), FriendChatPage::kBlackList);
	Settle();
	Sent();
	Tap(TheOnly<MenuItem>(TheOnly<ObjGridScrollView>()));
	CHECK(Sent(123) == Spelled(123, Body().UInt(other.id)));
	CHECK(TheOnly<ObjGridScrollView>()->GetCellNum() == 0);
}

TEST_CASE_FIXTURE(FriendsTest, "friends: the contacts tell who is there, friend or not") {
	Open(SocialMainLayer::kContactsPage);
	const int me = MyHero().id;
	MyHero().mid = 1;
	Reply(42, Body().Byte(2).Add(Friend(7, "Ann", 2)).Add(Friend(8, "Bo", 1)));
	for (int sender : {7, 8, 9}) Reply(26, PrivateLine(sender, "P" + std::to_string(sender), me, "Hello"));
	// Ann leaves after she has written; her contact has to follow. Player 9 is no friend, yet his
	// line alone makes him a contact who is there.
	Reply(42, Body().Byte(1).Add(Friend(7, "Ann", 0)));
	const auto seen = [](const std::string& name) {
		for (int row = 0; row < Rows()->GetCellNum(); ++row)
			if (Says(Rows()->getCellByIndex(row), name)) return std::pair(Says(Rows()->getCellByIndex(row), Str(26479)), Says(Rows()->getCellByIndex(row), Str(26480)));
		// Two false values mean that the name wasn't found, so a missing row fails every check
		// below.
		return std::pair(false, false);
	};
	CHECK(seen("Ann") == std::pair(false, true));
	CHECK(seen("Bo") == std::pair(true, false));
	CHECK(seen("P9") == std::pair(true, false));
}

TEST_CASE_FIXTURE(FriendsTest, "friends: the answer to a search stays out of the blacklist") {
	Tap(Open(SocialMainLayer::kFriendsPage), FriendChatPage::kSearch);
	const Body blocked = Body().Byte(1).UInt(20).Text("Ann").Byte(30).Byte(2).Byte(1).UInt(5000).Word(5).Word(3);
	const Body found = Body().Byte(2).Byte(1).Byte(1).UInt(21).Byte(2).Byte(1).Byte(30).UInt(900).Text("Bo");
	SerchPlayerPage* page = FindWindow<SerchPlayerPage>();
	// Both answers arrive in both views. Each view shows its own, and the blocked player is stored
	// once although he is told twice.
	for (int view : {SerchPlayerPage::kSearch, SerchPlayerPage::kBlackList}) {
		page->SetSerchType(view);
		Reply(121, blocked);
		Reply(248, found);
		const bool isSearch = view == SerchPlayerPage::kSearch;
		CHECK(Says(page, "Bo") == isSearch);
		CHECK(Says(page, "Ann") == !isSearch);
		CHECK(Social().m_blackList.size() == 1);
	}
}

TEST_CASE_FIXTURE(FriendsTest, "friends: a stranger becomes a contact; the service leads to its page, and that to a mail") {
	Play();
	PcChatMsg stranger;
	stranger.sendId = 503;
	stranger.sendName = "Plum";
	ChatWith(stranger);
	Type(TheOnly<FriendChatPage>(), "Hello");
	Tap(TheOnly<FriendChatPage>(), FriendChatPage::kSend);
	Step(2);
	// His own line and the stranger's answer.
	CHECK(Talk()->GetCellNum() == 2);

	// Row 0 is the service and no person: it closes the social window and opens a page with four
	// entries.
	TapRow(Rows(), 0);
	CHECK(!FindWindow<SocialMainLayer>());
	CHECK(TheOnly<ObjGridScrollView>()->GetCellNum() == 4);
	FindWindow<SocialSystemPage>()->OnSelItem(0);
	Settle();
	CHECK(!FindWindow<SocialSystemPage>());
	CHECK(All<EditBox>(TheOnly<EmailPage>()).at(0)->text() == "System");
}

TEST_CASE_FIXTURE(FriendsTest, "announcements: they are kept, and shown unless a question is open") {
	Game();
	const Body body = Body().Byte(1).Text("News").Text("The lake is open.").Byte(3).Byte(0);
	// An open question holds the announcement back, but the store has it already. It is shown when
	// it comes again after the question is gone.
	Ask("Really?", {});
	Reply(88, body);
	CHECK(!FindWindow<LoginNotifyLayer>());
	CHECK(DataMgr::GetInstance()->GetCommonAnnounceInfo().at(0).id == 3);
	RemoveWindow<DialogOKCancel>();
	Reply(88, body);
	CHECK(Shows(FindWindow<LoginNotifyLayer>(), "News"));
}

TEST_CASE_FIXTURE(FriendsTest, "announcements: they greet at the login, and the system's page shows them again") {
	// Posted before the hero enters, so that it comes with his login.
	Play([](sample::Hero& hero) { hero.server->State<sample::NoticeBoard>().isPosted = true; });
	Shot("announcements");
	CHECK(Shows(FindWindow<LoginNotifyLayer>(), "Welcome"));
	RemoveWindow<LoginNotifyLayer>();
	OpenWindow<SocialSystemPage>()->OnSelItem(2);
	CHECK(Shows(FindWindow<LoginNotifyLayer>(), "Welcome"));
}
