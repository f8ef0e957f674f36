/*
 * Follows escorts from the first draw to the delivery, in two ways. The tests on GameTest run
 * against the sample server and let the hero walk, so they wait for a state with a limit on the
 * time. Those on DailyTest write the server's replies themselves, to reach refusals, late answers
 * and odd values. The main rule they guard is that neither a tap nor a reply may cost the player a
 * beast or a notice that he hasn't seen.
 */
#include "control/dialogs/ConvoyNotifyDialog.h"
#include "gameUI/activity/daily/DailyActivities.h"
#include "gameUI/activity/escort/ConvoyLayer.h"
#include "gameUI/activity/escort/ConvoyQualityDialog.h"
#include "gameUI/main/talk/NPCChatDialog.h"
#include "sample/server/Npcs.h"
#include "sample/server/World.h"
#include "tests/gameUI/activity/daily/DailyTest.h"

// The amount is 4294968073, too large for 32 bits; the page shows 777, which is its lower half.
static Body Task(int op, int quality) { return Body().Byte(op).Byte(quality).Byte(3).Byte(1).ULongInt(0x100000000 + 777); }

TEST_CASE_FIXTURE(GameTest, "escort: draw, set out and deliver") {
	sample::Hero& hero = PlayVeteran();
	sample::MoveTo(hero, 11, 800, 900);
	Settle();
	sample::FindNpc(23)->choices[0].act(hero);
	Settle();
	Sent();
	ConvoyLayer* window = FindWindow<ConvoyLayer>();
	for (int doubled = 0; doubled < 2; ++doubled) { // the next one would cost, and the answer comes between them
		Tap(window, 101);
		Step(0.15f);
	}
	Step(0.5f); // he reads the new price
	Tap(window, 103);
	Tap(window, 104);
	Tap(FindIn<ConvoyQualityDialog>(window), 103);
	Tap(window, 101);
	Tap(window, 102);
	Tap(DailyTest::Question(), DailyTest::kOK);
	// The test runs once for each SUBCASE, from its start, so the answer meets an open window in
	// one run and a closed one in the other.
	SUBCASE("with the window open") {}
	SUBCASE("when it has closed before the answer") { Tap(window, 100); }
	Settle();
	// Of all these taps three lead to a request: the first draw, the quality 3 picked in the
	// dialog, and setting out. The second draw and the one after the pick send nothing.
	CHECK(Sent(229) == "229: 02 00; 229: 02 03; 229: 03");
	CHECK(!FindWindow<ConvoyLayer>());
	CHECK(MyHero().ConvoyFollow.Quality == 3);
	CHECK(DailyTest::HasButton(MenuButton::kAutoEscort));

	// The cart travels by itself; the limit of 15 seconds keeps the test from running forever if
	// it gets stuck.
	for (int second = 0; second < 15 && MyHero().ConvoyState != 0; ++second) Step(1);
	CHECK(MyHero().ConvoyState == 0);
	CHECK(!DailyTest::HasButton(MenuButton::kAutoEscort));
}

TEST_CASE_FIXTURE(GameTest, "escort: a cart is led from the hub to the gate, and changed on the way") {
	constexpr int kCaravan = 20, kFirstButton = 101, kSecondButton = 102;
	const auto notice = [] { return FindIn<ConvoyNotifyDialog>(InGameLayer()); };
	// Waits up to 300 times 0.1, or 30 seconds of the game. REQUIRE ends the test at once if
	// nothing came, as the taps that follow would have no dialog to go to.
	const auto walkUntil = [&](auto isThere) {
		for (int step = 0; step < 300 && !isThere(); ++step) Leap(0.1f);
		REQUIRE(isThere());
	};
	sample::Hero& hero = PlayVeteran();
	// Taken before the start, so that the check at the end sees exactly the 3000 that the delivery
	// pays.
	const int64_t coins = sample::Amount(hero, sample::kCoins);
	DailyActivities::Start(kCaravan);
	walkUntil([] { return FindIn<NPCChatDialog>(InGameLayer()); });
	RemoveWindow<NPCChatDialog>();
	sample::FindNpc(2)->choices[0].act(hero);
	walkUntil(notice);
	Shot("caravan_start");
	// By hand each notice needs a tap, one at the start and one at the change. By itself the
	// second button is tapped once, and no further tap may be needed until the question at the
	// gate.
	SUBCASE("by hand") {
		Tap(notice(), kFirstButton);
		walkUntil(notice);
		Shot("caravan_change");
		Tap(notice(), kFirstButton);
	}
	SUBCASE("by itself") { Tap(notice(), kSecondButton); }
	walkUntil(DailyTest::Question);
	CHECK(MyHero().ConvoyFollow.Quality == 1);
	Tap(DailyTest::Question(), DailyTest::kOK);
	Settle();
	CHECK(MyHero().ConvoyState == 0);
	CHECK(sample::Amount(hero, sample::kCoins) == coins + 3000);
	CHECK(!DailyTest::HasButton(MenuButton::kAutoConvoy));
	// Leading the cart must not leave the map locked after the delivery.
	CHECK(DoesMapTakeTouches());
}

TEST_CASE_FIXTURE(DailyTest, "escort: the best cart is only changed when the player says so twice") {
	Reply(199, Body().Word(10).Byte(1).Byte(4));
	Reply(229, Body().Byte(15).Text("Change it?"));
	const engine::Node* notice = FindIn<ConvoyNotifyDialog>(InGameLayer());
	// The first yes sends nothing and leaves the same notice open, so the pointer is still good
	// for the second.
	Tap(notice, 101);
	CHECK(Sent(13) == "");
	Tap(notice, 101);
	CHECK(Sent(13) == "13: 02 01 00 01 00 00 00");
}

TEST_CASE_FIXTURE(GameTest, "escort: a step on the way to a mine ends in a talk with its NPC") {
	constexpr int kTown = 11, kNpc = 23;
	sample::MoveTo(PlayVeteran(), kTown, 800, 900);
	Settle();
	Sent();
	int number = 2; // the kind of the step, or anything else: he is here
	SUBCASE("told by its kind") {}
	SUBCASE("told by his scene") { number = kTown; }
	Reply(229, Body().Byte(17).Word(kNpc).UInt(number).UInt(0).UInt(0));
	// Both runs must end in the talk, since the number in the reply can't be relied on to tell the
	// scene.
	for (int second = 0; second < 15 && !FindIn<NPCChatDialog>(InGameLayer()); ++second) Step(1);
	CHECK(FindIn<NPCChatDialog>(InGameLayer()));
}

TEST_CASE_FIXTURE(DailyTest, "escort: what the page says, and replies that find it closed") {
	const auto page = [](int quality, int cost) { return Task(1, quality).UInt(cost).Byte(1).Text(""); };
	Reply(229, page(4, 500));
	ConvoyLayer* window = FindWindow<ConvoyLayer>();
	CHECK(Says(window, Str(19200)));
	CHECK(Shows(window, "777|"));
	// The bytes 3 and 1 in Task are the limit and the count, shown the other way round.
	CHECK(Says(window, "1/3"));
	// There is no name for a quality of 9, so the page falls back on a general one instead of
	// failing.
	Reply(229, page(9, 500));
	CHECK(Shows(window, "Your beast|Experience"));
	Reply(229, page(1, 0));
	CHECK(Says(window, Str(19201)));
	// A beast of quality 1 sets out without a question, unlike the drawn one in the first test.
	Tap(window, 102);
	CHECK(Sent(229) == "229: 03");

	Tap(window, 100);
	Reply(229, Body().Byte(18).Byte(0).Byte(0)); // as after each login
	Reply(229, Body().Byte(3).Byte(1).Text("Go").Word(11).Word(5));
	CHECK(IsTipped("Go"));
	CHECK((MyHero().ConvoyState == HeroData::kBeastEscort && MyEscort().IsAutoConvoy)); // it has begun all the same

	// The byte after the op decides about the button: 2 takes it away and 1 brings it back, with
	// the same quality of 3.
	Reply(229, Body().Byte(18).Byte(2).Byte(3));
	CHECK(!HasButton(MenuButton::kAutoEscort));
	Reply(229, Body().Byte(18).Byte(1).Byte(3));
	CHECK(HasButton(MenuButton::kAutoEscort));
	// This op ends with the scene 2 and the NPC 201 and has no price, and RefreshNum then reads
	// -1.
	Reply(229, Task(4, 3).Word(2).Word(201));
	const ConvoyData& task = DataMgr::GetInstance()->GetHero().yunShou;
	CHECK(std::vector{task.TargetScene, task.TargetNpc, task.RefreshNum} == std::vector{2, 201, -1});
}

TEST_CASE_FIXTURE(DailyTest, "escort: no draw takes the place of a beast that the player can't have seen") {
	constexpr int kClose = 100, kDraw = 101;
	const Body drawn = Body().Byte(2).Byte(1).Text("").Byte(3).Byte(3).Byte(1).ULongInt(777).UInt(500);
	const auto draw = [&] {
		Tap(FindWindow<ConvoyLayer>(), kDraw);
		return Sent(229);
	};
	// Twelve cases: a free and a paid draw, three waiting times, and the window left open or
	// opened again. In each the second draw is held back, first for want of the answer, however
	// long it takes, and then for half a second after it, so that the player can see what he got.
	for (int price : {0, 500}) {
		for (float seconds : {0.7f, 2.f, 5.f}) {
			for (bool reopens : {false, true}) {
				CAPTURE(price);
				CAPTURE(seconds);
				CAPTURE(reopens);
				const Body page = Task(1, 1).UInt(price).Byte(1).Text("");
				Reply(229, page);
				CHECK(draw() == "229: 02 00");
				if (reopens) {
					Tap(FindWindow<ConvoyLayer>(), kClose);
					Reply(229, page); // from before the draw
				}
				Step(seconds);
				CHECK(draw() == "");
				Reply(229, drawn);
				CHECK(draw() == "");
				Step(0.5f);
			}
		}
	}
	// Each round takes 0.05 and 0.45 seconds, so two draws a second all go through. The pause
	// mustn't be so long that it swallows the taps of a player who does see each beast.
	for (int twiceASecond = 0; twiceASecond < 5; ++twiceASecond) {
		CHECK(draw() == "229: 02 00");
		Step(0.05f);
		Reply(229, drawn);
		Step(0.45f);
	}
}

TEST_CASE_FIXTURE(DailyTest, "escort: attacks, and the notices on the way to a mine") {
	// A byte of 0 brings a refusal, shown as a tip, and 1 a question that the player has to
	// answer.
	Reply(229, Body().Byte(7).UInt(8).Byte(0).Text("Too strong"));
	CHECK(IsTipped("Too strong"));
	Reply(229, Body().Byte(7).UInt(8).Byte(1).Text("Sure?"));
	CHECK((Question()->z() == 100 && Question()->priority() == -135));
	// The old question is taken away, so that the next one found is surely the one from op 10.
	RemoveWindow<DialogOKCancel>();
	Reply(229, Body().Byte(10).UInt(8).Byte(1).Text("Attack?"));
	CHECK(Says(Question(), "Attack?"));

	const auto mine = [](int op, int kind, const char* text) { return Body().Byte(op).Word(201).UInt(kind).UInt(-5).UInt(9).Text(text); };
	const auto notice = [] { return TextsOf(FindIn<ConvoyNotifyDialog>(InGameLayer())); };
	Reply(229, mine(14, 2, "First"));
	Reply(229, mine(14, 4, "Second"));
	CHECK(!Question());
	// The first notice is still waiting for an answer, so the second one is dropped, along with
	// its kind.
	CHECK(Holds(notice(), "First"));
	CHECK(MyEscort().MineTaskKind == 2);
	for (const auto& [message, goes] : {std::pair{199, Body().Word(10).Byte(0).Byte(0)}, {229, Body().Byte(18).Byte(0).Byte(0)}}) {
		Reply(message, goes);
		CHECK(Holds(notice(), "First")); // it may be the next cart's
	}
	// Once the cart has gone, the old notice may stay on the screen, but a new one now replaces
	// it.
	Reply(229, mine(14, 4, "Third"));
	CHECK(Holds(notice(), "Third"));

	Sent();
	Reply(229, mine(17, 3, ""));
	CHECK(Sent() == "");
	JoinTeam();
	Reply(229, mine(11, 2, "Fourth"));
	CHECK(IsTipped(Str(15403)));
	// A team can't go to a mine: the tip says so, and the notice from before keeps its text.
	CHECK(MyEscort().MineText == "Third");

	Reply(229, Body().Byte(15).Text("Change it?"));
	Reply(229, Body().Byte(12).Text("Delivered"));
	// The question is given a second before the tap, as a fresh one doesn't take it at once.
	Step(1);
	Tap(Question(), kOK);
	Step();
	// 0D is op 13, the answer to the delivery, and with it the notice about changing the cart goes
	// too.
	CHECK(Sent(229) == "229: 0D");
	CHECK(!FindIn<ConvoyNotifyDialog>(InGameLayer()));
}
