/*
 * Answers questions about pet skill books, gems and item attributes from tables in the code, so no
 * data file has to be loaded first. The books are spread out into rows at first use; a gem's kind
 * and level are computed from its item id and then pick its values.
 */
#include "data/tables/DataConsts.h"
#include "data/tables/Gems.h"
#include "data/tables/Tables.h"
#include <algorithm>

// Rows of a book's item id and the skill it teaches, 0 for none.
static const IntRows& SkillBooks() {
	// Built once, at the first call. Both ends of a run belong to it, and the skill rises with the
	// book: 542 teaches 17 + 542 - 540 = 19. Runs must stay in rising order without overlaps, or
	// the binary search in GetPetSkillIdByBookId fails.
	static const IntRows books = [] {
		static const struct {
			int firstBook, lastBook, firstSkill;
		} kRuns[] = {{540, 544, 17}, {545, 545, 57}, {546, 547, 0}, {548, 550, 60}, {551, 552, 104}, {553, 555, 157}, {556, 563, 161}, {564, 570, 170},
			{571, 572, 32}, {573, 579, 10}, {585, 594, 22}, {595, 596, 63}, {597, 599, 236}, {900, 957, 177}};
		IntRows rows;
		for (const auto& run : kRuns)
			for (int book = run.firstBook; book <= run.lastBook; ++book) rows.push_back({book, run.firstSkill ? run.firstSkill + book - run.firstBook : 0});
		return rows;
	}();
	return books;
}

int DataConsts::GetPetSkillIdByBookId(int bookItemId) {
	const IntRows& books = SkillBooks(); // in the order of their ids
	// Finds the first row that isn't below the id, so the id is compared once more: 580 lies in a
	// gap, lands on the row of 585 and gives 0.
	auto book = std::lower_bound(books.begin(), books.end(), bookItemId, [](const std::vector<int>& row, int id) { return row[0] < id; });
	return book != books.end() && (*book)[0] == bookItemId ? (*book)[1] : 0;
}

int DataConsts::GetPetSkillBookOpt(int row, int column) const { return VectorSafeVal(SkillBooks(), row, column, 0); }
int DataConsts::GetPetSkillBookSize() const { return int(SkillBooks().size()); }

int DataConsts::getDiamondId(int kind, int level) {
	bool exists = kind >= 1 && kind <= Gems::kKinds && level >= 1 && level <= Gems::kLevels;
	return exists ? Gems::kItems.first + Gems::kIdsOfKind * (kind - 1) + level - 1 : 0;
}

// The reverse of getDiamondId: the division drops the level. What isn't a gem counts as kind 1.
int DataConsts::getDiaTypeById(int itemId) { return Gems::IsGem(itemId) ? (itemId - Gems::kItems.first) / Gems::kIdsOfKind + 1 : 1; }

std::vector<int> DataConsts::getDiaInfo(int itemId) {
	static const int kSmall[] = {39, 90, 188, 357, 660, 1189, 2131, 3538, 5837};
	static const int kMiddle[] = {78, 180, 376, 714, 1320, 2378, 4262, 7076, 11674};
	static const int kLarge[] = {234, 540, 1128, 2142, 3960, 7134, 12786, 21228, 35022};
	static const int kSingle[] = {26, 60, 125, 238, 440, 793, 1421, 2359, 3891};
	static const struct {
		int attribute1;
		const int* values;
		int attribute2; // 0: none
	} kKinds[Gems::kKinds] = {{1, kMiddle, 14}, {1, kMiddle, 5}, {2, kSmall, 10}, {2, kSmall, 12}, {2, kSmall, 4}, {2, kSmall, 6}, {3, kLarge, 10}, {3, kLarge, 12},
		{3, kLarge, 4}, {3, kLarge, 6}, {15, kSingle, 0}, {7, kSmall, 14}, {7, kSmall, 5}};
	// What isn't a gem is described as the first one.
	if (!Gems::IsGem(itemId)) itemId = Gems::kItems.first;
	int kind = getDiaTypeById(itemId), level = Gems::LevelOf(itemId) - 1;
	const auto& gem = kKinds[kind - 1];
	int removal = 200; // price of taking it out: three times as much with each level
	for (int i = 0; i < level; ++i) removal *= 3;
	// In order: id, kind, level, first attribute and its value, second attribute and its value, 0,
	// removal price. Kind 1 at level 3 gives attribute 1 with 376, attribute 14 with 10 << 2 = 40,
	// and a price of 200 * 3 * 3 = 1800.
	return {itemId, kind, level + 1, gem.attribute1, gem.values[level], gem.attribute2, gem.attribute2 ? 10 << level : 0, 0, removal};
}

int DataConsts::GetCuilianStonePid(int attribute) const {
	switch (attribute) {
	// Only -1 gives no item; other attributes that aren't listed get 612.
	case -1: return 0;
	case 1:
	case 2: return 5037;
	case 3: return 5035;
	case 4: return 5034;
	case 6: return 5033;
	case 7: return 5036;
	case 8: return 5032;
	case 46: return 5039;
	case 47: return 5038;
	default: return 612;
	}
}

void DataConsts::GetItemAttrMaxValue(int attribute, int& value) const {
	static const int kMaxima[] = {1750, 1750, 2200, 2200, 2000, 2175, 3500, 13050, 2200, 2500, 120, 150, 2000, 100, 100, 100, 125, 125, 125, 80, 80, 80, 60, 100,
		100, 100, 75, 1000, 1000, 1000, 1000, 1000, 1250, 1250, 1250, 100, 100, 100, 100, 100, 100, 100, 100, 100, 100, 500, 550};
	static_assert(std::size(kMaxima) == 47);
	// Outside 1 to 47 the value stays untouched, so the caller has to set it beforehand. Attribute
	// 7 gives 3500.
	if (attribute >= 1 && attribute <= 47) value = kMaxima[attribute - 1];
}
