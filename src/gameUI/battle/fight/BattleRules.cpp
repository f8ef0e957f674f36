/*
 * Works out a battle's rules and movements from its arguments alone: who may be aimed at, who may
 * run away, what kind a skill is, how fast the battle goes and where things fly. Nothing is kept
 * between calls, so the callers hold the state and pass in slots, skill ids, the field or the
 * value now shown. The two functions for bars give one step at a time and are meant to be called
 * with their last result until it equals the wanted value.
 */
#include "gameUI/battle/fight/BattleRules.h"
#include "control/Style.h"
#include "net/battle/Battle.h"
#include <algorithm>
#include <cmath>

using engine::Point;

namespace BattleRules {

static bool IsBetween(int value, int first, int last) { return first <= value && value <= last; }

// ---- Commands

bool CanTarget(int command, int ownSlot, int slot, int skill) {
	constexpr int kLastAimedSkill = 149;
	const bool isOwnSide = IsMyUnits(ownSlot, slot);
	switch (command) {
	// Up to 149 a skill fits one side: 51 to 56 and 60 to 99 the own one, the rest the other. So
	// 51 needs a comrade, 57 an opponent, and 150 takes either.
	case BattleAct::kSkill: return skill > kLastAimedSkill || isOwnSide == (IsBetween(skill, 51, 56) || IsBetween(skill, 60, 99));
	case BattleAct::kSummon: return isOwnSide;
	case BattleAct::kCatch: return !isOwnSide;
	default: return true;
	}
}

// Slots off the field count as empty, so callers may add and subtract without checking the range.
static Occupant On(const Occupants& field, int slot) { return IsSlot(slot) ? field[size_t(slot - 1)] : Occupant(); }

bool LeadsTeam(int ownSlot, const Occupants& field) { return IsLeaderSlot(ownSlot) && (On(field, ownSlot - 2).isHero || On(field, ownSlot + 2).isHero); }

bool CanRunAway(int ownSlot, const Occupants& field) {
	if (!On(field, ownSlot).isAlive) return false;
	// A comrade still fights if he lives or if his own pet, one slot further, does. The owner is
	// compared because another's pet may stand there.
	const auto fightsOn = [&](int slot) {
		const Occupant hero = On(field, slot), pet = On(field, slot + 1);
		return hero.isHero && (hero.isAlive || (pet.isAlive && pet.owner == slot));
	};
	// Only a leader is held back, and only while a hero beside him, two slots away, fights on.
	return !IsLeaderSlot(ownSlot) || !(fightsOn(ownSlot - 2) || fightsOn(ownSlot + 2));
}

// ---- Skills

int GetSkillType(int skill) {
	static const struct {
		int first, last;
		SkillKind kind;
	} kKinds[] = {
		{2, 2, kGroupSkill},
		{3, 3, kAngerSkill},
		{5, 5, kGroupSkill},
		{6, 6, kAngerSkill},
		{8, 8, kGroupSkill},
		{9, 9, kAngerSkill},
		{12, 12, kGroupSkill},
		{15, 15, kGroupSkill},
		{17, 21, kGroupSkill},
		{23, 23, kGroupSkill},
		{25, 25, kGroupSkill},
		{41, 41, kSpecialSkill},
		{51, 62, kSupportSkill},
		{68, 68, kSpecialSkill},
		{101, 105, kSealSkill},
		{107, 107, kSpecialSkill},
	};
	// The ranges don't overlap, so the order of the rows doesn't matter.
	for (const auto& row : kKinds)
		if (IsBetween(skill, row.first, row.last)) return row.kind;
	return kSingleSkill;
}

std::string GetSkillTypeImg(int profession, int skill) {
	static const struct {
		int profession;
		SkillKind kind;
		const char* caption;
	} kCaptions[] = {
		{0, kGroupSkill, "qun3"},
		{0, kSpecialSkill, "danhd"},
		{1, kSingleSkill, "qun2"},
		{1, kGroupSkill, "qun4"},
		{1, kSpecialSkill, "fy"},
		{2, kGroupSkill, "qun3"},
		{2, kSpecialSkill, "cs"},
	};
	std::string caption = "dan";
	for (const auto& row : kCaptions)
		if (row.profession == profession % 5 && row.kind == GetSkillType(skill)) caption = row.caption;
	return "BattleMenu/skill_type_txt_" + caption + ".qelp";
}

// ---- Speed

float SpeedFactor(int step) {
	static const float kSpeeds[] = {1, 1.2f, 1.8f, 2.8f, 3.9f, 4, 4, 4};
	// The factor is for durations: step 2 gives 1 / 1.8, about 0.56. Steps outside the table take
	// its nearest end.
	return 1 / kSpeeds[std::clamp(step, 0, int(std::size(kSpeeds)) - 1)];
}

SpeedPress PressSpeed(int step, int limitLevel) {
	enum {
		kTextOnlyNormalSpeed = 13003,
		kTextOnlyDoubleSpeed = 13004
	};
	const int fastest = IsBetween(limitLevel, 1, 3) ? limitLevel : 4;
	// Goes round from the fastest step to 1 and leaves out 0: with a limit of 2, step 1 gives 2,
	// and step 2 gives 3 % 3 = 0, raised to 1.
	SpeedPress press{std::max((step + 1) % (fastest + 1), 1), 0};
	if (limitLevel == 1) press.tip = kTextOnlyNormalSpeed;
	if (limitLevel == 2 && step == 2) press.tip = kTextOnlyDoubleSpeed;
	return press;
}

// ---- Movements

std::array<FlightLeg, 3> DeathFlight(Point from, bool isLeftSide, int path) {
	constexpr double kSlope = 0.67, kEdge = 30, kTop = 610, kWidth = Style::kDesignWidth, kHeight = Style::kDesignHeight;
	const auto whole = [](double x, double y) { return Point{float(std::trunc(x)), float(std::trunc(y))}; };

	const Point atLeftEdge = whole(kEdge, from.y + kSlope * from.x - 50);
	// The first leg rises to the left until it meets the edge or the top. From (600, 400) the edge
	// would be met at 752, above 610, so it ends at the top: 600 - 210 / 0.67 + 50, cut to 336.
	const Point first = atLeftEdge.y > kTop ? whole(from.x - (kTop - from.y) / kSlope + 50, kTop) : atLeftEdge;
	const double beyond = from.x + kWidth;
	std::array<FlightLeg, 3> legs{{{first, 0.3f}, {{}, 0.3f}, {whole(beyond, kHeight - from.y), 0.67f}}};
	if (path == 1) {
		legs[1].to = whole(0.7 * first.y, kEdge);
	} else if (path == 2) {
		legs[1].to = whole(2 * (kHeight - first.y), kTop);
	} else {
		legs[1].to = first.y == kTop ? atLeftEdge : whole((kTop - first.y) / kSlope + 50, kTop);
		legs[2] = {whole(beyond, from.y - kSlope * beyond), 0.8f};
	}
	if (!isLeftSide)
		for (FlightLeg& leg : legs) leg.to = Point{Style::kDesignWidth, Style::kDesignHeight} - leg.to;
	return legs;
}

float MissileRotation(Point from, Point to) {
	constexpr float kRoughPi = 3.14f; // the pictures are made for it
	if (from == to) return 0;
	const Point back = from - to;
	const float angle = back.y < 0 ? std::atan2(-back.x, -back.y) : std::atan2(back.x, back.y); // within a quarter turn
	// The angle above is the same for a direction and its opposite, so a downward flight needs the
	// half turn. Level to the right gives about 0, straight up 90, straight down 270.
	return angle * 180 / kRoughPi + 90 + (from.y > to.y ? 180.f : 0);
}

float NextBarRatio(float shown, float wanted, bool isAlive) {
	constexpr float kLeastGap = 0.02f;
	const float gap = wanted - shown;
	// Steps in proportion to the gap would never arrive, so a small rest is taken at once.
	if (std::abs(gap) < kLeastGap) return wanted;
	const float steps = gap < 0 ? 20 : 25;
	// From 1 towards 0.5 the next value is 0.975 for the living and 0.9 for the dead, whose bar
	// empties faster.
	return shown + gap / (isAlive ? steps : 5);
}

// A rise covers a quarter of the gap but at least 2: from 0 to 100 it shows 25, then 43.75. A fall
// is shown at once, since the least step of 2 lies above the wanted value and the minimum takes
// that.
float NextAngerPercent(float shown, float wanted) { return std::min(wanted, shown + std::max((wanted - shown) * 0.25f, 2.f)); }

}
