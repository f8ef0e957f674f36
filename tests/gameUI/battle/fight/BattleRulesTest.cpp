/*
 * Checks the rules of the fight as plain functions, without a battle, a server or frames. Most
 * tests walk through a table of inputs and expected results, so a changed rule shows up as a
 * changed row.
 */
#include "gameUI/battle/fight/BattleRules.h"
#include <doctest/doctest.h>

using namespace BattleRules;
using engine::Point;

// Slots 9 and 7 are on one side and 6 on the other. For command 2 the skill decides who may be
// chosen; the other commands are tried with skill 0.
TEST_CASE("battle rules: valid targets") {
	const struct {
		int command, skill;
		bool own, other;
	} cases[] = {{2, 50, false, true}, {2, 51, true, false}, {2, 56, true, false}, {2, 57, false, true}, {2, 60, true, false}, {2, 99, true, false},
		{2, 120, false, true}, {2, 150, true, true}, {5, 0, true, false}, {8, 0, false, true}, {3, 0, true, true}};
	for (const auto& one : cases) {
		CAPTURE(one.skill);
		CHECK(CanTarget(one.command, 9, 7, one.skill) == one.own);
		CHECK(CanTarget(one.command, 9, 6, one.skill) == one.other);
	}
}

TEST_CASE("battle rules: a leader runs only when his fellows and their pets have fallen") {
	const Occupant hero{true, true}, fallen{true, false};
	const struct {
		int own;
		std::vector<std::pair<size_t, Occupant>> slots;
		bool can;
	} cases[] = {
		{9, {{9, hero}, {10, {false, true, 9}}}, true},
		{9, {{9, fallen}}, false},
		{9, {{9, hero}, {7, hero}}, false},
		{7, {{9, hero}, {7, hero}}, true},
		{9, {{9, hero}, {11, fallen}, {12, {false, true, 11}}}, false},
		{9, {{9, hero}, {11, fallen}, {12, {false, true, 9}}}, true},
		{3, {{3, hero}, {1, fallen}, {2, {false, true, 1}}}, false},
		{-1, {{9, hero}}, false},
	};
	for (const auto& one : cases) {
		CAPTURE(&one - cases);
		Occupants field;
		// Slots count from 1, the field from 0.
		for (const auto& slot : one.slots) field[slot.first - 1] = slot.second;
		CHECK(CanRunAway(one.own, field) == one.can);
	}
}

TEST_CASE("battle rules: the speed button goes round, as far as the player may") {
	// The first number is the limit. 0 and 9 leave all four steps open. With 1 or 2 a press beyond
	// the limit goes back to 1 and gives a tip, shown as "!"; with 3 it goes back without one.
	const std::pair<int, const char*> cases[] = {{0, "2 3 4 1 "}, {1, "1! 1! 1! 1! "}, {2, "2 1! 2 1! "}, {3, "2 3 1 2 "}, {9, "2 3 4 1 "}};
	for (const auto& one : cases) {
		std::string steps;
		SpeedPress press{1, 0};
		for (int i = 0; i < 4; ++i) {
			press = PressSpeed(press.step, one.first);
			steps += std::to_string(press.step) + (press.tip ? "! " : " ");
		}
		CHECK(steps == one.second);
	}
	CHECK(SpeedFactor(3) == doctest::Approx(1 / 2.8));
	// A step far out of range still gives a usable factor.
	CHECK(SpeedFactor(200) == 0.25f);
}

TEST_CASE("battle rules: a beaten monster bounces off the edges") {
	const struct {
		Point from;
		bool isLeft;
		int path;
		Point legs[3];
	} cases[] = {
		{{200, 300}, true, 1, {{30, 384}, {268, 30}, {1160, 340}}},
		{{200, 300}, true, 2, {{30, 384}, {512, 610}, {1160, 340}}},
		{{200, 300}, true, 0, {{30, 384}, {387, 610}, {1160, -477}}},
		{{701, 200}, false, 0, {{821, 30}, {930, 21}, {-701, 1552}}},
	};
	for (const auto& one : cases)
		for (size_t leg = 0; leg < 3; ++leg) {
			const Point to = DeathFlight(one.from, one.isLeft, one.path)[leg].to;
			CHECK(to.x == one.legs[leg].x);
			CHECK(to.y == one.legs[leg].y);
		}
}

TEST_CASE("battle rules: missiles point where they fly") {
	// The expected angles lie a little off the round ones, and the tolerance, about 0.018 degrees
	// at 180, is too small for 180 to pass as 180.05.
	CHECK(MissileRotation({100, 100}, {300, 300}) == doctest::Approx(135.02).epsilon(0.0001));
	CHECK(MissileRotation({300, 300}, {100, 100}) == doctest::Approx(315.02).epsilon(0.0001));
	CHECK(MissileRotation({300, 100}, {100, 100}) == doctest::Approx(180.05).epsilon(0.0001));
	// Without a distance there is no direction, and the answer is 0.
	CHECK(MissileRotation({5, 5}, {5, 5}) == 0);
}

TEST_CASE("battle rules: bars come to rest exactly") {
	// With true a step covers a twentieth of the gap, 1 - 0.05 * 0.7 = 0.965; with false a fifth
	// of it, 1 - 0.2 = 0.8.
	CHECK(NextBarRatio(1, 0.3f, true) == doctest::Approx(0.965));
	CHECK(NextBarRatio(1, 0, false) == doctest::Approx(0.8));
	float hp = 0, anger = 0;
	for (int step = 0; step < 100; ++step) {
		hp = NextBarRatio(hp, 0.7f, true);
		anger = NextAngerPercent(anger, 33);
	}
	// Shrinking the gap by a twentieth a hundred times would still leave about 0.004, so the
	// equality holds only if the last bit is taken in one go.
	CHECK(hp == 0.7f);
	CHECK(anger == 33);
	CHECK(NextAngerPercent(100, 10) == 10);
}
