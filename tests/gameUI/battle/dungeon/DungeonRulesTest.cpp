/*
 * Checks the rules behind the dungeon windows against tables of cases: which buttons a card
 * offers, which refusal a sweep meets, and which pet dungeons carry a dot. The first two cases
 * fill plain records and ask the rules directly. The dots need a started game, as they are
 * compared with its texts.
 */
#include "gameUI/battle/dungeon/DungeonRules.h"
#include "data/Texts.h"
#include "tests/support/GameTest.h"
#include <doctest/doctest.h>

using namespace DungeonRules;

TEST_CASE("dungeons: what a card's buttons allow") {
	const struct {
		int card;
		bool hasDungeon;
		int level, sweepLevel;
		const char* buttons; // enter, sweep: shown, pressed, lit
	} kCases[] = {
		{0, true, 35, 35, "espl"},
		{0, true, 34, 20, "esp-"},
		{3, true, 39, 40, "esp-"},
		{4, true, 69, 0, "----"},
		{4, true, 70, 0, "e---"},
		{0, false, 90, 0, "-s--"},
		{4, false, 90, 0, "----"},
		{5, false, 90, 0, "-s--"},
	};
	for (const auto& one : kCases) {
		CAPTURE(&one - kCases);
		CopyInfo dungeon;
		dungeon.sweepLevel = one.sweepLevel;
		const CardButtons buttons = ButtonsOf(one.card, one.hasDungeon ? &dungeon : nullptr, one.level);
		CHECK(std::string{buttons.canEnter ? 'e' : '-', buttons.showsSweep ? 's' : '-', buttons.canPressSweep ? 'p' : '-', buttons.isSweepLit ? 'l' : '-'} == one.buttons);
	}
}

TEST_CASE("dungeons: why one can't be swept") {
	// The order of the refusals is what counts. Grade 0 gives 14206 though the level is low and
	// the plays are used up too; without canSweep, level 34 gives 14204 and level 35 gives 14203;
	// with it, 3 of 3 used plays give 14212, and level 1 no longer matters.
	const struct {
		int grade;
		bool canSweep;
		int used, level, refusal;
	} kCases[] = {{0, false, 3, 1, 14206}, {1, false, 3, 34, 14204}, {1, false, 3, 35, 14203}, {1, true, 3, 1, 14212}, {1, true, 4, 90, 14212}, {1, true, 2, 1, 0}};
	for (const auto& one : kCases) {
		CAPTURE(&one - kCases);
		CopyInfo dungeon;
		dungeon.grade = one.grade;
		dungeon.canSweep = one.canSweep;
		dungeon.maxCount = 3;
		dungeon.usedCount = one.used;
		CHECK(SweepRefusal(dungeon, one.level, 35) == one.refusal);
	}

	// That no dungeon has rounds, 14225, comes before what is wrong with this one.
	const struct {
		bool anyHasRounds;
		int id, used, refusal;
	} kPetCases[] = {{false, 3, 0, 14225}, {true, 3, 0, 14223}, {true, 2, 3, 14224}, {true, 2, 2, 0}};
	for (const auto& one : kPetCases) {
		CAPTURE(&one - kPetCases);
		MineInfo dungeon;
		dungeon.id = one.id;
		dungeon.maxCount = 3;
		dungeon.usedCount = one.used;
		CHECK(PetSweepRefusal(dungeon, one.anyHasRounds) == one.refusal);
	}
}

TEST_CASE_FIXTURE(GameTest, "dungeons: which pet dungeons have a dot") {
	Game();
	const auto dots = [](int redDot, bool isLocked, const std::string& detail, const Means& means) {
		MineInfo dungeon;
		dungeon.redDot = redDot;
		dungeon.isLocked = isLocked;
		dungeon.detail2 = detail;
		std::string text;
		for (int card = 0; card < kMostPetDungeons; ++card) text += HasDot(card, dungeon, means) ? 'o' : '-';
		return text;
	};
	// 255 leaves the dot to the means and the text, while 3 lights six cards without means; a lock
	// puts out even those.
	CHECK(dots(255, false, Str(28255), {7500, 0, 0}) == "----o-");
	CHECK(dots(255, false, "2", {7501, 1, 1}) == "ooooo-");
	CHECK(dots(0, false, "2", {7501, 1, 1}) == "------");
	CHECK(dots(3, false, Str(28255), {0, 0, 0}) == "oooooo");
	CHECK(dots(3, true, "2", {7501, 1, 1}) == "------");
}
