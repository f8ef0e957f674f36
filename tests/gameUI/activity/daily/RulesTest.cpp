/*
 * Checks the rules behind the daily windows as plain functions, with no game or window running.
 * The first half reads the server's list of activities and decides what doing one at once leads
 * to. The second half covers the sums of the small games: the die and its squares, the ring and
 * flask of the donations, and the hand that the NPC must show.
 */
#include "gameUI/activity/daily/DailyList.h"
#include "gameUI/activity/games/GameRules.h"
#include <doctest/doctest.h>

// Puts the fields that depend on a line's width into one string, so a single comparison covers the
// number, order and content of the activities.
static std::string Summary(const DailyList& list) {
	std::string text;
	for (const DailyTaskInfo& each : list.activities)
		text += std::to_string(each.id) + " left '" + each.remaining + "' card " + std::to_string(each.needsCard) + " done " + std::to_string(each.finished) + " in " + std::to_string(each.category) + "; ";
	return text;
}

TEST_CASE("daily list: both widths, and texts that are cut short") {
	// The wide line has 19 fields and the narrow one 18: it lacks the one for the needed card,
	// which then reads as 0. What is left comes from the progress: 1/3 leaves 2, and 7/5 leaves an
	// empty text.
	const std::string wide = "3|Dice|a|1/3|b|1|0|Head|28|Text|5,-2|10|2|30|1|4|1|0|16|", narrow = "7|Quiz|a|7/5|b|1|0|Head|28|Text|5|10|2|30|1|4|1|2|";
	const std::string dice = "3 left '2' card 1 done 0 in 16; ", quiz = "7 left '' card 0 done 1 in 2; ";
	// A missing last bar does no harm, but a line cut in the middle is dropped. The stated number
	// limits how many are read; one too large for an int still yields the lines that are there,
	// and a negative one yields none.
	const struct {
		std::string text, summary;
	} kCases[] = {
		{"0|0|0|0|0|2|" + wide + wide, dice + dice},
		{"0|0|0|0|0|2|" + narrow + narrow, quiz + quiz},
		{"0|0|0|0|0|1|" + wide.substr(0, wide.size() - 1), dice},
		{"0|0|0|0|0|1|" + narrow.substr(0, narrow.size() - 1), quiz},
		{"0|0|0|0|0|2|" + wide + wide.substr(0, 20), dice},
		{"0|0|0|0|0|1|" + wide + wide, dice},
		{"0|0|0|0|0|99999999999|" + wide, dice},
		{"0|0|0|0|0|-1|" + wide, ""},
		{"0|0|0|", ""},
		{"", ""},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.text);
		CHECK(Summary(ParseDailyList(one.text)) == one.summary);
	}

	const DailyList list = ParseDailyList("60|1|0|0|1|1|" + wide);
	const DailyTaskInfo& first = list.activities.at(0);
	CHECK(list.liveness == 60);
	CHECK(list.chests == std::array{1, 0, 0, 1});
	CHECK(first.name + first.headline + first.description == "DiceHeadText");
	CHECK(first.rewards == std::vector{5, -2});
	// Progress is done minus needed, here 1 - 3 = -2.
	CHECK(std::vector{first.progress, first.buttonKind, first.requiredLevel, first.oneKeyPrice, first.oneKeyVip, first.oneKeyLevel, first.cardSweep, first.cardSweepsLeft} == std::vector{-2, 1, 28, 10, 2, 30, 1, 4});
}

TEST_CASE("daily list: what doing it at once comes to") {
	// With card sweeps the card comes first, then the sweeps left, and level and VIP don't count;
	// -1 sweeps falls through to paying. Without them level is tested before VIP. The number is
	// the level, the VIP or the price that the text needs, the price being 3 rounds at 10 each.
	const struct {
		int cardSweep, needsCard, sweepsLeft, level, vip;
		OneKey::Step step;
		int number;
	} kCases[] = {
		{1, 1, 5, 50, 5, OneKey::kOpenCards, 0},
		{1, 0, 0, 50, 5, OneKey::kNoSweepsLeft, 0},
		{1, 0, 2, 1, 0, OneKey::kSweep, 0},
		{1, 0, -1, 50, 5, OneKey::kAskToPay, 30},
		{0, 1, 2, 29, 0, OneKey::kLevelTooLow, 30},
		{0, 0, 0, 30, 1, OneKey::kVipTooLow, 2},
		{0, 0, 0, 30, 2, OneKey::kAskToPay, 30},
	};
	for (const auto& one : kCases) {
		DailyTaskInfo activity;
		activity.remaining = "3";
		activity.oneKeyPrice = 10;
		activity.oneKeyLevel = 30;
		activity.oneKeyVip = 2;
		activity.cardSweep = one.cardSweep;
		activity.needsCard = one.needsCard;
		activity.cardSweepsLeft = one.sweepsLeft;
		const OneKey next = DecideOneKey(activity, one.level, one.vip);
		CHECK(next.step == one.step);
		CHECK(next.number == one.number);
	}
}

TEST_CASE("games: the die, the board, the ring, the flask and the NPC's hand") {
	using namespace DiceBoard;
	// The face is the distance divided by the multiplier, rounded up and kept within 1 to 6: from
	// 3 to 8 at double is 5 / 2, so 3. A multiplier of 0 counts as 1.
	CHECK(std::vector{FaceOfMove(3, 8, 2), FaceOfMove(0, 4, 0), FaceOfMove(0, 20, 1), FaceOfMove(5, 5, 1)} == std::vector{3, 4, 6, 1});
	// The path includes both its ends and may run backwards.
	CHECK(SquaresOfMove(2, 5) == std::vector{2, 3, 4, 5});
	CHECK(SquaresOfMove(3, 1) == std::vector{3, 2, 1});
	CHECK(FacingOn(0) == engine::Point{1, -1});
	CHECK(FacingOn(33) == FacingOn(32));
	CHECK(PriceOfWaiting(90) == 25);

	using namespace DonationRing;
	CHECK(std::vector{FirstTurns({1, 1, 0, 0}), FirstTurns({0, 2, 0, 9}), FirstTurns({0, 0, 0, 1}), FirstTurns({})} == std::vector{0, 4, 2, 1});
	// The two functions must undo each other: whichever ball is in front after some turns has
	// place 0.
	for (int turns = 0; turns < 12; ++turns) CHECK(PlaceOf(FrontAfter(turns), turns) == 0);
	CHECK(WaterOf(999).height == doctest::Approx(170));
	CHECK(WaterOf(500).waveScale == doctest::Approx(1));
	// The flask is full at 999, and larger amounts look the same.
	CHECK(WaterOf(5000).waveScale == WaterOf(999).waveScale);
	CHECK(WaterOf(-3).height == 0);
	CHECK(std::vector{NextVipStep(1), NextVipStep(2), NextVipStep(9), NextVipStep(13), NextVipStep(14)} == std::vector{2, 6, 10, 14, 15});

	using namespace FingerGuess;
	// The result is the player's: if his paper has won, the NPC must have shown rock.
	CHECK(std::vector{NpcHand(kPaper, kWon), NpcHand(kScissors, kLost), NpcHand(kRock, kDrawn), NpcHand(kRock, kWon)} == std::vector{kRock, kRock, kRock, kScissors});
}
