/*
 * Feeds hand-built 222 replies to the window of opening events, then reads its texts, its buttons
 * and the requests that its taps send. The free functions write the bodies, and OpeningTest::Event
 * puts the event's number in front and lets a frame pass. A case that looks at the window calls
 * Open first, with the kinds to list. The last case opens none, and checks which replies reach the
 * scripts.
 */
#include "control/kit/RewardIcon.h"
#include "control/lists/ObjScrollView.h"
#include "data/records/Pet.h"
#include "data/stores/CHero.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/main/improve/qov_BeStrongLayer.h"
#include "gameUI/pet/catalogue/ComPetInfoDialog.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "gameUI/shop/opening/JieRiLibaoLayer.h"
#include "gameUI/shop/opening/WelFareKaiFuLayer.h"
#include "gameUI/shop/opening/WelfareEveryDayRechargeLayer.h"
#include "gameUI/shop/welfare/TimeLeft.h"
#include "sample/server/Records.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Reading.h"
#include "tests/support/Script.h"
#include "tests/support/Sent.h"

using namespace engine;

namespace {

using Window = WelFareKaiFuLayer;
// kGo and kFirstFrame may share a number because they are looked up in different places: kGo in
// the whole window, a frame in the menu of one row.
constexpr int kClaim = 100, kGo = 101, kFirstFrame = 101;

// The window pointer is null until Open has run, and List and Row go through it. Where a go button
// has closed the window, Open has to be called again before they are used.
struct OpeningTest : GameTest {
	Window* window = nullptr;

	void Open(const std::vector<int>& kinds) {
		Game();
		window = OpenWindow<Window>();
		window->ShowUIByData(kinds);
		// Drops what opening has sent, so that a case compares only its own requests.
		Sent();
	}
	void Event(int event, const Body& body) {
		Reply(222, Body().Byte(event).Add(body));
		Step();
	}
	ObjScrollView* List() const { return window->childByTag<ObjScrollView>(Window::kListTag); }
	Node* Row(int index) const { return List()->getCellByIndex(index); }
	static MenuItem* ButtonIn(const Node* node, int tag) { return FindIn<Menu>(node)->item(tag); }
};

// Where other awards have an id and an amount, a pet has the id 60002 and its whole record.
Body Pet(int kind) { return Body().UInt(60002).Add(sample::PetRecord(sample::MakePet(kind))); }

// The time is 1 day, 1 hour, 1 minute and 30 seconds. The second racer's id is open so that a case
// can make him the player himself.
Body LevelRace(int secondId) {
	return Body().UInt(86400 + 3600 + 90).Byte(2).UInt(7001).Word(61).Text("Lin").UInt(500).UInt(secondId).Word(60).Text("Wu").UInt(300);
}

// Each needs three, and row i has i of them.
Body Goals(int count) {
	Body body = Body().Byte(1).UInt(600).Byte(count);
	// Of the three awards the middle one, 60000, is the one whose frame stays hidden.
	for (int i = 0; i < count; ++i) body.Byte(2).Byte(i).Byte(3).Byte(0).Word(611).Word(4).Word(60000).Word(9).Word(851).Word(1);
	return body;
}

// Rung 7 needs 500 and rung 9 needs 900, so an amount of 500 or 680 reaches only the first, and 0
// reaches neither. The leading 0 marks a list; the answer to a claim starts with 1.
Body Ladder(int amount) {
	Body body = Body().Byte(0).UInt(amount).Text("All week").Byte(2);
	body.Byte(7).UInt(500).Byte(0).Byte(4).Add(Pet(2)).UInt(611).UInt(1).Add(Pet(6)).UInt(60009).UInt(3);
	return body.Byte(9).UInt(900).Byte(0).Byte(1).UInt(60000).UInt(2000);
}

// A pack is its number, the seconds to wait, the price in ingots, how many are left and its
// awards. The first is free but may have to cool down; the others cost 88 and 288.
Body Festival(int coolDown, int secondLeft) {
	Body body = Body().Byte(1).Byte(1).UInt(13).UInt(7200).Byte(3);
	// Here 60002 is followed by the pet's kind alone, without a record.
	body.Byte(1).UInt(coolDown).UInt(0).Byte(1).Byte(3).UInt(611).UInt(2).UInt(60002).UInt(6).UInt(60001).UInt(50);
	body.Byte(2).UInt(0).UInt(88).Byte(secondLeft).Byte(0);
	return body.Byte(3).UInt(0).UInt(288).Byte(1).Byte(0);
}

}

TEST_CASE_FIXTURE(GameTest, "opening: the time left counts whole minutes, and never less than none") {
	Game();
	// Seconds are cut off, not rounded: 86399 is still 23h 59m. The largest value, 4294967295, is
	// 49710 days and 23295 seconds, which is 6h 28m and 15 seconds over.
	const std::pair<int64_t, const char*> cases[] = {{-5, "0d 0h 0m"}, {59, "0d 0h 0m"}, {86399, "0d 23h 59m"}, {86400, "1d 0h 0m"}, {UINT32_MAX, "49710d 6h 28m"}};
	for (const auto& one : cases) CHECK(DaysHoursMinutes(one.first) == one.second);
}

TEST_CASE_FIXTURE(OpeningTest, "opening: each kind asks for its event") {
	Open({1, 2, 3, 4, 5, 6, 7, 8, 9});
	// The first byte is the event in hex, the same number that its replies carry: 12 is 18, 0D is
	// 13. Kind 9 asks for nothing, nor does row 9, which is past the end of the list.
	const char* const requests[] = {"222: 12 01", "222: 13 01", "222: 14 00", "222: 15 00", "222: 0D", "222: 0E", "222: 0F 01", "222: 10 01", "", ""};
	for (int row = 0; row < int(std::size(requests)); ++row) {
		window->RadioCallBack(row);
		CHECK(Sent(222) == requests[row]);
	}
}

TEST_CASE_FIXTURE(OpeningTest, "opening: a race shows the player's standing, and counts down") {
	Open({Window::kLevelRace, Window::kPowerRace});
	// The standing is found by this id: the second racer has it in the first list, so the rank is
	// 2, and nobody has it in the next, so it is "None".
	MyHero().id = 42;
	MyHero().level = 125;
	Event(13, LevelRace(42));
	CHECK(TextsOf(Row(1)).find("2|Wu|is at|60|") == 0);
	CHECK(Shows(window, "Rank:|2|Time left:|1d 1h 1m|Your level:|Ascended 5|"));
	// Of the 90 seconds beyond the full hour 29 remain, so the minute has gone from 1 to 0.
	Leap(61);
	CHECK(Says(window, "1d 1h 0m"));

	Event(13, LevelRace(43));
	CHECK(Says(window, "None"));
	// The new list replaces the old one; added to it, there would be four rows.
	CHECK(List()->GetCellNum() == 2);

	window->RadioCallBack(1);
	Event(14, Body().UInt(0).Byte(1).UInt(5).UInt(-1234).Text("Mei").UInt(8));
	CHECK(Says(Row(0), "1234"));
	CHECK_FALSE(Says(window, "Ascended 5"));
}

TEST_CASE_FIXTURE(OpeningTest, "opening: another kind leaves nothing of the one before, and late lists are dropped") {
	Open({Window::kTotalRecharge, Window::kFestival, Window::kDailyGift, Window::kPetCollection, Window::kTotalSpending});
	// Taken before any reply, and so the look of a window without an event's content. Row 4 gets
	// no reply within the loop, so each return to it must look just like this.
	const std::string bare = TextsOf(window);
	const std::pair<int, Body> lists[] = {{20, Ladder(680)}, {19, Festival(0, 1)}, {18, Body().Byte(1).Byte(1).Byte(1).Byte(0).Byte(0)}, {15, Goals(2)}};
	for (int row = 0; row < int(std::size(lists)); ++row) {
		window->RadioCallBack(row);
		Event(lists[row].first, lists[row].second);
		CHECK(TextsOf(window) != bare);
		window->RadioCallBack(4);
		CHECK(TextsOf(window) == bare);
		// The same list again, now that its kind is no longer selected.
		Event(lists[row].first, lists[row].second);
		CHECK(TextsOf(window) == bare);
	}

	Event(21, Ladder(680));
	Event(20, Body().Byte(1).Byte(0).Byte(1)); // a claim on the other ladder
	CHECK(ButtonIn(Row(0), kClaim)->isVisible());
}

TEST_CASE_FIXTURE(OpeningTest, "opening: awards are claimed by their row") {
	Open({Window::kStrengthening});
	Event(16, Goals(8));
	CHECK(Says(Row(2), "(2/3)"));
	CHECK_FALSE(ButtonIn(Row(2), kClaim)->isEnabled());
	// The claim button and the frames are looked up per row, as each row uses the same tags.
	CHECK_FALSE(ButtonIn(Row(2), kFirstFrame + 1)->isVisible()); // no item
	CHECK(ButtonIn(Row(2), kFirstFrame + 2)->isVisible());

	List()->ScrollTo(115);
	Tap(ButtonIn(Row(3), kClaim));
	// 10 is event 16 in hex, 02 is the claim, and 03 is the row counted from 0.
	CHECK(Sent(222) == "222: 10 02 03");
	// A 0 after the claim's 2 is a refusal with its reason, which is shown as a tip; the button
	// has to stay for another try.
	Event(16, Body().Byte(2).Byte(0).Text("Bag full"));
	CHECK(Tips().find("Bag full") != std::string::npos);
	CHECK(ButtonIn(Row(3), kClaim)->isVisible());

	// Rows run from 0 to 7, so the answer for 8 must be ignored. Rows 3 and 7 lose their buttons,
	// and 6, which nobody claimed, keeps its own.
	for (int row : {3, 7, 8}) Event(16, Body().Byte(2).Byte(1).Byte(row));
	List()->ScrollTo(530);
	for (int row : {3, 6, 7}) CHECK(ButtonIn(Row(row), kClaim)->isVisible() == (row == 6));
}

TEST_CASE_FIXTURE(OpeningTest, "opening: a rung is claimed by its id, and each of its pets is its own") {
	Open({Window::kTotalSpending});
	Event(21, Ladder(500));
	CHECK_FALSE(ButtonIn(Row(1), kClaim)->isEnabled());
	CHECK(TextsOf(ButtonIn(Row(0), kFirstFrame + 1)) == ""); // one of it
	CHECK_FALSE(ButtonIn(Row(0), kFirstFrame + 3)->isVisible());
	Tap(ButtonIn(Row(0), kClaim));
	// 07 is the rung's id from the list, although it is in row 0.
	CHECK(Sent(222) == "222: 15 01 07");
	Event(21, Body().Byte(1).Byte(0).Byte(1));
	CHECK_FALSE(ButtonIn(Row(0), kClaim)->isVisible());
	Shot("opening_spending");

	// The third frame holds the second pet, Pet(6). Its name has to appear, not that of Pet(2) in
	// the first frame.
	Tap(ButtonIn(Row(0), kFirstFrame + 2));
	CHECK(Shows(FindIn<ComPetInfoDialog>(window), "Fire bird"));
}

TEST_CASE_FIXTURE(OpeningTest, "opening: the go button leads to what the event counts") {
	Open({Window::kLevelRace});
	Event(13, LevelRace(1));
	Tap(window, kGo);
	CHECK(FindIn<qov_BeStrongLayer>(InGameLayer()));
	CHECK_FALSE(IsWindowOpen<Window>());
	FindIn<qov_BeStrongLayer>(InGameLayer())->removeFromParent();

	// Replaces the script's pay view by a counter, which tells that it was asked for.
	Script("paid = 0 function GameLayer_showPayView() paid = paid + 1 end");
	Open({Window::kTotalRecharge});
	Event(20, Ladder(0));
	Tap(window, kGo);
	CHECK(Script("return paid") == "1");

	Open({Window::kTotalSpending});
	Event(21, Ladder(0));
	Tap(window, kGo);
	CHECK(IsWindowOpen<MarketLayer>());
	CHECK_FALSE(IsWindowOpen<Window>());
}

TEST_CASE_FIXTURE(OpeningTest, "opening: the daily gift goes from recharging to claimed") {
	constexpr int kRecharge = 105;
	Open({Window::kDailyGift});
	Event(18, Body().Byte(1).Byte(1).Byte(0).Byte(0).Byte(3).UInt(611).UInt(5).Add(Pet(6)).UInt(60001).UInt(20));
	Node* page = window->childByTag(WelfareEveryDayRechargeLayer::kTag);
	CHECK(Shows(page, "Spirit stone|Fire bird|Bound ingots|5|20|"));
	CHECK_FALSE(ButtonIn(page, kClaim)->isVisible());

	// After this message the gift can be claimed, without a new list.
	Reply(300);
	Tap(page, kClaim);
	CHECK(Sent(222) == "222: 12 02");
	Event(18, Body().Byte(2).Byte(0).Text("Not now"));
	CHECK(ButtonIn(page, kClaim)->isVisible());
	// An accepted claim takes away both buttons, for claiming and for recharging.
	Event(18, Body().Byte(2).Byte(1));
	CHECK_FALSE(ButtonIn(page, kClaim)->isVisible());
	CHECK_FALSE(ButtonIn(page, kRecharge)->isVisible());

	// A new list starts the page over: one award instead of three, so the 20 of the old third one
	// must go, and the recharge button works again.
	Event(18, Body().Byte(1).Byte(1).Byte(0).Byte(0).Byte(1).UInt(60000).UInt(7));
	CHECK(Shows(page, "yours.|Coins|7|"));
	CHECK_FALSE(Says(page, "20"));
	Script("paid = 0 function GameLayer_showPayView() paid = paid + 1 end");
	Tap(page, kRecharge);
	CHECK(Script("return paid") == "1");
	CHECK_FALSE(IsWindowOpen<Window>());
}

TEST_CASE_FIXTURE(OpeningTest, "opening: festival packs cool down, cost ingots and sell out") {
	constexpr int kFree = 10, kSecond = 11, kThird = 12, kFirstPreview = 13;
	Open({Window::kFestival});
	Node* page = window->childByTag(JieRiLibaoLayer::kTag);
	// Exactly the price of the second pack, and too little for the third.
	MyHero().DetailData.yuanbao = 88;
	Event(19, Festival(3725, 1));
	Step(1);
	// 3725 seconds are 01:02:05, and one of them has passed.
	CHECK(Says(page, "01:02:04"));
	Tap(page, kFree);
	Tap(page, kSecond);
	// The first pack is still cooling down, so its tap sends nothing; only the second pack's
	// number goes out.
	CHECK(Sent(222) == "222: 13 02 02");
	Leap(3725);
	CHECK(Says(page, "Claim"));
	Tap(page, kFree);
	CHECK(Sent(222) == "222: 13 02 01");

	SUBCASE("a list stops the timers that it doesn't need") {
		Event(19, Festival(5, 0));
		CHECK_FALSE(Says(page, "88"));
		CHECK_FALSE(ButtonIn(page, kSecond)->isEnabled());
		Shot("opening_festival_waiting");
		Event(19, Body().Byte(1).Byte(0).Text("over"));
		const std::string empty = TextsOf(page);
		// Well past the 5 seconds that the free pack had left, so a timer still running would have
		// changed the text.
		Leap(120);
		CHECK(TextsOf(page) == empty);
		CHECK_FALSE(Says(page, "288"));
	}
	SUBCASE("only the list behind the answer shows what was taken") {
		Step(1);
		Event(19, Festival(0, 1)); // it was asked for before
		Step(0.5f);
		Tap(page, kSecond);
		// The second pack was asked for above and is still unanswered, so it must not be asked for
		// twice, even though a list has come.
		CHECK(Sent(222) == "");
		Event(19, Body().Byte(2).Byte(1).Byte(1));
		// The answer makes the window ask for a fresh list, and only that one lets the pack be
		// bought again.
		CHECK(Sent(222) == "222: 13 01");
		Event(19, Festival(5, 1));
		Step(0.5f);
		Tap(page, kSecond);
		CHECK(Sent(222) == "222: 13 02 02");
	}
	SUBCASE("too dear") {
		Tap(page, kThird);
		CHECK(Sent(222) == "");
	}
	SUBCASE("the preview") {
		Tap(page, kFirstPreview);
		const ItemInfoDialog* popup = FindIn<ItemInfoDialog>(page);
		REQUIRE(popup);
		// The pet adds its bare name, with neither amount nor line break, so the ingots follow on
		// the same line.
		CHECK(popup->GetItem().m_item->m_desc == "Spirit stone X 2 \nFire birdbound ingots X 50 \n");
		Step();
		Shot("opening_festival_preview");
	}
}

TEST_CASE_FIXTURE(OpeningTest, "opening: a window of the scripts hears the replies, its festival only with the page") {
	Game();
	// Both script handlers are replaced by recorders that note their own name, so the string gives
	// the order of the calls too.
	Script("heard = '' for _, name in ipairs{'DealMsgLevelRace', 'DealMsgJieRiLibao'} do _G[name] = function() heard = heard .. name .. ' ' end end");
	Event(13, LevelRace(1));
	Node* theirs = Node::create();
	InGameLayer()->addChild(theirs, 10, 88);
	Event(19, Festival(0, 1));
	// The race came while there was no node with tag 88, and the festival while that node had no
	// child 419; neither may be heard.
	CHECK(Script("return heard") == "");
	theirs->addChild(Node::create(), 0, 419);
	Event(19, Festival(0, 1));
	Event(13, LevelRace(1));
	CHECK(Script("return heard") == "DealMsgJieRiLibao DealMsgLevelRace ");
}
