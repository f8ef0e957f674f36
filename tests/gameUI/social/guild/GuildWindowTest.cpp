/*
 * Checks the guild's rules, windows and store. In nearly all tests the fixture plays the server:
 * Join and OpenAsLeader put the player into a guild, Reply delivers a message, and Sent returns as
 * hex what the client has sent since it was last called. Most of the traffic is message 54, whose
 * first byte names the action, while message 80 carries the player's own guild. Numbers go out
 * with the lowest byte first, so id 25 appears as 19 00 00 00. The last test plays against the
 * sample's server instead.
 */
#include "control/dialogs/NoteDialog1.h"
#include "control/kit/PlayerRow.h"
#include "data/stores/CAccount.h"
#include "desktop/Finger.h"
#include "gameUI/hero/others/HeroInteractDialog.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/guild/BangPaiAdjustPostLayer.h"
#include "gameUI/social/guild/BangPaiApplyToJoinLayer.h"
#include "gameUI/social/guild/BangPaiBattlePage.h"
#include "gameUI/social/guild/BangPaiCreateLayer.h"
#include "gameUI/social/guild/BangPaiInfoPage.h"
#include "gameUI/social/guild/BangPaiListPage.h"
#include "gameUI/social/guild/BangPaiManorPage.h"
#include "gameUI/social/guild/CTextInputDialog.h"
#include "gameUI/social/guild/GuildRules.h"
#include "gameUI/social/guild/NearPlayerListLayer.h"
#include "tests/gameUI/social/guild/Guild.h"
#include "tests/support/Script.h"

using namespace engine;

namespace {

// The id is written twice, as a word and then as four bytes. A guild with 0 members is stored but
// not listed.
Body Listed(int id, const std::string& name, int members = 5) {
	return Body().Word(id).UInt(id).Text(name).Byte(3).Text("Boss").Word(members).Word(30).Word(9).Text("Notice of " + name).Byte(0);
}
Body Member(int id, const char* name, int post) { return Body().UInt(id).Text(name).Byte(40).Byte(post).Byte(1).UInt(77).UInt(0); }
Body Applicant(int id, const char* name) { return Body().UInt(id).Text(name).Byte(30).UInt(5000).Byte(2).Byte(1); }

// The test plays the server. The player has the id 1.
struct GuildTest : HeroTest {
	// The id is set after Game(), which brings the hero into being. It has to match the member
	// "Me" in OpenAsLeader, or the page wouldn't know the player's own row.
	GuildTest() {
		Game();
		MyHero().id = 1;
	}
	// Puts the player into guild 7 with the given post: 1 is the leader, 2 the deputy, 4 a plain
	// member.
	void Join(int post) { Reply(80, Body().Byte(1).UInt(7).Text("Ours").Byte(2).Word(3).Word(30).Text("Hello").UInt(1).UInt(100).Byte(post).UInt(9).Byte(0)); }
	template <class Page> Page* Open(int page) {
		window = OpenWindow<BangPaiLayer>();
		window->LoadLayerByIndex(page);
		// Opening a page may send requests. They are dropped here, so that a test sees only what
		// its own steps cause.
		Sent();
		return window->OpenPage<Page>();
	}
	BangPaiInfoPage* OpenAsLeader() {
		Join(1);
		BangPaiInfoPage* page = Open<BangPaiInfoPage>(1);
		// The player stands second in this message but is pinned to row 0 on the page, so row 1 is
		// Ann and row 2 is Bob.
		Reply(54, Body().Byte(10).Byte(3).Add(Member(2, "Ann", 3)).Add(Member(1, "Me", 1)).Add(Member(3, "Bob", 4)));
		return page;
	}
	void TapRow(int row) { Tap({300, 436.f - 50.f * float(row)}); } // the pinned one counts
	// Ends the typing as a player does, which setText alone leaves out.
	void Type(EditBox* box, const std::string& text) {
		box->open();
		textInput().replace(text);
		textInput().done();
	}

	// Set by Open and null before it. It isn't to be used once the window has been closed.
	BangPaiLayer* window = nullptr;
};

}

TEST_CASE("guild: a member's options by post") {
	using Option = MemberOption;
	const struct {
		int own, member;
		bool isMultiServer;
		std::vector<Option> beyondTheFive;
	} cases[] = {
		{1, 2, false, {Option::kChangePost, Option::kExpel, Option::kHandOver}},
		{1, 4, true, {Option::kHandOver}},
		{2, 3, false, {Option::kChangePost, Option::kExpel}},
		{2, 2, false, {}},
		{2, 1, false, {}},
		{3, 4, false, {}},
	};
	for (const auto& one : cases) {
		const std::vector<Option> options = MemberOptions(one.own, one.member, one.isMultiServer);
		// The first five options are common to all members, so only what follows them is compared.
		// A deputy may act on post 3 but not on his equal or the leader, and post 3 has no extra
		// options even over post 4. On a multi server the leader keeps just the handing over.
		CHECK(std::vector<Option>(options.begin() + 5, options.end()) == one.beyondTheFive);
	}
}

TEST_CASE_FIXTURE(GuildTest, "guild: times, tenths, and who is near enough to be invited") {
	for (const auto& [seconds, text] : {std::pair{0, "online"}, {59, "0 min ago"}, {3600, "1 h ago"}, {86400, "1 d ago"}}) CHECK(LastOnlineText(seconds) == text);
	// The bar goes in tenths, and any started tenth counts: 1 of 100 gives 0.1 and 50 gives 0.6.
	// At 100 it stops at 1. A need of 0 gives 0 instead of a division by zero.
	for (const auto& [exp, ratio] : {std::pair{0, 0.f}, {1, 0.1f}, {50, 0.6f}, {100, 1.f}}) CHECK(GuildExpRatio(exp, 100) == doctest::Approx(ratio));
	CHECK(GuildExpRatio(5, 0) == 0);

	std::vector<HeroData> players(14);
	for (size_t i = 0; i < players.size(); ++i) players[i].id = int(i);
	// Player 0 has a guild and player 1 stands at 800, just too far away, whereas 799.9 is near
	// enough. Twelve of the 14 remain and are cut to ten, beginning with id 2.
	players[0].FactionId = 3;
	players[1].posx = 800;
	players[2].posx = 799.9f;
	const std::vector<ApplayInfo> chosen = PlayersToInvite(players, {});
	REQUIRE(chosen.size() == 10);
	CHECK(chosen.front().id == 2);
}

TEST_CASE_FIXTURE(GuildTest, "guild: tabs that are refused leave the page on show") {
	Open<BangPaiBattlePage>(3);
	window->SelPageByIndex(1);
	CHECK(Tipped(15201));
	CHECK(window->childByTag(504));
	CHECK(window->GetSelectedPage() == 0);
	window->SelPageByIndex(0);
	CHECK(Sent(54) == "54: 02");

	// Now the player has a guild, so it is the multi server flag that refuses tab 2, and the list
	// stays open. Tab 1 still works and asks for the members and for the player's own guild.
	Join(4);
	MyAccount().multiServerFlag = 1;
	window->SelPageByIndex(2);
	CHECK(Tipped(26524));
	CHECK(window->OpenPage<BangPaiListPage>());
	window->SelPageByIndex(1);
	CHECK(Sent() == "54: 0A; 80: 01");
	// Even a reply of success doesn't change the notice while the flag is set.
	Reply(54, Body().Byte(16).Byte(1).Text("New"));
	CHECK(Tipped(26524));
	CHECK(MyGuild().gongGao == "Hello");
}

TEST_CASE_FIXTURE(GuildTest, "guild: without one, the player applies to the chosen guild") {
	BangPaiListPage* page = Open<BangPaiListPage>(0);
	Tap(page, 101);
	CHECK(Sent(54) == ""); // no list yet
	// The count is a word, since 300 doesn't fit into a byte. All 300 are stored, but the guild
	// without members isn't listed, so the first row is guild 2, and the application goes there as
	// long as nothing else is chosen.
	Body list = Body().Byte(2).Word(300).Add(Listed(1, "Empty", 0));
	for (int id = 2; id <= 300; ++id) list.Add(Listed(id, "G" + std::to_string(id)));
	Reply(54, list);
	CHECK(Guilds().factions.size() == 300);
	CHECK(!Says(page, "Empty"));
	Tap(page, 100);
	CHECK(Sent(54) == "54: 03 02 00 00 00");

	Tap(page, 103);
	CHECK(Tipped(15229));
	Type(TheOnly<EditBox>(page), "G25");
	Tap(page, 103);
	Step(1);
	Tap(page, 100);
	Tap(page, 102);
	CHECK(Sent(54) == "54: 03 19 00 00 00; 54: 1B 19 00 00 00");
	Reply(54, Body().Byte(3).UInt(25).Byte(1));
	// Guild 25 is in cell 23, because the rows begin with id 2.
	CHECK(TheOnly<ObjScrollView>(page)->getCellByIndex(23)->childByTag(BangPaiListPage::kAppliedTag));
	// In this order guild 25 moves to row 275. The application below must still go to it, so the
	// choice has to be remembered by id and not by row.
	Body reversed = Body().Byte(2).Word(299);
	for (int id = 300; id >= 2; --id) reversed.Add(Listed(id, "G" + std::to_string(id)));
	Reply(54, reversed); // as after a new login
	Step(1);
	Shot("guild_chosen");
	Tap(page, 100);
	CHECK(Sent(54) == "54: 03 19 00 00 00");
	Reply(54, Body().Byte(2).Word(2).Add(Listed(30, "G30")).Add(Listed(31, "G31"))); // the chosen one has gone
	Tap(page, 100);
	CHECK(Sent(54) == "");
	CHECK(Tipped(15226));
	// Both guilds left begin with "G", yet nothing is found: the beginning of a name isn't enough.
	Type(TheOnly<EditBox>(page), "G");
	Tap(page, 103);
	CHECK(Tipped(15230));
}

TEST_CASE_FIXTURE(GuildTest, "guild: the own one is pinned, and visited while no other is chosen") {
	Join(4);
	BangPaiListPage* page = Open<BangPaiListPage>(0);
	Reply(54, Body().Byte(2).Word(2).Add(Listed(5, "Other")).Add(Listed(7, "Ours")));
	// The player's own guild 7 is pinned outside the scroll view, which leaves one cell for guild
	// 5.
	CHECK(TheOnly<ObjScrollView>(page)->GetCellNum() == 1);
	// Row 1 is guild 5 and row 0 the pinned one. This order shows that tapping the pinned row
	// takes the choice back from the other.
	for (int row : {1, 0}) {
		TapRow(row);
		Tap(page, 102);
	}
	Tap(page, 100);
	CHECK(Sent(54) == "54: 1B 05 00 00 00; 54: 1B 07 00 00 00");
	CHECK(Tipped(15225));
}

TEST_CASE_FIXTURE(GuildTest, "guild: an option reaches the chosen member, whatever list arrives meanwhile") {
	BangPaiInfoPage* page = OpenAsLeader();
	// Ann moves from the first place after the pinned row to the last, and the list gets shorter.
	// An option that remembered a row would now reach Bob.
	const Body reordered = Body().Byte(10).Byte(2).Add(Member(3, "Bob", 4)).Add(Member(2, "Ann", 3));
	int option = 0;
	std::string expected;
	SUBCASE("expelling") { option = 6, expected = "54: 0B 02 00 00 00"; }
	SUBCASE("handing over") { option = 7, expected = "54: 13 02 00 00 00"; }
	SUBCASE("a post") { option = 5, expected = "54: 14 02 00 00 00 04"; }
	// The first tap only chooses the member, and the second opens the menu. The options' buttons
	// are numbered from 101.
	TapRow(1);
	CHECK(All<HeroInteractDialog>().empty());
	TapRow(1);
	Shot("guild_member_menu");
	Reply(54, reordered);
	Tap(TheOnly<HeroInteractDialog>(), 101 + option);
	// The same list comes once more while the question or the dialog of posts is open, which must
	// not change the member either.
	Reply(54, reordered);
	if (option == 5) {
		Tap(TheOnly<BangPaiAdjustPostLayer>(), 103);
		Tap(TheOnly<BangPaiAdjustPostLayer>(), 104);
	} else {
		Confirm();
	}
	CHECK(Sent(54) == expected);
	CHECK(page->isRunning());
}

TEST_CASE_FIXTURE(GuildTest, "guild: replies change the rows, and the store also while the page isn't shown") {
	BangPaiInfoPage* page = OpenAsLeader();
	bool isShown = true;
	SUBCASE("shown") {}
	SUBCASE("not shown") { isShown = false; }
	// Another tab takes the page's place here, so page is used below only where isShown is true.
	if (!isShown) window->LoadLayerByIndex(0);
	Reply(54, Body().Byte(20).Byte(1).UInt(3).Byte(2));
	Reply(54, Body().Byte(20).Byte(1).UInt(3).Byte(9)); // no such post
	Reply(54, Body().Byte(11).UInt(2).Byte(1));
	// Bob has become deputy, and the unknown post 9 was ignored. With Ann gone two members are
	// left, hence "2/30" on the page.
	CHECK(Guilds().members.back().roleWeiJie == 2);
	if (isShown) CHECK((Says(page, " Deputy") && Says(page, "2/30") && !Says(page, "Ann")));
	Reply(54, Body().Byte(31).Byte(1));
	CHECK(window->childByTag(700)->childByTag(BangPaiLayer::kDotTag));

	// The leader hands over to Bob and becomes a plain member, post 4. That is why the tap at
	// {170, 65} further down sends nothing, and only button 107 does.
	Reply(54, Body().Byte(19).UInt(3).Byte(1).Text("Done"));
	Reply(54, Body().Byte(16).Byte(1).Text("New"));
	Reply(54, Body().Byte(32).Byte(1).Byte(1).Text("Shown"));
	Reply(54, Body().Byte(30).Byte(1));
	CHECK(!window->childByTag(700)->childByTag(BangPaiLayer::kDotTag));
	CHECK(MyGuild().selfRank == 4);
	CHECK(MyGuild().gongGao == "New");
	CHECK(MyHero().showFactionName == 1);
	if (isShown) {
		Tap({170, 65}); // where an officer has the applications
		Tap(page, 107);
		CHECK(Sent(54) == "54: 20 00");
	}

	// Leaving has failed with 0, so there is no tip. With 1 it has worked, and the client asks for
	// its guild again.
	Reply(54, Body().Byte(12).Byte(0));
	CHECK(!Tipped(11606));
	Sent();
	Reply(54, Body().Byte(12).Byte(1));
	CHECK(Tipped(11606));
	CHECK((MyHero().showFactionName == 0 && MyHero().FactionId == 7)); // until the guild's own message says otherwise
	CHECK(Sent(80) == "80: 01");
}

TEST_CASE_FIXTURE(GuildTest, "guild: only the leader loses his post when another becomes it") {
	for (int post : {1, 2, 4}) {
		Join(post);
		Reply(54, Body().Byte(19).UInt(3).Byte(1).Text("Done"));
		CHECK(MyGuild().selfRank == (post == 1 ? 4 : post));
	}
}

TEST_CASE_FIXTURE(GuildTest, "guild: whoever is in it no more finds nothing of it") {
	Body news;
	int id = 54;
	// The two cases differ only in the message that ends the membership. What follows is the same
	// for both.
	SUBCASE("it was dissolved") { id = 80, news = Body().Byte(1).UInt(0); }
	SUBCASE("he was expelled") { news = Body().Byte(11).UInt(MyHero().id).Byte(1); }
	OpenAsLeader();
	Reply(199, Body().Word(14).Byte(1));
	// The button has to be there first, or its absence at the end would prove nothing.
	REQUIRE(FindWindow<GameMenu>()->FindButton(MenuButton::kGuildRaid));
	Reply(id, news);
	CHECK(!FindWindow<BangPaiLayer>());
	CHECK((MyGuild().id == 0 && MyGuild().name.empty() && MyGuild().selfRank == 0 && Guilds().members.empty()));
	CHECK((MyHero().FactionId == 0 && MyHero().FactionName.empty() && MyHero().showFactionName == 0));
	CHECK(!FindWindow<GameMenu>()->FindButton(MenuButton::kGuildRaid));
	CHECK(!FindWindow<ChatMiniShowLayer>()->childByTag(ChatMiniShowLayer::kGuildVoice)->isVisible());
}

TEST_CASE_FIXTURE(GuildTest, "guild: invitations and the manor's summary are read") {
	Reply(54, Body().Byte(26).UInt(7).UInt(8).Text("Ours").Text("Ann").Byte(5).Byte(1).Byte(44));
	REQUIRE(Guilds().invitations.size() == 1);
	const FactionInviteInfo invitation = Guilds().invitations[0];
	CHECK(std::tie(invitation.factionId, invitation.factionName, invitation.roleName, invitation.profession, invitation.level) == std::tuple(7, "Ours", "Ann", 5, 44));
	// A refused answer keeps the invitation, and an accepted one empties the list.
	Reply(54, Body().Byte(7).Byte(0).Text("Full"));
	CHECK(Guilds().invitations.size() == 1);
	Reply(54, Body().Byte(7).Byte(1));
	CHECK(Guilds().invitations.empty());

	BangPaiManorPage* page = Open<BangPaiManorPage>(2);
	// The second byte 2 from the end counts the notes. One of them is empty and gets no row, so
	// the list has a single cell.
	Reply(54, Body().Byte(28).Byte(4).UInt(99).Byte(6).Byte(2).Byte(5).Byte(1).Text("Vine").Word(3).UInt(60).Byte(2).Text("").Text("Note"));
	CHECK((Says(page, "Lv.4") && Says(page, "-3") && Says(page, "Ripe")));
	CHECK(page->childByTag<ObjScrollView>(BangPaiManorPage::kNotesTag)->GetCellNum() == 1);
}

TEST_CASE_FIXTURE(GuildTest, "guild: where a reply's text stands, and whether it is shown") {
	const struct {
		int id;
		Body before;
		bool isShown;
	} cases[] = {
		{54, Body().Byte(1).Byte(1), true},
		{54, Body().Byte(3).UInt(7).Byte(0), true},
		{54, Body().Byte(6).Byte(1).Byte(0), true},
		{54, Body().Byte(6).Byte(2).Byte(0), false},
		{54, Body().Byte(20).Byte(2), true},
		{54, Body().Byte(25).Byte(0), true},
		{54, Body().Byte(25).Byte(1), false},
		{54, Body().Byte(27).Byte(1), false},
		{110, Body().Byte(3).UInt(7).Byte(1), true},
		{110, Body().Byte(3).UInt(7).Byte(0).Byte(0), true},
		{110, Body().Byte(19).UInt(7).Byte(2).Byte(0), true},
		{110, Body().Byte(21).UInt(7).Byte(0), true},
		{110, Body().Byte(24).Byte(9).Byte(1), true},
	};
	for (const auto& one : cases) {
		// Names the failing case by its index, as the cases have no names.
		INFO(int(&one - cases));
		// Each body ends just before the text. The text of 15201 is used so that Tipped can look
		// for it by number. The cases that show nothing follow others that do, so Tipped must not
		// report an old tip again.
		Reply(one.id, Body(one.before).Text(Str(15201)));
		CHECK(Tipped(15201) == one.isShown);
	}
	// With 1 in the last byte the text is a question and comes up in a dialog, not as a tip.
	Reply(110, Body().Byte(3).UInt(7).Byte(0).Byte(1).Text("Become a VIP?"));
	CHECK(Says(TheOnly<DialogOKCancel>(), "Become a VIP?"));
}

TEST_CASE_FIXTURE(GuildTest, "guild: the battle's table has seven rows at least, and a condition that isn't met is red") {
	BangPaiBattlePage* page = Open<BangPaiBattlePage>(3);
	Body battle = Body().Byte(1);
	// Only the third condition isn't met. The message then ranks a single guild, and the table is
	// filled up to seven rows.
	for (int met : {1, 1, 0, 1, 1}) battle.Byte(met).Text(met ? "Met" : "Unmet");
	Reply(56, battle.Text("").Word(1).UInt(7).Text("Ours").Byte(2).Text("Boss").UInt(50));
	CHECK(TheOnly<ObjScrollView>(page)->GetCellNum() == 7);
	for (const Label* label : All<Label>(page)) CHECK((label->color() == Style::kRed) == (label->text() == "Unmet"));
	Tap(page, 101);
	CHECK(Sent(56) == "56: 06");
}

TEST_CASE_FIXTURE(GuildTest, "guild: an application is answered by its player's id") {
	Tap(OpenAsLeader(), 104);
	CHECK(Sent(54) == "54: 08");
	Reply(54, Body().Byte(8).Byte(3).Add(Applicant(11, "A")).Add(Applicant(12, "B")).Add(Applicant(13, "C")));
	// The row that was answered goes away, so the same place holds player 12 at first and then 13.
	// An answer by row would name the wrong one. The half second keeps the two taps from counting
	// as a double tap.
	for (int turn = 0; turn < 2; ++turn) {
		Tap(TheOnly<MenuItem>(All<PlayerRow>()[1]));
		Step(0.5f);
	}
	CHECK(All<PlayerRow>().size() == 1);
	CHECK(Sent(54) == "54: 09 01 0C 00 00 00; 54: 09 01 0D 00 00 00");
	Reply(54, Body().Byte(31).Byte(1)); // one more, whom "all" would answer too
	CHECK(Sent(54) == "54: 08");
	Reply(54, Body().Byte(8).Byte(2).Add(Applicant(11, "A")).Add(Applicant(14, "D")));
	CHECK(All<PlayerRow>().size() == 2);
	Tap(TheOnly<BangPaiApplyToJoinLayer>(), 102);
	CHECK(Sent(54) == "54: 17 00");
	CHECK(All<PlayerRow>().empty());

	// A double tap lets one in, though the next has nearly the same name.
	Reply(54, Body().Byte(8).Byte(2).Add(Applicant(15, "Plum1")).Add(Applicant(16, "Plum2")));
	// The place is taken once, before the taps. When Plum1 has gone, Plum2 moves under it, and the
	// second tap a tenth of a second later must not let him in.
	const Point accept = finger::middle(TheOnly<MenuItem>(All<PlayerRow>()[0]));
	Step(1);
	for (int tap = 0; tap < 2; ++tap) {
		TapAtOnce(accept);
		Step(0.1f);
	}
	CHECK(Sent(54) == "54: 09 01 0F 00 00 00");
}

TEST_CASE_FIXTURE(GuildTest, "guild: near players are invited one by one or all, and found while they are listed") {
	Tap(OpenAsLeader(), 103);
	auto* dialog = TheOnly<NearPlayerListLayer>();
	std::vector<HeroData> players(9);
	for (int i = 0; i < 9; ++i) players[size_t(i)].id = 20 + i, players[size_t(i)].name = std::string(1, char('A' + i));

	SUBCASE("into the guild") {
		dialog->LoadData(PlayersToInvite(players, {}));
		// Row 1 is player B with the id 21, or 0x15. Having been invited he leaves the list, so a
		// search for him finds nothing.
		Tap(TheOnly<MenuItem>(All<PlayerRow>()[1]));
		CHECK(Sent(54) == "54: 06 01 15 00 00 00");
		Type(TheOnly<EditBox>(dialog), "B");
		Tap(dialog, 102);
		CHECK(Tipped(15231));
		Type(TheOnly<EditBox>(dialog), "F");
		Tap(dialog, 102);
		Step(0.2f);
		// Without B the player F has index 4, and a row is 98 high.
		CHECK(TheOnly<ObjScrollView>(dialog)->Offset() == 4 * 98);
		Tap(dialog, 101);
		// "All" sends a count of 8 and then the ids. After 0x14 comes 0x16, because 0x15 was
		// invited before. A second tap has nobody left to invite and sends nothing.
		CHECK(Sent(54).substr(0, 28) == "54: 06 02 08 14 00 00 00 16 ");
		Tap(dialog, 101);
		CHECK(Sent(54) == "");
	}
	SUBCASE("into the team, where that is allowed") {
		dialog->LoadData(players);
		for (int scene : {51, 1}) {
			MyHero().sid = scene;
			Tap(TheOnly<MenuItem>(All<PlayerRow>()[0]));
			CHECK(Says(dialog, Str(26459)) == (scene == 1));
		}
		CHECK(Sent(29) == "29: 05 14 00 00 00");
	}
}

TEST_CASE_FIXTURE(GuildTest, "guild: what is typed is cut and filtered before it goes out") {
	const auto sent = [](const Body& body) {
		std::string text = "54:";
		// A char may be signed, and a negative one would print as FFFFFFxx without the cast.
		for (char byte : body.Bytes()) text += Format(" %02X", uint8_t(byte));
		return text;
	};
	SUBCASE("a name") {
		// The second cost goes into the window that is already open, which then shows 200.
		for (int cost : {100, 200}) Reply(13, Body().Byte(45).Word(cost));
		auto* dialog = FindWindow<BangPaiCreateLayer>();
		CHECK(TheOnly<ImageNumConsole>(dialog)->text() == "200");
		// Without a name the window only brings up a note, which is removed so that the form can
		// be used again.
		Tap(dialog, 102);
		TheOnly<NoteDialog1>()->removeFromParent();
		dialog->childByTag<EditBox>(BangPaiCreateLayer::kNameTag)->setText("a客服bcdefg"); // without an end of typing
		Type(dialog->childByTag<EditBox>(BangPaiCreateLayer::kNoticeTag), std::string(60, 'x'));
		Tap(dialog, 102);
		// The filtered word has two characters of three bytes each, and each byte becomes a star.
		// The name ends after six characters, so "a" and five of the six stars are left. The
		// notice is cut from 60 characters to 50.
		CHECK(Sent(54) == sent(Body().Byte(1).Text("a*****").Text(std::string(50, 'x'))));
		CHECK(!FindWindow<BangPaiCreateLayer>());
	}
	SUBCASE("an announcement") {
		Tap(OpenAsLeader(), 105);
		auto* editor = TheOnly<CTextInputDialog>();
		editor->setText("One\n坏话", "");
		Tap(editor, 101);
		// The line break is dropped, and the filtered word leaves six stars.
		CHECK(Sent(54) == sent(Body().Byte(16).Text("One******")));
	}
}

TEST_CASE_FIXTURE(GuildTest, "guild: others' texts are drawn with their tags, and their links do nothing") {
	BangPaiInfoPage* page = OpenAsLeader();
	Reply(54, Body().Byte(16).Byte(1).Text("[N5]Ann[/N] [d1,20,30]here[/d]"));
	Node* notice = page->childByTag(BangPaiInfoPage::kNoticeTag);
	CHECK(Says(notice, "here"));
	// The links are activated directly, without a tap, and the check covers messages of every
	// number.
	for (MenuItem* link : All<MenuItem>(notice)) link->activate();
	CHECK(Sent() == "");
}

TEST_CASE_FIXTURE(GuildTest, "guild: scripts open the window and fill it") {
	Join(1);
	// Scripts may create the window themselves and hand in empty tables for the lists. The number
	// returned is the selected page.
	CHECK(Script(R"(
		local window = BangPaiLayer:create()
		GameScene:sharedGameScene():GetGameLayer():addChild(window, 10, 49)
		window:LoadLayerByIndex(1)
		window:UpdateGongGao("Scripted")
		window:LoadMemberList({})
		window:LoadAskJoinList({})
		return window:GetSelectedPage())") == "1");
	CHECK(Says(FindWindow<BangPaiLayer>(), "Scripted"));

	// The game layer hands over the open window, and the store's lists go into it.
	Guilds().members.emplace_back().roleName = "Stored";
	CHECK(Script(R"(
		local window = GameScene:sharedGameScene():GetGameLayer():ShowBangPaiLayerLua()
		local guilds = DataMgr:GetInstance():GetFaction()
		window:LoadMemberList(guilds:GetmemberList())
		window:LoadBangPaiList(guilds:GetFactionList())
		window:UpdateManorInfo(guilds:GetManorInfo())
		return guilds:GetInfo():GetselfRank())") == "1");
	Settle();
	CHECK(Says(FindWindow<BangPaiLayer>(), "Stored"));
}

// Uses HeroTest, not GuildTest, because here the sample's server answers and no reply is made up.
// Button 101 asks for the cost, so the founding window is there only after Settle.
TEST_CASE_FIXTURE(HeroTest, "guild: a newcomer of the sample founds one") {
	Play();
	Tap(OpenGuild<BangPaiListPage>(*this, BangPaiLayer::kList), 101);
	Settle();
	FindWindow<BangPaiCreateLayer>()->childByTag<EditBox>(BangPaiCreateLayer::kNameTag)->setText("Foxes");
	Tap(FindWindow<BangPaiCreateLayer>(), 102);
	Settle();
	CHECK(MyGuild().selfRank == GuildPost::kLeader);
	CHECK(Says(OpenGuild<BangPaiInfoPage>(*this, BangPaiLayer::kMyGuild), "Foxes"));
}
