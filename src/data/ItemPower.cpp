#include "data/ItemMgr.h"
#include "data/records/Item.h"
#include <algorithm>

// What one point of an attribute is worth, by attribute kind from 1.
static const float kWeights[] = {
	2, 2, 2, 2, 1.66f, 2, 1, 0.33f, 1.5f, //
	2, 2, 2, 2, 2, 2, 2, 2, 2, 2, // 10 to 19
	8, 8, 8, 8, 8, 8, 8, 8, // 20 to 27
	1, 1, 1, 1, 1, 1, 1, 1, 2, // 28 to 36
	5, 5, 30, 30, 2, 5, 5, 30, 30, 7.16f, 7.16f, // 37 to 47
};
static const int kWeightNum = sizeof(kWeights) / sizeof(kWeights[0]);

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
	auto gear = std::find_if(std::begin(kGear), std::end(kGear), [&](const auto& one) { return item.m_type >= one.first && item.m_type <= one.last; });
	if (gear == std::end(kGear)) return 0;
	float power = float(gear->attack * item.m_attack + gear->defence * item.m_fangyu + gear->life * (item.m_addQiXue / 3));
	for (int i = 0; i < std::min(item._addCuiLianAttrNum, PItem::kMaxCuiLian); ++i) power += PowerOf(item.m_cuiLian[i].type, item.m_cuiLian[i].value);
	for (int i = 0; i < std::min(item._addXiLianAttrNum, PItem::kMaxXiLian); ++i) power += PowerOf(item.m_xiLian[i].type, item.m_xiLian[i].value);
	for (int i = 0; i < std::min(item._addExtraAttrNum, PItem::kMaxExtra); ++i) power += PowerOf(item.m_extra[i].type, item.m_extra[i].value);
	return int(std::max(power * 1.5f, 0.f));
}
