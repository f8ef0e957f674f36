/*
 * Tests the small games behind the daily activities: the dice board on message 213, the quiz on
 * 198, finger guessing on 232, and donations and sign-in on 199. No server answers here. A test
 * plays the server's part with Reply(), lets time pass with Step() or Leap(), and reads the
 * requests back with Sent(). Much of it is about timing: taps during an animation, replies that
 * come late or after the window has closed, and steps that must be sent once. The menu's counters
 * and flags are checked as well, since they outlive the windows.
 */
#include "control/dialogs/NoteDialog1.h"
#include "control/lists/ObjGridScrollView.h"
#include "control/lists/ObjScrollView.h"
#include "gameUI/activity/games/AdvancePathLayer.h"
#include "gameUI/activity/games/AnimaDonateLayer.h"
#include "gameUI/activity/games/DailyQuestionLayer.h"
#include "gameUI/activity/games/DailySignInLayer.h"
#include "gameUI/activity/games/FingerGuessLayer.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "tests/gameUI/activity/daily/DailyTest.h"
#include "world/characters/qov_hero.h"

using engine::Point;

// ---- The dice board

namespace {
// Starts each dice test with the board open and three players on it. Opening sends two requests,
// which the constructor checks and thereby removes from the record.
struct BoardTest : DailyTest {
	static constexpr Point kDie{794, 108};

	BoardTest() {
		Reply(213, Body().Byte(1).Byte(1));
		CHECK(Sent() == "213: 02; 213: 0D");
		List({{kMe, 0}, {8, 5}, {9, 6}});
	}
	static AdvancePathLayer* Board() { return FindWindow<AdvancePathLayer>(); }
	// Plays the server's list of players. A player who is missing from a later list has left the
	// board.
	void List(const std::vector<std::pair<int, int>>& players) {
		Body body = Body().Byte(2).Byte(1).Byte(int(players.size()));
		for (const auto& player : players) body.UInt(player.first).Byte(player.second).Byte(0).Byte(1).Byte(30).Text("Player");
		Reply(213, body);
	}
	// Plays the result of a roll. The last number is the wait in seconds before the next roll.
	void Move(int id, int square, int multiplier, int cooldown) { Reply(213, Body().Byte(3).Byte(1).UInt(id).Byte(square).Byte(multiplier).Word(cooldown)); }
	// Compares exact positions, so it holds only when the figure has finished its walk to the
	// square.
	static bool StandsOn(int id, int square) { return Board()->CharacterOf(id)->position() == DiceBoard::PlaceOf(square); }
};
}

TEST_CASE_FIXTURE(BoardTest, "dice: a roll is walked and reported once, whatever others do meanwhile") {
	Tap(kDie);
	// The second tap comes before the reply and must not ask for another roll.
	Tap(kDie);
	CHECK(Sent(213) == "213: 03");
	Move(kMe, 4, 2, 100);
	Move(8, 7, 3, 0);
	// This list already has the hero on square 4 while his roll is still being shown. It must
	// neither cut the walk short nor cause a second report.
	List({{kMe, 4}, {8, 7}, {9, 6}});
	// The button that closes the board is refused during the roll, with one text at first and
	// another one later.
	Tap(Board(), 100);
	CHECK(IsTipped(Str(21800)));
	Step(0.6f);
	CHECK(IsTipped(Str(21809)));
	Tap(Board(), 100);
	CHECK(IsTipped(Str(21803)));
	List({{kMe, 4}, {8, 7}});
	Step(5);
	CHECK(StandsOn(kMe, 4));
	// 04 reports the finished walk. One report is expected, although two lists and another
	// player's move came in between.
	CHECK(Sent(213) == "213: 04");

	// The wait of 100 seconds from the move is still running, so the die asks first, and OK sends
	// 09. After the reply and a short pause it rolls again.
	Tap(kDie);
	Tap(Question(), kOK);
	CHECK(Sent(213) == "213: 09");
	Reply(213, Body().Byte(9).Byte(1));
	Step(2.1f);
	Tap(kDie);
	CHECK(Sent(213) == "213: 03");

	// With no games left to count, reaching the goal must leave the number at 0.
	MenuStore().rushGateNum = 0;
	Reply(213, Body().Byte(7).Byte(3).Byte(0).Text("Goal"));
	CHECK(!Board());
	CHECK(MenuStore().rushGateNum == 0);
}

TEST_CASE_FIXTURE(BoardTest, "dice: a list removes all who have left, and a row opens its own player") {
	List({});
	// An empty list removes nobody: player 9 is still there.
	CHECK(Board()->CharacterOf(9));
	List({{100, 33}, {11, 34}, {kMe, 2}}); // 100 is also the tag of the duel
	CHECK(!Board()->CharacterOf(8));
	CHECK(!Board()->CharacterOf(9));
	// Square 34 lies beyond the board, whose last square is 33, so player 11 gets no figure. For
	// the same reason the move to 200 below leaves player 100 on 33.
	CHECK(!Board()->CharacterOf(11));
	Move(100, 200, 1, 0);
	Step(1);
	CHECK(StandsOn(100, 33));
	Tap(Point{790, 460});
	CHECK(Holds(Sent(201), "201: 64 00 00 00"));
}

TEST_CASE_FIXTURE(BoardTest, "dice: chests, thieves, duels, and questions that outlive the board") {
	// The order matters: the last case accepts the duel, which sends nothing yet but leaves the
	// duel open for the steps after the loop.
	const struct {
		int op, step, button;
		const char* sent;
	} kCases[] = {{11, 2, kOK, "213: 0B 01"}, {11, 2, kCancel, "213: 0B 00"}, {12, 2, kOK, "213: 0C 01"}, {12, 2, kCancel, "213: 0C 00"}, {6, 1, kCancel, "213: 06 05"}, {6, 1, kOK, ""}};
	for (const auto& one : kCases) {
		Reply(213, Body().Byte(one.op).Byte(one.step).Byte(0));
		Tap(Question(), one.button);
		CHECK(Sent() == one.sent);
	}
	Tap(Board()->Duel(), 101);
	Step(2);
	CHECK(Sent(213) == "213: 06 02");
	Reply(213, Body().Byte(6).Byte(4).Byte(1).Byte(1).Text("Won"));
	Step(3.1f);
	CHECK(!Board()->Duel());
	Sent();

	// The question about the chest is still open when reply 8 closes the board. Its OK must then
	// do nothing instead of reaching for the board that is gone.
	Reply(213, Body().Byte(11).Byte(2));
	Reply(213, Body().Byte(8));
	CHECK(!Board());
	CHECK(MenuStore().rushGateNum == 2);
	Tap(Question(), kOK);
	CHECK(Sent() == "");
}

TEST_CASE_FIXTURE(BoardTest, "dice: reports are kept while the board is closed") {
	Tap(Board(), 100);
	CHECK(Sent() == "209: 01");
	Reply(213, Body().Byte(10).Byte(1).Text("Won|lost"));
	Reply(213, Body().Byte(10).Byte(0).Text("Robbed"));
	Reply(213, Body().Byte(1).Byte(1));
	Tap(Board(), 103);
	// Both reports came while the board was closed. The bar inside the first one comes out as a
	// slash.
	CHECK(Shows(Board(), "Won/lost|Robbed|"));
	MyHero().level = 5;
	Reply(213, Body().Byte(14).Byte(2));
	CHECK(MenuStore().rushGateNum == 0);
}

// ---- The quiz

static Body QuizQuestion(int number, const char* answers = "A|B|C|D") { return Body().Byte(1).Byte(1).Byte(number).Byte(0).Text("Which?").Text(answers); }

TEST_CASE_FIXTURE(DailyTest, "quiz: five questions, one answer each") {
	Reply(198, Body().Byte(4));
	for (int number = 1; number <= 5; ++number) {
		Reply(198, QuizQuestion(number));
		// Waiting more than 20 seconds sends answer 0 for the second question; the taps that
		// follow are too late to send another.
		if (number == 2) Step(20.1f);
		Tap(FindWindow<DailyQuestionLayer>(), 103);
		Tap(FindWindow<DailyQuestionLayer>(), 104);
		Leap(25);
		CHECK(Sent(198) == (number == 2 ? "198: 02 00" : "198: 02 03")); // however late the mark is
		// Four right answers give 10 points each and the missed one gives 5, hence the 45 in the
		// closing text.
		Reply(198, number == 2 ? Body().Byte(2).Byte(0).Byte(1).UInt(5).Text("") : Body().Byte(2).Byte(1).UInt(10));
		Leap(25);
		CHECK(Sent(198) == (number < 5 ? "198: 01" : "")); // once
	}
	CHECK(!FindWindow<DailyQuestionLayer>());
	CHECK(IsTipped("45"));
	CHECK(!MenuStore().MenuActiveFlags[MenuFlag::kQuiz]);
}

TEST_CASE_FIXTURE(DailyTest, "quiz: odd answers, and an end before its next step") {
	Reply(198, Body().Byte(0));
	REQUIRE(FindWindow<DailyQuestionLayer>());
	Reply(198, QuizQuestion(1, "A|B|C|D|E"));
	// A fifth answer is left out, as there is room for four. With two answers, as below, the other
	// places stay empty.
	CHECK(Shows(FindWindow<DailyQuestionLayer>(), "Which?|A|B|C|D|Points"));
	Reply(198, QuizQuestion(2, "X|Y"));
	CHECK(Shows(FindWindow<DailyQuestionLayer>(), "Which?|X|Y|Points"));
	// 99 is no valid answer to mark as the right one, and the end of the quiz arrives before the
	// next question is asked for. After that, no time may bring the request.
	Reply(198, Body().Byte(2).Byte(0).Byte(99).UInt(5));
	Reply(198, Body().Byte(1).Byte(0).Text("Over"));
	CHECK(!FindWindow<DailyQuestionLayer>());
	Step(25);
	CHECK(Sent(198) == "");
}

// ---- Rock, paper, scissors

TEST_CASE_FIXTURE(DailyTest, "finger guessing: a draw and a refusal are played again, a loss ends it") {
	FingerGuessLayer* game = OpenWindow<FingerGuessLayer>();
	game->SetSpaicialGuessType();
	Tap(game, 107);
	// First a draw, then a refusal. After either one the same two taps must lead to one more
	// request.
	for (const Body& outcome : {Body().Byte(1).Byte(1).Byte(2).Text(""), Body().Byte(1).Byte(0).Text("No")}) {
		Tap(game, 102);
		Tap(game, 103);
		Step(4);
		CHECK(Sent(232) == "232: 01 03 01");
		Reply(232, outcome);
		Step(3.1f);
	}
	Tap(game, 104);
	Tap(Question(), kOK);
	CHECK(Sent(232) == "232: 01 03 02");
	Reply(232, Body().Byte(1).Byte(1).Byte(0).Text("Lost"));
	Step(0.5f);
	Shot("finger_guess_lost");
	// Together with the half second before the picture this makes 3.1 seconds, after which a lost
	// game closes itself and asks for the daily list again.
	Step(2.6f);
	CHECK(!FindWindow<FingerGuessLayer>());
	CHECK(Sent(209) == "209: 01");
}

TEST_CASE_FIXTURE(DailyTest, "finger guessing: for fun nothing is asked; a closed game sends nothing") {
	OpenWindow<FingerGuessLayer>()->SetNoAwardMode(true);
	// Without an award the request leaves at once, where the test above had to answer a question
	// first.
	Tap(FindWindow<FingerGuessLayer>(), 104);
	CHECK(Sent() == "232: 01 04 01");
	RemoveWindow<FingerGuessLayer>();
	Tap(OpenWindow<FingerGuessLayer>(), 101);
	Tap(FindWindow<FingerGuessLayer>(), 100);
	Step(2);
	CHECK(Sent(213) == "");
}

// ---- Donations

static Body Donations(int spirit, int left) {
	Body body = Body().Word(6).UInt(spirit).Byte(left);
	// Five billion doesn't fit into 32 bits, so a count cut down on its way to the label would
	// show.
	for (int token : {2357, 2356, 2355, 2354, 0}) body.Word(token).ULongInt(5000000000);
	return body;
}

TEST_CASE_FIXTURE(DailyTest, "donations: the front ball is the level, and nothing is given while the ring turns") {
	AnimaDonateLayer* window = OpenWindow<AnimaDonateLayer>();
	CHECK(Sent() == "199: 06 00");
	Reply(199, Donations(1500, 2));
	CHECK(Says(window, "1500"));
	CHECK(Says(window, "5000000000"));
	Tap(window, 106);
	CHECK(Sent(199) == "199: 07 00 05");
	const auto answer = [&] { Reply(199, Body().Word(7).Byte(5).Byte(2)); }; // the next donation waits for it

	answer();
	Tap(window, 102);
	Tap(window, 105); // one more step in place of the three
	Tap(window, 106);
	// The ring is still turning, so the donate button sends nothing. After 1.5 seconds it has come
	// to rest with level 3 in front.
	CHECK(Sent(199) == "");
	Step(1.5f);
	Tap(window, 106);
	CHECK(Sent(199) == "199: 07 00 03");

	for (int turns : {0, 1}) { // as after a new login: the chosen ball stays, or comes at once
		answer();
		if (turns > 0) Tap(window, 102);
		Reply(199, Donations(10, 2));
		Step(1.5f);
		Tap(window, 106);
		CHECK(Sent(199) == (turns > 0 ? "199: 07 00 04" : "199: 07 00 03"));
	}
}

TEST_CASE_FIXTURE(DailyTest, "donations: the last one closes the window") {
	VipLevel() = 15;
	OpenWindow<AnimaDonateLayer>();
	Reply(199, Donations(10, 2));
	// Two donations are left at first. This one brings the menu's count to 1, and the next closes
	// the window and clears its flag.
	Reply(199, Body().Word(7).Byte(5).Byte(1).UInt(20).Text(""));
	CHECK(MenuStore().animaNum == 1);
	Reply(199, Body().Word(7).Byte(5).Byte(1).UInt(30).Text(""));
	CHECK(!FindWindow<AnimaDonateLayer>());
	CHECK(!MenuStore().MenuActiveFlags[4]);
	Sent();
	Tap(Question(), kOK);
	CHECK(Sent() == "");
	Reply(199, Body().Word(7).Byte(5).Byte(0).Text("No token"));
	// A refusal that comes after the window has closed is still shown, as a note in the game
	// layer.
	CHECK(FindIn<NoteDialog1>(InGameLayer()));
}

// ---- The calendar

TEST_CASE_FIXTURE(DailyTest, "sign-in: today's cell signs, an item's opens it, a currency's does nothing") {
	DailySignInLayer* window = OpenWindow<DailySignInLayer>();
	Body calendar = Body().Word(8).Byte(0).Byte(0).Byte(1).Byte(4);
	for (int id : {60000, 611, 60006, 612}) calendar.Byte(0).UInt(id).UInt(77).Byte(0).Byte(0);
	Reply(199, calendar);
	CHECK(Sent(199) == "199: 08 00 00; 199: 08 00 03");
	const std::vector<engine::MenuItem*> days = ButtonsOf(FindIn<ObjGridScrollView>(window));
	REQUIRE(days.size() == 4);
	// The third cell shows no text, although it was sent with the amount 77 like the others.
	CHECK(TextsOf(days[2]) == "");

	MenuStore().welfareAwards = {1, 1, 1};
	Tap(days[0]);
	Tap(days[1]);
	Reply(199, Body().Word(8).Byte(1).Byte(1).Text("Signed"));
	Tap(days[1]);
	CHECK(Sent(199) == "199: 08 00 01; 199: 08 00 01");
	CHECK(Says(window, Str(27013, 2)));
	// Signing clears the third entry and leaves the other two alone.
	CHECK(MenuStore().welfareAwards == std::vector{1, 1, 0});
	CHECK(!FindIn<ItemInfoDialog>(window));
	Tap(days[3]);
	CHECK(FindIn<ItemInfoDialog>(window));
}
