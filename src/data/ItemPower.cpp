/*
 * Works out two independent numbers for gear: the fight power of an item from the values it
 * carries, and what strengthening adds to one attribute line. Both look up the kind of gear in a
 * table of ranges first and give 0 for a kind that isn't there. The tables hold the balance of the
 * game, the functions only add up and scale.
 */
#include "data/ItemMgr.h"
#include "data/Rules.h"
#include "data/records/Item.h"
#include <algorithm>
#include <numeric>

// ---- Fight power

// What one point of an attribute is worth, by attribute kind from 1.
static const float kWeights[] = {
	2, 2, 2, 2, 1.66f, 2, 1, 0.33f, 1.5f, //
	2, 2, 2, 2, 2, 2, 2, 2, 2, 2, // 10 to 19
	8, 8, 8, 8, 8, 8, 8, 8, // 20 to 27
	1, 1, 1, 1, 1, 1, 1, 1, 2, // 28 to 36
	5, 5, 30, 30, 2, 5, 5, 30, 30, 7.16f, 7.16f, // 37 to 47
};
static const int kWeightNum = sizeof(kWeights) / sizeof(kWeights[0]);

// Kinds count from 1 and the array from 0, hence the - 1. Kind 5 with a value of 100 gives 166; a
// kind outside the table adds nothing.
static float PowerOf(int kind, int value) { return kind >= 1 && kind <= kWeightNum ? float(value) * kWeights[kind - 1] : 0; }

// What counts of each kind of gear.
static const struct {
	int first, last;
	int attack, defence, life; // life counts a third
} kGear[] = {
	{0, 5, 1, 0, 0},
	{31, 36, 0, 2, 1},
	{37, 42, 0, 2, 0},
	{43, 45, 1, 0, 1},
	{46, 48, 1, 0, 0},
	{49, 52, 1, 0, 1},
};

int ItemMgr::CalcFTP(const PItem& item) const {
	const auto* gear = FindRange(kGear, item.m_type);
	if (!gear) return 0;
	// The life is divided as a whole number: 100 counts as 33. Type 31 with a defence of 50 and
	// that life has 2 * 50 + 33 = 133, and with no further attributes ends at 199 after the factor
	// 1.5.
	float power = float(gear->attack * item.m_attack + gear->defence * item.m_fangyu + gear->life * (item.m_addQiXue / 3));
	// The counts come with the item, so they are capped at the array's size here and in the next
	// two loops.
	for (int i = 0; i < std::min(item._addCuiLianAttrNum, PItem::kMaxCuiLian); ++i) power += PowerOf(item.m_cuiLian[i].type, item.m_cuiLian[i].value);
	for (int i = 0; i < std::min(item._addXiLianAttrNum, PItem::kMaxXiLian); ++i) power += PowerOf(item.m_xiLian[i].type, item.m_xiLian[i].value);
	for (int i = 0; i < std::min(item._addExtraAttrNum, PItem::kMaxExtra); ++i) power += PowerOf(item.m_extra[i].type, item.m_extra[i].value);
	return int(std::max(power * 1.5f, 0.f));
}

// ---- Strengthening

// What each level adds.
using Levels = int[30];
static const Levels kAttack = {40, 47, 55, 65, 77, 92, 107, 127, 150, 177, 208, 247, 291, 343, 406, 478, 563, 666, 785, 926, 468, 468, 468, 468, 468, 515, 566, 623, 685, 754};
static const Levels kSmallAttack = {7, 7, 10, 11, 12, 16, 18, 21, 25, 29, 35, 41, 49, 57, 67, 80, 94, 111, 131, 154, 78, 78, 78, 78, 78, 86, 94, 104, 114, 126};
static const Levels kDefence = {23, 28, 32, 38, 45, 53, 63, 74, 87, 103, 122, 144, 170, 200, 237, 278, 329, 389, 457, 541, 273, 273, 273, 273, 273, 300, 330, 363, 400, 440};
static const Levels kSmallDefence = {10, 12, 14, 16, 19, 23, 27, 32, 37, 44, 52, 62, 73, 86, 101, 119, 141, 167, 196, 232, 117, 117, 117, 117, 117, 127, 139, 153, 168, 185};
static const Levels kLife = {99, 117, 139, 163, 193, 228, 269, 317, 375, 441, 523, 615, 729, 858, 1014, 1194, 1407, 1668, 1961, 2315, 1170, 1170, 1170, 1170, 1170, 1287, 1416, 1557, 1713, 1884};

static const struct {
	int first, last;
	const Levels* lines[3];
} kStrengthened[] = {
	{0, 5, {&kAttack, &kAttack, &kAttack}},
	{31, 36, {nullptr, &kSmallDefence, &kLife}},
	{37, 42, {&kDefence, &kDefence, &kDefence}},
	{43, 45, {&kSmallAttack, nullptr, &kLife}},
	{46, 48, {&kAttack, &kAttack, &kAttack}},
	{49, 52, {&kSmallAttack, nullptr, &kLife}},
};

// Gear of one profession gains more attack, that of another more of the rest. Clothes and jewels come in threes.
static double FactorOf(int kind, int line) {
	// From 31 on the remainder by 3 decides: 37 is a first, 38 has no leaning and gets 1, 39 is a
	// last.
	const bool isFirst = kind == 1 || (kind >= 31 && kind % 3 == 1);
	const bool isLast = kind == 5 || (kind >= 31 && kind % 3 == 0);
	if (!isFirst && !isLast) return 1;
	return isFirst == (line == 1) ? 1.1 : 0.9;
}

int ItemMgr::GetQiangHuaVal(int level, int line, int kind) {
	const auto* gear = FindRange(kStrengthened, kind);
	if (!gear || line < 1 || line > 3 || level < 1) return 0;
	const Levels* levels = gear->lines[line - 1];
	if (!levels) return 0;
	return int(std::accumulate(*levels, *levels + std::min(level, int(std::size(*levels))), 0) * FactorOf(kind, line));
}
