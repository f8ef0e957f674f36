/*
 * Plays through the dungeon list, the sweep window and their purchases, mostly with the test
 * itself as the server. A reply is fed in, a button is tapped, and the requests that went out are
 * compared as text: the message's number, then its bytes in hexadecimal. The state of a sweep
 * lives in the CCopy store and outlasts the window, so many cases close, reopen or replace the
 * window while answers are still under way. The last two cases run against the sample's server
 * instead, from the menu to the awards.
 */
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/ListOptionDialog.h"
#include "control/dialogs/NoteDialog1.h"
#include "control/lists/ObjGridScrollView.h"
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"
#include "data/stores/CCopy.h"
#include "data/stores/CEquip.h"
#include "data/stores/CGuide.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/DataMgr.h"
#include "desktop/Finger.h"
#include "gameUI/battle/dungeon/AwardIcon.h"
#include "gameUI/battle/dungeon/CopyAccountDialog.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "gameUI/battle/dungeon/CopySweepLayer.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/tower/ClimbTowerMonsterLayer.h"
#include "gameUI/hero/bag/ItemBriefInfoDialog.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/shop/market/MarketChouQuTip.h"
#include "sample/server/Hero.h"
#include "tests/support/GameTest.h"
#include "tests/support/Reading.h"
#include "tests/support/Screen.h"
#include "tests/support/Sent.h"

using namespace engine;

namespace {

CCopy& Store() { return DataMgr::GetInstance()->GetCopy(); }

// The lookups give null for a window that isn't open, which is how the cases check that one has
// closed. SweepRows needs the sweep window to be there.
struct Dungeons : GameTest {
	static CopyLayer* List() { return FindWindow<CopyLayer>(); }
	static ObjGridScrollView* Grid() { return FindIn<ObjGridScrollView>(List()); }
	static CopySweepLayer* Sweep() { return FindWindow<CopySweepLayer>(); }
	static int SweepRows() { return FindIn<ObjScrollView>(Sweep())->GetCellNum(); }

	// Dungeons with the ids from 1; the first has no plays left.
	static Body DungeonList(int count) {
		// Id 3 can't be swept and id 5 has grade 0, so one list holds several kinds of refusal.
		// The last two bytes belong to the whole list: its value 9 and the sweep level 35.
		Body body;
		body.Byte(11).Byte(count);
		for (int id = 1; id <= count; ++id) {
			body.Word(id).Text("Name").Word(40).Byte(7).Byte(3).Text("-2|100|501|").Byte(id == 1 ? 3 : 1).Byte(8).Byte(id != 3).Byte(id % 5);
			body.Text("About " + std::to_string(id)).UInt(700).Text("One").Text("Two");
		}
		return body.Byte(9).Byte(35);
	}
	static Body PetList(int count) {
		// Ids start at 0 here. Id 2 costs the ticket 1534 and the others cost 100 coins times
		// their id, so the first is free; id 3 is locked.
		Body body;
		body.Byte(1).Byte(count);
		for (int id = 0; id < count; ++id) body.Byte(id).Text("").Byte(id == 2 ? 2 : 0).UInt(id == 2 ? 1534 : 100 * id).Text("More").Byte(id == 3).Byte(id).Text("One").Text("Two").Byte(9).Byte(2).Byte(0);
		return body.Byte(0);
	}
	void Open(GoTo::DungeonKind kind, int count) {
		Game();
		MyHero().level = 70;
		GoTo::Dungeons(kind);
		Reply(kind == GoTo::kHeroDungeons ? 190 : 243, kind == GoTo::kHeroDungeons ? DungeonList(count) : PetList(count));
		// Empties the log, so that a case sees just the requests it causes itself.
		Sent();
	}
	// Dungeon 2, the rounds left, the seconds a round takes, and the seconds until the present one
	// ends.
	static Body Running(int rounds) { return Body().Word(2).Byte(rounds).Word(60).Word(60); }
	const Body kOffer = Body().Byte(19).Word(2).Byte(5).Byte(1).Word(60).Word(0).Byte(0).Text("501|");
	// Four cards to a row, in the window's own coordinates: card 5 lies at 136 + 153 = 289 and 450
	// - 257 = 193.
	void TapCard(int card) { Tap(List()->calPosToUIByOffset({136 + 153 * float(card % 4), 450 - 257 * float(card / 4)})); }
	// Requests and tips come back as one text, so a single comparison also shows that the other
	// didn't happen; an empty one means that the button did nothing of either kind. The three
	// seconds count in cases that measure time.
	std::string Try(const Node* window, int button, int message = 190) {
		Step(3); // earlier tips go
		Sent();
		Tap(window, button);
		Step();
		return Sent(message) + Tips();
	}
	template <class Condition> bool Until(Condition condition) {
		// Gives up after 1200 steps of 0.1, two minutes of game time, so a condition that isn't
		// met fails the case instead of hanging it.
		for (int step = 0; step < 1200 && !condition(); ++step) Leap(0.1f);
		return condition();
	}
};

}

// ---- The list

TEST_CASE_FIXTURE(Dungeons, "dungeons: the window waits unseen for its list, and any other news closes it") {
	Game();
	Sent();
	GoTo::Dungeons(GoTo::kHeroDungeons);
	// 0B is operation 11, the one that the list's reply begins with.
	CHECK(Sent(190) == "190: 0B");
	CHECK(!List()->isVisible());
	// The hidden window must already hold back touches, or this tap would make the hero walk.
	Tap(Point{480, 200});
	Step(1);
	CHECK(Sent(Msg::kMove) == "");
	Reply(190, DungeonList(2));
	CHECK(List()->isVisible());
	const CopyInfo& read = Store().copies.at(1);
	CHECK(std::vector{read.id, read.sweepLevel, read.value1, read.maxCount, read.usedCount, read.value2, int(read.canSweep), read.grade, read.cost} == std::vector{2, 40, 7, 3, 1, 8, 1, 2, 700});
	CHECK(read.awardIds == std::vector{-2, 100, 501});
	CHECK(read.name + read.desc + read.detail1 + read.detail2 == "NameAbout 2OneTwo");
	CHECK(std::pair(Store().listValue, Store().sweepLevel) == std::pair(9, 35));

	Reply(190, Body().Byte(12).Byte(0).Byte(4).Text("No"));
	CHECK(Tips() == "No");
	CHECK(List());
	// Plays left are summed up per dungeon and don't go below zero: 5 - 2 = 3, and 3 - 4 counts as
	// 0.
	Reply(190, Body().Byte(13).Byte(2).Word(2).Byte(5).Byte(2).Word(3).Byte(3).Byte(4));
	CHECK(!List());
	CHECK(DataMgr::GetInstance()->GetMainMenu().copyNum == 3);
	// The same sum from another message: (5 - 1) + (3 - 0) = 7.
	Reply(190, Body().Byte(10).Byte(2).Byte(2).Byte(5).Byte(1).Byte(3).Byte(3).Byte(0));
	CHECK(DataMgr::GetInstance()->GetMainMenu().copyNum == 7);
}

TEST_CASE_FIXTURE(Dungeons, "dungeons: lists of any length get their cards") {
	for (int count = 0; count <= 8; ++count) {
		CAPTURE(count);
		Open(GoTo::kHeroDungeons, count);
		// Five dungeons at most get cards, and one more card follows them, whose text depends on
		// its place. With 8 dungeons there are still 6 cards.
		const int extra = std::min(count, 5);
		CHECK(Grid()->GetCellNum() == extra + 1);
		CHECK(Says(Grid()->getCellByIndex(extra), Str(extra == 4 ? 26833 : 26811 + std::min(extra, 4))));
		// The additional card is chosen and the places of the buttons are tapped; it must not
		// enter or sweep a dungeon.
		TapCard(extra);
		Tap(List()->calPosToUIByOffset({800, 134}));
		Tap(List()->calPosToUIByOffset({800, 66}));
		CHECK(Sent(190) == "");
		RemoveWindow<CopyLayer>();

		Open(GoTo::kPetDungeons, count);
		CHECK(Grid()->GetCellNum() == std::min(count, 6));
		// The pets' list has no additional card, so an empty one leaves nothing to enter.
		CHECK(Try(List(), 103, 243) == (count > 0 ? "243: 02 00" : ""));
		RemoveWindow<CopyLayer>();
	}
}

TEST_CASE_FIXTURE(Dungeons, "dungeons: the chosen one is entered or swept") {
	Open(GoTo::kHeroDungeons, 5);
	CHECK(Try(List(), 101) == "190: 0C 02 00"); // the first with plays left
	CHECK(Try(List(), 102) == "190: 13 02 00");
	TapCard(0);
	CHECK(Try(List(), 102) == Str(14212));
	// A fresh list keeps the chosen card. Entering is asked for though its plays are used up;
	// unlike the sweep, that isn't refused here.
	Reply(190, DungeonList(5));
	CHECK(Try(List(), 101) == "190: 0C 01 00");
	// One below the sweep level that came with the list, so the level is named as the reason.
	MyHero().level = 34;
	TapCard(2);
	CHECK(Try(List(), 102) == "Sweeping opens at level 35.");

	Tap(List()->calPosToUIByOffset({755, 290})); // its id is the close button's tag
	CHECK(List());
	Tap(List()->calPosToUIByOffset({845, 290}));
	REQUIRE(FindIn<ItemInfoDialog>(List()));
	FindIn<ItemInfoDialog>(List())->removeFromParent();

	CGuide& guide = DataMgr::GetInstance()->GetGuide();
	// At this step of the guide a fresh list chooses anew, the first with plays left, instead of
	// keeping card 2. The choice falls as the list arrives, so the guide may be off again before
	// the button is pressed.
	guide.isGuiding = true;
	guide.guideIndex = 34;
	Reply(190, DungeonList(5));
	guide.isGuiding = false;
	CHECK(Try(List(), 101) == "190: 0C 02 00");

	MyHero().level = 70;
	// The fifth card can be entered from level 70 on, and leads elsewhere: a tip is shown, and the
	// list closes.
	TapCard(4);
	CHECK(Try(List(), 101).find("material dungeons") != std::string::npos);
	CHECK(!List());
}

TEST_CASE_FIXTURE(Dungeons, "dungeons: a pet dungeon must be open and paid for") {
	Open(GoTo::kPetDungeons, 6);
	HeroDetailData& purse = MyHero().DetailData;
	// Both kinds of coins pay together: 60 + 39 = 99 falls one short of the 100 that card 1 costs,
	// and 60 + 40 is just enough.
	purse.coin = 60;
	purse.lockedCoin = 39;
	TapCard(1);
	CHECK(Try(List(), 103, 243) == "");
	REQUIRE(FindIn<NoteDialog1>(Game()));
	FindIn<NoteDialog1>(Game())->removeFromParent();
	purse.lockedCoin = 40;
	CHECK(Try(List(), 103, 243) == "243: 02 01");
	TapCard(3);
	CHECK(Try(List(), 103, 243) == Str(18201));
	TapCard(4);
	// The fifth card of the pets' list sends another message and opens a window of its own, which
	// has to go before the list is opened again.
	CHECK(Try(List(), 103, 214) == "214: 06");
	CHECK(!List());
	RemoveWindow<ClimbTowerMonsterLayer>();

	Open(GoTo::kPetDungeons, 6);
	TapCard(2);
	CHECK(Try(List(), 104, 243) == "243: 03 02");
	// The pets' list closes with the request, while the hero's stays until the offer comes.
	CHECK(!List());
	Open(GoTo::kPetDungeons, 6);
	TapCard(2);
	CHECK(Try(List(), 103, 243) == ""); // without its ticket
	// FE 05 00 00 is the ticket's id, 1534 or 0x05FE, with its lowest byte first.
	CHECK(Try(FindIn<MarketChouQuTip>(Game()), 101, 221) == "221: 02 01 FE 05 00 00 01");
	Tap(List(), 103);
	CHECK(!FindIn<MarketChouQuTip>(Game())); // it is on its way
}

// ---- Sweeping

TEST_CASE_FIXTURE(Dungeons, "sweeping: the window follows the server through a sweep") {
	Open(GoTo::kHeroDungeons, 3);
	const auto offer = [&](int used, const char* awards) { Reply(190, Body().Byte(19).Word(2).Byte(5).Byte(used).Word(60).Word(0).Byte(0).Text(awards)); };
	// All five plays are used, so there is no number of rounds to choose. The start is sent all
	// the same, and the server has to refuse it.
	offer(5, "-1|501|502");
	CHECK(!List());
	CHECK(!Store().isSweeping);
	CHECK(Says(Sweep(), "Small iron ore"));
	CHECK(!Says(Sweep(), "Iron ore"));
	Tap(FindIn<AwardIcon>(Sweep()));
	CHECK(FindIn<ItemBriefInfoDialog>(Sweep()));
	Tap(Point{10, 10});
	Tap(Sweep(), 106);
	CHECK(!FindIn<ListOptionDialog>(Sweep()));
	CHECK(Try(Sweep(), 102) == "190: 14 02 00 01");
	Reply(190, Body().Byte(20).Byte(0).Text("Too poor"));
	CHECK(Try(Sweep(), 100) == "190: 15"); // one from before the game's start may be in its way

	offer(1, "-1|501|");
	Tap(Sweep(), 106);
	Tap(Sweep()->calPosToUIByOffset({770, 165}));
	// Three rounds of 700, the cost that the list gave for dungeon 2.
	CHECK(Says(Sweep(), "2100"));
	CHECK(Try(Sweep(), 102) == "190: 14 02 00 03");
	// Two rounds are done and three are left, 10 seconds of the present one and two whole ones: 10
	// + 2 * 60 = 130, shown as 00:02:10. The 5 below is the total, 2 + 3.
	Reply(190, Body().Byte(22).Word(2).Byte(3).Word(60).Word(10).Text("-1|50|,,-5|501|2|"));
	CHECK(Says(Sweep(), "00:02:10"));
	CHECK(Says(Sweep(), "5"));
	CHECK(Store().sweepTexts == std::vector<std::string>{"Experience 50", "Items Small iron ore*2"});
	// One row for each finished round, and one more for the round that is running.
	CHECK(SweepRows() == 3);
	CHECK(Sent(190) == "190: 13 02 00");
	// The offer that was asked for along with the state must not end the sweep; it only brings
	// other awards and the price, 5 * 700.
	offer(1, "502|");
	CHECK(Store().isSweeping);
	CHECK(!Says(Sweep(), "Small iron ore"));
	CHECK(Says(Sweep(), "3500")); // all five rounds

	CHECK(Try(Sweep(), 105) == "190: 1F");
	Reply(190, Body().Byte(31).Text("Pay?"));
	CHECK(Try(FindIn<DialogOKCancel>(Game()), 101) == "190: 1E");
	Reply(190, Body().Byte(30).Word(0).Byte(0).Text("Too poor")); // the sweep goes on
	CHECK(Sent(190) == "");
	Reply(190, Body().Byte(30).Word(0).Byte(1).Text(""));
	CHECK(Says(Sweep(), "00:00:00"));
	// A hurried sweep has ended, so the client closes it at once without a tap.
	CHECK(Sent(190) == "190: 15");

	Reply(190, Body().Byte(21).Byte(1));
	CHECK(!Store().isSweeping);
	CHECK(SweepRows() == 0);
	CHECK(Try(Sweep(), 100) == ""); // rounds are left
}

TEST_CASE_FIXTURE(Dungeons, "sweeping: what has begun runs, whatever follows its start, and with its window closed") {
	Game();
	// 0 stands for no further message, 19 for an offer and 22 for the sweep's state, each with the
	// window left open and closed before the answer.
	for (int next : {0, 19, 22})
		for (bool closes : {false, true}) {
			CAPTURE(next);
			CAPTURE(closes);
			Reply(190, kOffer);
			Step(1);
			Sent();
			Tap(Sweep(), 102);
			// A second tap before the answer must not start, and pay for, a second sweep.
			Tap(Sweep(), 102);
			CHECK(Sent(190) == "190: 14 02 00 01");
			if (closes) Tap(Sweep(), 100);
			Reply(190, Body().Byte(20).Byte(1).Add(Running(2)));
			if (next == 19) Reply(190, kOffer);
			if (next == 22) Reply(190, Body().Byte(22).Add(Running(2)).Text(""));
			CHECK(Store().isSweeping);
			CHECK(Sent(190) == (next == 22 ? "190: 13 02 00" : ""));
			if (Sweep()) CHECK(SweepRows() == 1);
			Leap(3600); // the phone slept
			// An hour is sixty rounds long, yet the end of the round is asked for once.
			CHECK(Sent(190) == "190: 17");
			Reply(190, Body().Byte(23).Word(2).Byte(0).Word(60).Text("-1|50|"));
			// Without an offer nothing has opened the window again, and the rows can't be counted.
			if (!Sweep()) Reply(190, kOffer);
			CHECK(SweepRows() == 1);
			Sent();
			CHECK(Try(Sweep(), 100) == "190: 15"); // all is done
			// Ends the sweep, so that the next turn of the loop doesn't find it in the store.
			Reply(190, Body().Byte(21).Byte(1));
		}
}

TEST_CASE_FIXTURE(Dungeons, "sweeping: a window that closes behind a finished sweep doesn't stop the next one") {
	Game();
	Reply(190, Body().Byte(20).Byte(1).Add(Running(1)));
	Reply(190, Body().Byte(23).Word(2).Byte(0).Word(60).Text("-1|50|"));
	Reply(190, kOffer);
	// The finished sweep is closed before the new one is asked for. The window must not close it
	// again afterwards, as that would hit the new one.
	CHECK(Try(Sweep(), 102) == "190: 15; 190: 14 02 00 01");
	CHECK(Try(Sweep(), 100) == "");
}

TEST_CASE_FIXTURE(Dungeons, "sweeping: closing the window closes what has ended, and never what may have been paid") {
	const struct {
		std::string name;
		// Try lets three more seconds pass before it taps, so these are a little over 8 and 10
		// seconds: the answer still counts as awaited after the first, and as lost after the
		// second.
		float seconds; // since the start was asked for
		Body answer;
		std::string sent;
	} cases[] = {
		{"awaited", 5, {}, ""},
		{"lost", 7, {}, "190: 15"},
		{"refused", 0, Body().Byte(20).Byte(0).Text("Close the last one first"), "190: 15"},
		{"it runs", 0, Body().Byte(20).Byte(1).Add(Running(2)), ""},
		{"its state, without an answer", 0, Body().Byte(22).Add(Running(0)).Text(""), "190: 15"},
		{"the last one is closed", 0, Body().Byte(21).Byte(1), ""},
	};
	for (const auto& one : cases) {
		CAPTURE(one.name);
		Game();
		// The store outlives the window, and the last row's sweep would otherwise change what
		// closing sends.
		Store() = {};
		Reply(190, kOffer);
		REQUIRE(Try(Sweep(), 102) == "190: 14 02 00 01");
		Leap(one.seconds);
		if (one.answer.Bytes().size() > 0) Reply(190, one.answer);
		CHECK(Try(Sweep(), 100) == one.sent);
	}
}

TEST_CASE_FIXTURE(Dungeons, "sweeping: the list of dungeons may be opened right behind its window") {
	Game();
	Reply(190, kOffer);
	Tap(Sweep(), 100);
	GoTo::Dungeons(GoTo::kHeroDungeons);
	// The answer about the old sweep comes while the list is awaited, and must not close it as
	// other news would.
	Reply(190, Body().Byte(21).Byte(1));
	Reply(190, DungeonList(2));
	CHECK(List());
}

TEST_CASE_FIXTURE(Dungeons, "sweeping: a round that ends as the player looks in is asked for") {
	Game();
	const auto lookIn = [&] {
		RemoveWindow<CopySweepLayer>();
		Store() = {};
		Reply(190, Body().Byte(20).Byte(1).Add(Running(3)));
		// With its end cleared the round counts as over, so the window asks for its result as soon
		// as it opens.
		Store().sweepRoundEnd = {};
		Sent();
		Reply(190, kOffer);
		CHECK(Sent(190) == "190: 17");
	};
	lookIn();
	Step(5);
	Tap(Sweep(), 100);
	CHECK(Sent(190) == ""); // it may run
	lookIn();
	Reply(190, Body().Byte(23).Word(2).Byte(2).Word(60).Text("-1|50|"));
	// The finished round and the running one. The total is 1 + 2 = 3, and two whole rounds of 60
	// seconds are left.
	CHECK(SweepRows() == 2);
	for (const char* text : {"3", "00:02:00"}) CHECK(Says(Sweep(), text));
	lookIn();
	CHECK(Try(Sweep(), 102) == "190: 14 02 00 01");
	// Belongs to the old sweep, though the new one has been asked for already.
	Reply(190, Body().Byte(23).Word(2).Byte(0).Word(60).Text("-1|50|")); // it was the last one
	CHECK(Sent(190) == ""); // or the new sweep would be stopped
	Reply(190, Body().Byte(20).Byte(1).Add(Running(1)));
	CHECK(Store().IsSweepRunning());
	lookIn();
	Leap(60); // no answer: it had ended
	// The start goes out without closing the old sweep first, as nobody has said how it ended. The
	// refusal then tells that it is still there, and closing the window clears it away.
	CHECK(Try(Sweep(), 102) == "190: 14 02 00 01");
	Reply(190, Body().Byte(20).Byte(0).Text("Close the last one first"));
	CHECK(Try(Sweep(), 100) == "190: 15");
}

TEST_CASE_FIXTURE(Dungeons, "sweeping: an impatient second tap neither stops nor pays again, however slow the answer, and in a new window too") {
	constexpr int kStart = 102;
	const struct {
		int message;
		Body offer, answer;
		const char *start, *next;
	} kinds[] = {
		{190, kOffer, Body().Byte(20).Byte(1).Add(Running(2)), "190: 14 02 00 01", "190: 15"},
		{243, Body().Byte(3).Byte(1), Body().Byte(4).Byte(1).Byte(1).Byte(1).Byte(1).Text("A wolf"), "243: 04 01 01", "243: 04 01 01"},
	};
	Open(GoTo::kPetDungeons, 3);
	RemoveWindow<CopyLayer>();
	for (const auto& kind : kinds)
		for (float delay : {0.05f, 0.7f, 2.f, 5.f})
			for (bool reopens : {false, true}) {
				CAPTURE(kind.message);
				CAPTURE(delay);
				CAPTURE(reopens);
				// The store remembers the press, which is how the guard reaches into a new window;
				// it has to be cleared between the rows.
				Store().sweepButton = {};
				Store().isSweeping = false;
				RemoveWindow<CopySweepLayer>();
				Reply(kind.message, kind.offer);
				Step(1);
				Sent();
				// The place is kept rather than the button, since the finger taps there again
				// whatever lies below it by then: for the hero what closes the sweep, for the pets
				// another paid start.
				const Point button = finger::middle(finger::findButton(Sweep(), kStart));
				Tap(button);
				CHECK(Sent(kind.message) == kind.start);
				if (reopens) {
					RemoveWindow<CopySweepLayer>();
					Reply(kind.message, kind.offer);
				}
				// Up to the answer taps are ignored, however long it takes. The answer starts a
				// short pause: a tap 0.2 seconds after it is still ignored, and one at 0.2 + 0.3 =
				// 0.5 counts.
				Step(delay);
				TapAtOnce(button);
				Reply(kind.message, kind.answer);
				Step(0.2f);
				TapAtOnce(button);
				CHECK(Sent(kind.message) == "");
				Step(0.3f);
				TapAtOnce(button); // he has seen it
				CHECK(Sent(kind.message) == kind.next);
			}
}

TEST_CASE_FIXTURE(Dungeons, "sweeping: a double click on the number of rounds doesn't begin them") {
	Open(GoTo::kPetDungeons, 3);
	RemoveWindow<CopyLayer>();
	Reply(243, Body().Byte(3).Byte(1));
	Tap(Sweep(), 106);
	const Point five = Sweep()->calPosToUIByOffset({820, 75}); // the button that begins them lies below
	Tap(five);
	CHECK(Says(Sweep(), "5"));
	// The list of numbers is gone after the first tap, so this one reaches the start button, which
	// must not take it yet.
	TapAtOnce(five);
	CHECK(Sent(243) == "");
	Tap(five);
	CHECK(Sent(243) == "243: 04 01 05");
}

TEST_CASE_FIXTURE(Dungeons, "sweeping: hurrying names its price first, and buys what it was asked for") {
	Game();
	Reply(190, kOffer);
	const auto hurry = [&] {
		CHECK(Try(Sweep(), 105) == "190: 1F");
		Reply(190, Body().Byte(31).Text("Pay?"));
		CHECK(Sent(190) == "");
		REQUIRE(FindIn<DialogOKCancel>(Game()));
	};
	const auto agree = [&] { return Try(FindIn<DialogOKCancel>(Game()), 101); };
	hurry(); // a pause before the next sweep
	// No sweep runs, so what is paid for is the pause, and the start follows in the same breath.
	CHECK(agree() == "190: 1E; 190: 14 02 00 01");
	Reply(190, Body().Byte(20).Byte(1).Add(Running(2)));
	// This success ends the pause and not the sweep that has just begun. Taken for the latter it
	// would close a sweep that was paid for.
	Reply(190, Body().Byte(30).Word(0).Byte(1).Text("")); // in any order
	CHECK(Sent(190) == "");
	CHECK(Store().isSweeping);

	hurry();
	CHECK(agree() == "190: 1E");
	Reply(190, Body().Byte(30).Word(0).Byte(0).Text("Too poor"));
	hurry();
	CHECK(agree() == "190: 1E");
	Step(4);
	// The price of a question that is already answered must not ask the player to pay again.
	Reply(190, Body().Byte(31).Text("Pay?")); // he had tapped twice
	CHECK(!FindIn<DialogOKCancel>(Game()));
	Tap(Sweep(), 100);
	Reply(190, Body().Byte(30).Word(0).Byte(1).Text("")); // the player doesn't watch
	// The sweep was bought to its end, so it is closed even without a window.
	CHECK(Sent(190) == "190: 15");

	Reply(190, Body().Byte(20).Byte(1).Add(Running(2)));
	Reply(190, kOffer);
	hurry();
	Reply(190, Body().Byte(21).Byte(1));
	// Agreeing must not pay for a sweep that is over.
	CHECK(agree() == ""); // it has ended meanwhile
	CHECK(Try(Sweep(), 102) == "190: 14 02 00 02");
	Reply(190, Body().Byte(31).Text("Pay?")); // from before the sweep
	CHECK(!FindIn<DialogOKCancel>(Game()));
}

TEST_CASE_FIXTURE(Dungeons, "dungeons: a list that never comes covers the screen for ten seconds") {
	Game();
	GoTo::Dungeons(GoTo::kHeroDungeons);
	REQUIRE(List());
	// Nine seconds are short of the limit, and eleven are past it.
	Step(9);
	CHECK(List());
	Step(2);
	CHECK(!List());
}

TEST_CASE_FIXTURE(Dungeons, "sweeping: a pet dungeon's rounds are five at most, and cost what one does") {
	Open(GoTo::kPetDungeons, 3);
	RemoveWindow<CopyLayer>();
	Reply(243, Body().Byte(3).Byte(1));
	Tap(Sweep(), 106);
	CHECK(TextsOf(FindIn<ListOptionDialog>(Sweep())) == "1|2|3|4|5|");
	Tap(Sweep()->calPosToUIByOffset({770, 215}));
	// Still the price of one round, 100 for id 1, though two are chosen.
	CHECK(Says(Sweep(), "100"));
	CHECK(Try(Sweep(), 102, 243) == "243: 04 01 02");
	Reply(243, Body().Byte(4).Byte(0).Byte(9).Byte(1).Byte(2).Text("A wolf").Text("A fox")); // the first two may be any
	CHECK(SweepRows() == 2);
	CHECK(!Says(Sweep(), Str(14213)));
	Tap(Sweep(), 102);
	Tap(Sweep(), 100);
	// The answer brings the window back with its own round alone; the two earlier rows are gone.
	Reply(243, Body().Byte(4).Byte(0).Byte(9).Byte(1).Byte(1).Text("A hare")); // late
	CHECK(SweepRows() == 1);
	for (const std::string& text : {std::string("100"), Str(14218), Str(14220)}) CHECK(Says(Sweep(), text));
	CHECK(Try(Sweep(), 102, 243) == "243: 04 01 01");
}

TEST_CASE_FIXTURE(Dungeons, "sweeping: what the hero's dungeons cost isn't spent from the pets' window") {
	Open(GoTo::kHeroDungeons, 3);
	Reply(190, Body().Byte(19).Word(2).Byte(5).Byte(1).Word(60).Word(0).Byte(0).Text("501|"));
	const Body price = Body().Byte(31).Text("Pay?");
	const Body running = Body().Byte(22).Word(2).Byte(3).Word(60).Word(10).Text("");
	// Leaves a sweep of the hero's in the store, with a price asked for, before the pets' window
	// opens. Both use the same window class, so nothing of the first may show or be paid in the
	// second.
	Reply(190, running);
	CHECK(Try(Sweep(), 105) == "190: 1F");
	Reply(190, Body().Byte(21).Byte(1));

	Open(GoTo::kPetDungeons, 3);
	RemoveWindow<CopyLayer>();
	Reply(243, Body().Byte(3).Byte(1));
	CHECK(SweepRows() == 0);
	CHECK(Says(Sweep(), Str(14213)));
	CHECK(Try(Sweep(), 105) == "");
	Reply(190, price);
	CHECK(Sent(190) == "");
	// A round of the hero's adds no row among the pets' rounds.
	Reply(190, Body().Byte(23).Word(2).Byte(0).Word(60).Text("-1|50|"));
	CHECK(SweepRows() == 0);
	CHECK(Try(Sweep(), 100) == "");
}

// ---- With the sample's server

TEST_CASE_FIXTURE(Dungeons, "dungeons: a veteran fights through one, and then sweeps it") {
	sample::Hero& hero = PlayVeteran();
	const int stones = sample::CountItems(hero, 851);
	const auto openList = [&] {
		FindWindow<GameMenu>()->Tap(MenuButton::kDungeons);
		Settle();
		REQUIRE(List());
	};
	const auto press = [&](const Node* window, int button) {
		Tap(window, button);
		Settle();
	};
	openList();
	BattleLayer::Params().SetAutoMode(true);
	press(List(), 101);
	CHECK(MySceneType() == CHero::kDungeon);
	REQUIRE(Until([] { return FindWindow<BattleLayer>(); }));
	REQUIRE(Until([] { return Says(FindWindow<CopyAccountDialog>(), "600"); }));
	Step(1);
	press(FindWindow<CopyAccountDialog>(), 100);
	CHECK(MyHero().sid == 1);
	CHECK(!FindWindow<CopyAccountDialog>());
	// A reference, so that the conditions below see the number change.
	const int& plays = DataMgr::GetInstance()->GetMainMenu().copyNum;
	CHECK(plays == 14);

	openList();
	press(List(), 102);
	press(Sweep(), 106);
	Tap(Sweep()->calPosToUIByOffset({770, 165}));
	press(Sweep(), 102);
	CHECK(SweepRows() == 1);
	REQUIRE(Until([] { return SweepRows() == 2; }));
	// Two of the three rounds are left, at ten seconds each.
	CHECK(Says(Sweep(), "00:00:20"));
	press(Sweep(), 100);
	// The sweep goes on behind the closed window: 14 - 2 = 12 once two rounds are done.
	REQUIRE(Until([&] { return plays == 12; }));

	openList();
	press(List(), 102);
	// The two rounds that ended unseen, and the third that is running.
	CHECK(SweepRows() == 3);
	CHECK(Shows(Sweep(), "|00:00:"));
	REQUIRE(Until([] { return !Store().isSweeping; }));
	CHECK(SweepRows() == 3);
	CHECK(plays == 11);
	// One fight and three swept rounds, with five stones from each.
	CHECK(sample::CountItems(hero, 851) == stones + 4 * 5);
}

TEST_CASE_FIXTURE(Dungeons, "dungeons: a pet dungeon ends with its wheel, which brings the prize and leads home") {
	constexpr int kFirstPrize = 2370, kCount = 60;
	sample::Hero& hero = PlayVeteran();
	const int prizes = sample::CountItems(hero, kFirstPrize);
	FindWindow<GameMenu>()->Tap(MenuButton::kPetDungeons);
	Settle();
	BattleLayer::Params().SetAutoMode(true);
	// The first pet dungeon costs nothing, so the veteran needs neither coins nor a ticket.
	Tap(List(), 103);
	REQUIRE(Until([] { return FindWindow<BattleLayer>(); }));
	CHECK(!List());
	REQUIRE(Until([] { return FindWindow<CopyAccountDialog>(); }));
	CHECK(!FindWindow<BattleLayer>());
	Step(1);
	Shot("pet_dungeon_wheel");
	Tap(Point{480, 320});
	REQUIRE(Until([] { return MyHero().sid == 1; }));
	Settle();
	CHECK(!FindWindow<CopyAccountDialog>());
	// Counted in the client's bag, while the number before came from the server's hero, so both
	// have to agree.
	CHECK(DataMgr::GetInstance()->GetEquip().CountItemNumById(kFirstPrize) == prizes + kCount);
	CHECK(DoesMapTakeTouches());
}
