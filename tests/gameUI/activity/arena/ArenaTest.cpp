/*
 * Drives the arena, the medal shop, the ring and the guild battle between servers through their
 * messages. A test feeds in server replies with Reply, lets time pass with Step or Leap, taps what
 * is on the screen and compares the bytes that went out, which Sent returns and then forgets. The
 * same number is often checked in several places, since the page, the store and the menu's badge
 * have to agree. Lines within a test depend on their order, because each reply changes the state
 * that the next check starts from.
 */
#include "net/activity/Arena.h"
#include "control/dialogs/NoteDialog0.h"
#include "control/kit/Screen.h"
#include "control/lists/ObjGridScrollView.h"
#include "data/stores/CChallenge.h"
#include "data/stores/CFaction.h"
#include "data/stores/CMainMenu.h"
#include "gameUI/activity/arena/ArenaRules.h"
#include "gameUI/activity/arena/CompeteHeroCell.h"
#include "gameUI/activity/arena/CompeteHeroList.h"
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "gameUI/activity/arena/CompeteMarket.h"
#include "gameUI/activity/arena/LeiTaiLayer.h"
#include "gameUI/activity/arena/qov_LeiTai_PaiHangLayer.h"
#include "gameUI/activity/events/MultiSerBangPaiLayer.h"
#include "gameUI/activity/events/MultiSerBangPaiPageLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/menu/MenuChildren.h"
#include "gameUI/social/guild/BangPaiLayer.h"
#include "sample/server/World.h"
#include "tests/gameUI/activity/arena/Activity.h"
#include "tests/support/Script.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

namespace {

struct ArenaTest : DailyTest {
	// These are tags on the page. The enum counts on from 100, so kReset is 101 and kBuy 102.
	enum {
		kRules = 100,
		kReset,
		kBuy
	};
	static CompeteMainLayer* Window() { return FindWindow<CompeteMainLayer>(); }
	// Needs an open window. It looks the page up anew at each call, so after a change of tab it
	// gives the one that is there now.
	static engine::Node* Page() { return Window()->childByTag(CompeteMainLayer::kPageTag); }
	static CChallenge& Store() { return DataMgr::GetInstance()->GetChallenge(); }

	// Players with the ids from `first` on; the hero is among them when they reach 7.
	void List(int first, int count, int coolDown, int challenges) {
		Body body = Body().Byte(0).Byte(1).Byte(1).Byte(count);
		// Id 5 becomes P5, 5, 6, -40, 105 and 9005. The card shows -40 as 40, and id + 1 comes
		// back behind the id when a card is viewed or challenged.
		for (int id = first; id < first + count; ++id) body.Text("P" + std::to_string(id)).UInt(id).Byte(id + 1).Word(-40).Byte(1).UInt(100 + id).UInt(9000 + id).Byte(0);
		Reply(161, body.UInt(coolDown).UInt(0xAAAA).Byte(challenges).Word(0xBB).UInt(0xCC));
		// This second counts against the cooldown: a test that passes 91 sees 01:30 afterwards.
		Step(1);
	}
	static std::string Badge() { // of the menu's button
		GameMenu* menu = FindWindow<GameMenu>();
		menu->SetGamePlayButtonNum(MenuButton::kArena);
		const auto* count = menu->FindButton(MenuButton::kArena)->childByTag<engine::Label>(MenuChild::kCounter);
		// A button without a counter label gives an empty string, which is what the cases with a
		// badge of 0 expect.
		return count ? std::string(count->text()) : "";
	}
	void OpenTab(int page) {
		Window()->SelPageByIndex(page);
		Step();
	}
	// The page, and the test before a challenge.
	void CheckAll(int challenges, const char* clock, bool mayChallenge) {
		CHECK(Says(Page(), std::to_string(challenges)));
		CHECK(Says(Page(), clock));
		// Both conditions matter: 90 seconds of cooldown with 2 challenges left gives false, and
		// so does having no challenge left.
		CHECK(CompeteMainLayer::CanChalenge() == mayChallenge);
	}
};

}

TEST_CASE_FIXTURE(ArenaTest, "arena: prices, lots, times and captions") {
	// The pairs fit 100 for each full 600 seconds, plus a sixth of the rest, rounded down, plus 1
	// if there is a rest. So 300 costs 50 + 1, 601 costs 100 + 0 + 1, and 1200 costs 200.
	for (const auto& price : {std::pair{1, 1}, {300, 51}, {600, 100}, {601, 101}, {1200, 200}}) CHECK(CoolDownPrice(price.first) == price.second);
	const struct {
		int own, drawn;
		bool takesNext;
		int rival;
	} kLots[] = {{2, 4, true, 4}, {0, 0, false, 4}, {4, 4, true, 0}, {2, 2, true, 3}, {2, 2, false, 1}};
	// A drawn index other than the hero's own stands, as 4 does against 2. If he draws himself, a
	// neighbour takes his place, the next or the one before, and both directions wrap around: 4
	// becomes 0 and 0 becomes 4 among five players.
	for (const auto& lot : kLots) CHECK(RandomRival(5, lot.own, lot.drawn, lot.takesNext) == lot.rival);
	// The largest unit picks the string, and the smaller ones follow as its arguments: 3723
	// seconds are 1 hour, 2 minutes and 3 seconds, and a full day keeps its three zeros.
	CHECK(TimeAgo(0) == "");
	CHECK(TimeAgo(59) == Str(27714, 59));
	CHECK(TimeAgo(61) == Str(27713, 1, 1));
	CHECK(TimeAgo(3723) == Str(27712, 1, 2, 3));
	CHECK(TimeAgo(86400) == Str(27711, 1, 0, 0, 0));
	// Number 0 puts nothing between the two fixed parts, and 12 falls back to its digits.
	for (const auto& [group, word] : {std::pair{0, std::string()}, {3, Str(27253)}, {9, Str(27277)}, {10, Str(27278)}, {12, "12"}}) {
		const std::string caption = Str(26822) + word + Str(15255), made = getGroupByNum(group);
		CHECK(made == caption);
	}
}

TEST_CASE_FIXTURE(ArenaTest, "arena: the list opens the window, and a card challenges its player") {
	// A 0 as the third byte refuses the list: the text behind it becomes a tip and no window
	// opens.
	Reply(161, Body().Byte(0).Byte(1).Byte(0).Text("Closed today"));
	CHECK(IsTipped("Closed today"));
	CHECK(!Window());

	List(3, 8, 0, 2);
	// The reply that opened the window also fills it, so no second request may go out.
	CHECK(Sent(161) == "");
	CHECK(FindIn<ObjGridScrollView>(Page())->GetCurPage() == 1); // though his own card is on the first
	List(5, 3, 0, 2);
	const std::vector<CompeteHeroCell*> cards = AllIn<CompeteHeroCell>(Page());
	REQUIRE(cards.size() == 3);
	// Cards stand in the reverse order of the reply: of the ids 5, 6 and 7, the first player sent
	// is in cards[2].
	for (const char* text : {"P5", "105", "40", "9005"}) CHECK(Says(cards[2], text));

	Tap(cards[2], CompeteHeroCell::kView);
	CHECK(Sent(201) == "201: 05 00 00 00 06 00");
	Tap(cards[2], CompeteHeroCell::kChallenge);
	List(6, 2, 0, 2); // the question stays about the same player
	Tap(Question(), kOK);
	// Operation 05 carries the id in four bytes and id + 1 in two, low byte first.
	CHECK(Sent(161) == "161: 05 05 00 00 00 06 00");
	// With 6 and 7 in the list the first card is the hero's own, and 6 is the one rival the draw
	// can give.
	Tap(FindIn<CompeteHeroCell>(Page()), CompeteHeroCell::kDrawRival);
	Tap(Question(), kOK);
	CHECK(Sent(161) == "161: 05 06 00 00 00 07 00");
	List(7, 1, 0, 2);
	Tap(FindIn<CompeteHeroCell>(Page()), CompeteHeroCell::kDrawRival);
	// He is alone in the list now, so the draw ends in a tip instead of a question.
	CHECK(IsTipped(Str(13600)));

	Reply(161, Body().Byte(5).Byte(1));
	// Result 1 for a challenge makes the client ask for the list and for his standing again.
	CHECK(Sent(161) == "161: 00 01; 161: 01");
	Reply(161, Body().Byte(0).Byte(1).Byte(0).Text("Over"));
	// While the window is open, a refused list empties the page and leaves the window standing.
	CHECK(!FindIn<CompeteHeroCell>(Page()));
}

TEST_CASE_FIXTURE(ArenaTest, "arena: page, badge and the test before a challenge agree") {
	List(6, 2, 91, 2);
	CheckAll(2, "01:30", false);
	Leap(30);
	Reply(161, Body().Byte(6)); // a refresh doesn't start it again
	CheckAll(2, "01:00", false);
	// The cooldown runs on without a window: 60 seconds less the 10 of the leap leave 00:50 for
	// the page opened afterwards.
	RemoveWindow<CompeteMainLayer>();
	Leap(10);
	OpenWindow<CompeteMainLayer>()->UpdateArenaInfo();
	CheckAll(2, "00:50", false);
	Reply(161, Body().Byte(14).Byte(0).Text("No"));
	CheckAll(2, "00:50", false);
	// Operation 14 answers a reset. Result 1 clears the cooldown, while the 0 above had to leave
	// it running.
	Reply(161, Body().Byte(14).Byte(1));
	Reply(161, Body().Byte(6));
	CheckAll(2, "00:00", true);
	Reply(161, Body().Byte(15).Byte(0).Byte(0).Text("No"));
	CheckAll(2, "00:00", true);
	Reply(161, Body().Byte(15).Byte(1).Byte(3));
	CheckAll(3, "00:00", true);
	// The 9 sent under id 1 must not become the number of challenges, but the 4 sent under id 2
	// must.
	Reply(310, Body().UInt(1).Byte(1).Text("Another gift").Byte(9));
	CheckAll(3, "00:00", true);
	Reply(310, Body().UInt(2).Byte(1).Text("Thanks").Byte(4));
	Reply(161, Body().Byte(6));
	CheckAll(4, "00:00", true);
	// With no challenge left the clock shows 00:00 although 90 seconds of cooldown remain, and a
	// challenge still isn't allowed.
	List(6, 2, 91, 0);
	CheckAll(0, "00:00", false);
	List(6, 2, 0, 4);
	// The twelve zero bytes cover the fields between rank and text in a standing, and the badge is
	// the first of them. Both replies therefore bring a badge of 0.
	for (const Body& badge : {Body().Byte(13).Byte(0), Body().Byte(1).Byte(1).UInt(77).Zeros(12).Text("")}) Reply(161, badge);
	CheckAll(4, "00:00", true); // those numbers are for the menu alone
	CHECK(MenuStore().arenaNum == 0);
}

TEST_CASE_FIXTURE(ArenaTest, "arena: what a reset and a purchase ask first") {
	Script("function ShowZhiZunLayer() showsPrivileges = true end");
	List(6, 2, 0, 5);
	// Without a cooldown there is nothing to reset, and 5 challenges are too many to buy more.
	// Further down, 4 are few enough for the question to appear.
	Tap(Page(), kReset);
	CHECK(IsTipped(Str(14202)));
	Tap(Page(), kBuy);
	CHECK(IsTipped(Str(14001)));
	CHECK(!Question());

	List(6, 2, 0, 0);
	Tap(Page(), kBuy);
	List(6, 2, 0, 5); // a new day begins meanwhile
	Tap(Question(), kOK);
	// The number is tested again when the answer comes, so a question asked at 0 sends nothing
	// once there are 5.
	CHECK(Sent(161) == "");

	List(6, 2, 301, 4);
	Tap(Page(), kBuy);
	Tap(Question(), kOK);
	// The 301 seconds have become 300 in List, and CoolDownPrice(300) is 51, so this is exactly
	// enough.
	MyHero().DetailData.yuanbao = 51;
	Tap(Page(), kReset);
	Tap(Question(), kOK);
	Tap(Page(), kRules);
	CHECK(Sent(161) == "161: 0F; 161: 0E; 161: 0B");
	Tap(Page(), kReset);
	// Declining the reset leads elsewhere: the arena closes and the script function for the
	// privileges runs.
	Tap(Question(), kCancel);
	CHECK(!Window());
	CHECK(Script("return showsPrivileges") == "true");
}

TEST_CASE_FIXTURE(ArenaTest, "arena: ranking and records, each in place of the one before") {
	// The 9 and the 3 come back in the message sent when the row is tapped. No check looks for
	// 0xAA or 0xBBBB.
	const auto heroes = [](const char* name) { return Body().Byte(2).Byte(1).Byte(1).Text(name).UInt(9).Byte(3).Word(61).Byte(0xAA).Byte(1).UInt(4321).Word(0xBBBB).Byte(8); };
	const auto records = [](const char* text) { return Body().Byte(3).Byte(1).Byte(1).Text(text).UInt(0xAA).UInt(59).Byte(1).Text("Others").UInt(1).UInt(2); };
	List(6, 2, 0, 5);
	OpenTab(CompeteMainLayer::kRanking);
	CHECK(Sent(161) == "161: 02");
	// The second list has to replace the first, and the refusal after it must leave that second
	// list in place.
	for (const char* name : {"Old", "New"}) Reply(161, heroes(name));
	Reply(161, Body().Byte(2).Byte(0).Text("Busy"));
	CHECK(IsTipped("Busy"));
	for (const char* text : {"New", "61", "4321", "8"}) CHECK(Says(Page(), text));
	CHECK(!Says(Window(), "Old"));
	Tap(Window()->calPosToUIByOffset({400, 450}));
	CHECK(Sent(201) == "201: 09 00 00 00 03 00");

	OpenTab(CompeteMainLayer::kRecords);
	for (const char* text : {"Lost", "Won"}) Reply(161, records(text));
	CHECK(Shows(Page(), TimeAgo(59) + "Won|Others|"));
	CHECK(!Shows(Window(), "Lost"));
	OpenTab(CompeteMainLayer::kRankWar);
	// The 03 dates from opening the records. Going back to the first tab asks for the list once
	// more.
	CHECK(Sent(161) == "161: 03; 161: 00 01");

	RemoveWindow<CompeteMainLayer>();
	Reply(161, heroes("Unseen"));
	Reply(161, records("Unseen"));
	CHECK(!Window());
	// Without a window the replies still reach the store.
	CHECK(Store().m_rivals.at(0).name == "Unseen");
	CHECK(Store().m_regList.at(0).text == "Unseen");
}

TEST_CASE_FIXTURE(ArenaTest, "arena: replies while the window is closed") {
	// The rank is 77, the 4 behind it is the badge, and Mine is the text that ends up in the
	// store.
	const Body standing = Body().Byte(1).Byte(1).UInt(77).Word(4).UInt(1).Word(2).UInt(3).Text("Mine");
	const struct {
		int level;
		Body reply;
		int badge;
		bool asksForRefresh;
	} kCases[] = {
		{50, standing, 4, true},
		{19, standing, 0, true},
		{50, Body().Byte(13).Byte(3), 3, true},
		{19, Body().Byte(13).Byte(3), 0, true},
		{50, Body().Byte(14).Byte(1), 9, true},
		{50, Body().Byte(14).Byte(0).Text("No"), 9, false},
		{50, Body().Byte(15).Byte(1).Byte(6), 6, true},
		{50, Body().Byte(15).Byte(0).Byte(0).Text("No"), 9, false},
		{50, Body().Byte(5).Byte(0).Byte(0).Text("No"), 9, true},
	};
	FindWindow<GameMenu>()->TurnOnButtonByLevel(MyHero().level = 50);
	for (const auto& one : kCases) {
		MyHero().level = one.level;
		// Nine is a marker: where a case expects 9, the reply had to leave the badge alone. Level
		// 19 hides the same number that level 50 shows.
		MenuStore().arenaNum = 9;
		qov_Stream body = one.reply.Stream();
		// The handler is called directly to get at its return value. It only reports that a
		// refresh is due, so nothing may have been sent after the loop.
		CHECK(MsgDealMgr::DealMsgArenaInfo(body) == one.asksForRefresh);
		CHECK(Badge() == (one.badge ? std::to_string(one.badge) : ""));
	}
	CHECK((Store().m_myRank == 77 && Store().m_myText == "Mine"));
	CHECK(Sent(161) == "");
	CHECK(!Window());

	Script("function ShowZhiZunLayer() showsPrivileges = true end");
	Reply(161, Body().Byte(5).Byte(0).Byte(1).Text("For members"));
	Tap(Question(), kOK);
	CHECK(Script("return showsPrivileges") == "true");
	Reply(161, Body().Byte(11).Text("Fight|"));
	CHECK(Shows(FindIn<NoteDialog0>(InGameLayer()), "Fight"));
}

TEST_CASE_FIXTURE(ArenaTest, "a new day: the menu's numbers are asked for, and the open arena's rivals and challenges") {
	Reply(234, Body().Byte(2));
	CHECK(Sent() == "");
	Reply(234, Body().Byte(1));
	// The 0D asks for the arena's badge. The list, 00 01, is added further down because the arena
	// is open then.
	CHECK(Sent() == "161: 0D; 213: 0E; 225: 03");
	List(5, 3, 0, 0);
	Sent();
	Reply(234, Body().Byte(1));
	CHECK(Sent(161) == "161: 0D; 161: 00 01");
}

TEST_CASE_FIXTURE(GameTest, "medal shop: the guild's tab sells for contribution") {
	constexpr int kMore = 100, kBuy = 103, kFirstGoods = 612;
	sample::Hero& hero = PlayVeteran();
	GoTo::Guild(BangPaiLayer::kShop);
	Settle();
	auto* shop = FindIn<CompeteMarket>(FindWindow<BangPaiLayer>());
	Sent();
	// Nothing is selected yet, so this tap must not send a purchase.
	Tap(shop, kBuy);
	CHECK(Sent(221) == "");

	const int before = CountItems(hero, kFirstGoods);
	auto* grid = FindIn<ObjGridScrollView>(shop);
	Tap(shop->calPosToUIByOffset({150, 430}));
	for (int button : {kMore, kBuy}) Tap(shop, button);
	Settle();
	Shot("CompeteMarket_bought");
	CHECK(CountItems(hero, kFirstGoods) == before + 2);
	CHECK(Says(shop, "5960"));

	Reply(221, Body().Byte(1).Byte(7).Byte(0).Byte(2).UInt(kFirstGoods).UInt(20).Zeros(12).UInt(59999).UInt(1).Zeros(12));
	// The second choice has to replace the first although its goods are unknown. Otherwise the
	// purchase below would still go out for the goods selected before.
	for (int index : {0, 1}) grid->setSelectByIndex(index); // the second isn't in the table
	Sent();
	Tap(shop, kBuy);
	CHECK(Sent(221) == "");
	CHECK(!Shows(shop, "【"));
}

TEST_CASE_FIXTURE(GameTest, "ring: the way in, the panel beside the map, and the way out") {
	PlayVeteran();
	FindWindow<GameMenu>()->Tap(MenuButton::kRing);
	Tap(DailyTest::Question(), DailyTest::kOK);
	Settle();
	LeiTaiLayer* panel = FindWindow<LeiTaiLayer>();
	REQUIRE(panel);
	CHECK(Says(panel, "100"));
	CHECK(panel->position() == InMiddle({347, 90}));

	// Tells whether a tap reached the map, by whether the hero has moved within three seconds. The
	// first point lies on the panel, which has to swallow the tap, and the second beyond it.
	const auto walksAt = [&](engine::Point at) {
		const engine::Point before = GameMap::MyHeroNode()->position();
		Tap(at);
		Step(3);
		return GameMap::MyHeroNode()->position() != before;
	};
	CHECK(!walksAt({400, 135}));
	CHECK(walksAt({400, 250}));
	OpenWindow<MultiSerBangPaiLayer>();
	Sent();
	Tap(panel, 100); // it lies below that window
	CHECK(Sent(228) == "");
	RemoveWindow<MultiSerBangPaiLayer>();

	Tap(panel, 100);
	Settle();
	auto* ranking = FindIn<qov_LeiTai_PaiHangLayer>(InGameLayer());
	CHECK(Says(ranking, Play().name));
	Tap(ranking, 100);
	FindWindow<GameMenu>()->Tap(MenuButton::kLeave);
	Tap(DailyTest::Question(), DailyTest::kOK);
	Settle();
	CHECK(!FindWindow<LeiTaiLayer>());
	CHECK(Play().scene == 1);
}

TEST_CASE_FIXTURE(ArenaTest, "ring: the clock keeps its hours, and only a ranking that was asked for opens") {
	const LeiTaiLayer* panel = OpenWindow<LeiTaiLayer>();
	CHECK(Sent(228) == "228: 02");
	Reply(228, Body().Byte(2).UInt(30).UInt(7205));
	Step(2.1f);
	// Part of a second counts as a whole one: 7205 less 2.1 is 7202.9, shown as 7203, which is two
	// hours and three seconds.
	CHECK(Says(panel, "02:00:03"));
	Reply(228, Body().Byte(2).UInt(30).UInt(0));
	// Each leap passes a full minute, and each minute asks for the state again, hence two
	// requests. The clock stops at zero meanwhile.
	for (int minute = 0; minute < 2; ++minute) Leap(60.5f), Step();
	CHECK(Says(panel, "00:00:00"));
	CHECK(Sent(228) == "228: 02; 228: 02");

	const Body ranking = Body().Byte(3).UInt(0xAAAA).Byte(1).UInt(9).Text("Mei").Word(250);
	Reply(228, ranking);
	CHECK(!FindIn<RankPopup>(InGameLayer()));
	Tap(panel, 100);
	// One tap pays for one popup, so the second reply must not open another.
	for (int reply = 0; reply < 2; ++reply) Reply(228, ranking);
	Step();
	REQUIRE(AllIn<RankPopup>(InGameLayer()).size() == 1);
	CHECK(Shows(FindIn<RankPopup>(InGameLayer()), "Mei|250|"));
	Tap(panel->calPosToUIByOffset({450, 380}));
	CHECK(Sent(201) == "201: 09 00 00 00 00 00");
}

TEST_CASE_FIXTURE(ArenaTest, "guild battle between servers: the final's conditions close up, whatever came before") {
	// Builds the final's reply with five lines of conditions, of which the third may be empty, and
	// one guild.
	const auto reply = [](const char* third, const char* guild) {
		Body body = Body().Byte(17);
		for (const char* line : {"One", "Two", third, "Four", ""}) body.Byte(1).Text(line);
		return body.Text("").Word(1).UInt(901).Text(guild).Byte(5).Text("Lan").UInt(2400).Byte(1);
	};
	auto* window = OpenWindow<MultiSerBangPaiLayer>();
	window->loadLayerByIndex(1);
	const auto yOf = [&](const char* text) {
		for (const engine::Label* label : AllIn<engine::Label>(window))
			if (label->text() == text) return label->position().y;
		return 0.f;
	};
	Reply(56, reply("Three", "Old guild"));
	const float second = yOf("Two");
	CHECK(yOf("Four") == second - 30);
	Reply(56, reply("", "New guild"));
	Step();
	// Lines are 15 apart. With the third one empty the fourth moves up from 30 to 15 below the
	// second, which must stay where the first reply put it.
	CHECK((yOf("Two") == second && yOf("Four") == second - 15));
	CHECK(Shows(window, "New guild|5|Lan|2400|"));
	CHECK(!Says(window, "Old guild"));
	Tap(window->OpenPage(), 101);
	CHECK(Sent(56) == "56: 11; 56: 12");
}
