/*
 * Works out what can be done with a position's gems, and what they give, from its record and the
 * bag. StateOfGemSlot classes a slot, GemCandidates finds items for an empty one, and TotalsOfGems
 * and LitGemLight turn gems into attributes and a lamp. Each result is computed afresh from the
 * arguments, so it is out of date once the position or the bag changes.
 */
#include "gameUI/pet/stance/GemRules.h"
#include "data/Rules.h"
#include "data/records/Item.h"
#include "data/tables/DataConsts.h"
#include "data/tables/Gems.h"
#include <algorithm>

static constexpr int kGemsForUpgrade = 2;

int GemInSlot(const PetDiamond& position, int slot) { return size_t(slot) < position.gemIds.size() ? position.gemIds[size_t(slot)] : 0; }

GemSlot StateOfGemSlot(const PetDiamond& position, int slot, const std::vector<PItem>& bag) {
	// A slot without an entry in gems counts as locked, and so does a negative number.
	if (size_t(slot) >= position.gems.size()) return GemSlot::kLocked;
	const Diamond& gem = position.gems[size_t(slot)];
	if (gem.kind == 0) return GemSlot::kEmpty;
	int spare = 0;
	// GemInSlot may give 0, which must not match an empty place in the bag. Several stacks of the
	// same gem add up.
	for (const PItem& item : bag)
		if (item.m_id != 0 && item.m_id == GemInSlot(position, slot)) spare += item.m_num;
	return spare >= kGemsForUpgrade && gem.level < Gems::kLevels ? GemSlot::kUpgradable : GemSlot::kFinal;
}

std::vector<int> GemCandidates(const PetDiamond& position, const std::vector<PItem>& bag) {
	const auto slots = position.gems.begin(), end = slots + std::min(int(position.gems.size()), kGemSlots);
	std::vector<int> items;
	for (const PItem& item : bag) {
		if (item.m_id < Gems::kItems.first || item.m_id > Gems::kItems.last) continue; // an id between two kinds may be one, too
		const int kind = DataConsts::getDiaTypeById(item.m_id);
		if (std::none_of(slots, end, [&](const Diamond& gem) { return gem.kind == kind; })) items.push_back(item.m_id);
	}
	// Stable, so that items of equal level keep the order of the bag.
	std::stable_sort(items.begin(), items.end(), [](int one, int other) { return Gems::LevelOf(one) > Gems::LevelOf(other); });
	return items;
}

Diamond GemOfItem(int item) {
	const std::vector<int> row = DataConsts::getDiaInfo(item);
	Diamond gem;
	int column = 1; // behind the item's id
	// The fields must stand in the order of the row's columns.
	for (int* value : {&gem.kind, &gem.level, &gem.attrType1, &gem.attrValue1, &gem.attrType2, &gem.attrValue2}) *value = DataConsts::VectorSafeVal(row, column++, 0);
	return gem;
}

std::string GemAttributes(const Diamond& gem, const char* between) {
	const auto text = [](int type, int value) { return DataConsts::GetInstance()->getDiamondStr(type) + "+" + std::to_string(value); };
	return (gem.attrType1 ? text(gem.attrType1, gem.attrValue1) : "") + (gem.attrType2 ? between + text(gem.attrType2, gem.attrValue2) : "");
}

// The server cuts the sum off after each value, too.
GemTotals TotalsOfGems(const PetDiamond& position) {
	const double factor = position.percentB / 100.0 + 1;
	GemTotals totals{};
	const auto add = [&](size_t type, int value) {
		// With a bonus of 5 percent, two values of 10 make 20 and not 21: 10.5 is cut to 10, then
		// 20.5 to 20.
		if (type < totals.size()) totals[type] = Truncate(totals[type] + value * factor);
	};
	for (const Diamond& gem : position.gems) {
		add(size_t(gem.attrType1), gem.attrValue1);
		add(size_t(gem.attrType2), gem.attrValue2);
	}
	return totals;
}

int LitGemLight(int totalLevel) {
	// A total of 27 passes 15, 20 and 25 and gives lamp 2; below 15 the loop does not run.
	int light = -1;
	while (light + 1 < kGemLights && totalLevel >= LevelOfGemLight(light + 1)) ++light;
	return light;
}
