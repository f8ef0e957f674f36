/*
 * Reads the numbered sections of "configData.dat" into the growth tables and answers lookups from
 * them. LoadGrowth sorts the words of a section into the hero list, a plain list or rows of fixed
 * width, then derives the NPC heights and bloodline records from the finished rows. Most getters
 * only name a section and leave the range check to VectorSafeVal, so before loading they find
 * empty lists and give their fallbacks.
 */
#include "data/tables/DataConsts.h"
#include "data/tables/DataFile.h"
#include "data/tables/Tables.h"
#include <algorithm>

// The sections of the main file. Those that aren't plain lists have the width of their rows beside them.
enum Section {
	// These values are the section ids in the file, counted on from 1. A new section belongs right
	// before kSectionEnd, since one in the middle would shift the ids behind it.
	kHeroLevelUpExp = 1,
	kHorseHpAdd,
	kHorseHurtAdd,
	kHorseDefenseAdd,
	kHorseStrenLuck,
	kHorseStrenMoney,
	kHorseStrenStone, // 2
	kHorseSpeedAdd,
	kHorseAdvMoney,
	kHorseAdvPill,
	kPetSplitExp,
	kPetAdvExp,
	kPetAdvPill,
	kItemAttrLimitVal,
	kPetArmorAdvStone, // 2
	kPetLevelUpPill,
	kStrenStoneNum,
	kStrenStoneID,
	kXueMaiData, // 18
	kXueMaiCostItem, // 2
	kNpcHeight, // 2
	kXueMaiExp,
	kXianLingAdvExp, // 2
	kSectionEnd
};

// An id that isn't listed has width 1, which also lets LoadGrowth read through unknown sections
// word by word.
static int RowWidth(int section) {
	switch (section) {
	case kXueMaiData: return 18;
	case kHorseStrenStone:
	case kPetArmorAdvStone:
	case kXueMaiCostItem:
	case kNpcHeight:
	case kXianLingAdvExp: return 2;
	default: return 1;
	}
}

static XueMaiData ReadXueMai(const std::vector<int>& row) {
	XueMaiData data;
	auto word = row.begin();
	data.level = *word++;
	data.step = *word++;
	// Level and step take 2 of the 18 words, which leaves 16: four lines of four words. More lines
	// would run past the end of the row.
	for (XueMaiData::Line& line : data.lines)
		for (int* value : {&line.kind1, &line.value1, &line.kind2, &line.value2}) *value = *word++;
	return data;
}

void LoadGrowth(Tables& tables) {
	// The hero list is the sign that loading is done. While it is empty, a further call reads the
	// file again.
	if (!tables.growth.heroLevelUpExp.empty()) return;
	// Filled on the side and moved in at the end, so the getters don't see a half-read state.
	GrowthTables growth;
	DataFile file("configData.dat");
	file.Rows(kSectionEnd - 1, [&] {
		int id = file.UInt(), count = file.UInt();
		// The words of an unknown section still have to be read, or the next id and count would be
		// taken from the middle of its data.
		size_t section = id > 0 && id < kSectionEnd ? size_t(id) : 0; // nobody reads 0
		int width = RowWidth(id);
		if (id == kHeroLevelUpExp)
			file.Rows(count, [&] { growth.heroLevelUpExp.push_back(file.ULongInt()); });
		else if (width == 1)
			file.Rows(count, [&] { growth.lists[section].push_back(file.UInt()); });
		else {
			// The count is in words, not rows: 37 words of width 18 make 2 rows, and the 1 left
			// over is read and dropped below to reach the next section.
			file.Rows(count / width, [&] {
				// The row gets its full width in zeros first. A file that ends inside it leaves
				// zeros, and the fixed indexes used on rows below stay in range.
				for (int& word : growth.rows[section].emplace_back(width)) word = file.UInt();
			});
			file.Rows(count % width, [&] { file.UInt(); });
		}
	});
	// If an NPC is listed twice, its last row counts.
	for (const std::vector<int>& row : growth.rows[kNpcHeight]) growth.npcHeights[row[0]] = row[1];
	for (const std::vector<int>& row : growth.rows[kXueMaiData]) growth.xueMai.push_back(ReadXueMai(row));
	tables.growth = std::move(growth);
}

int64_t DataConsts::GetHeroLevelUpExp(int index) const { return VectorSafeVal(m_tables->growth.heroLevelUpExp, index, int64_t(0)); }
int DataConsts::GetHorseHpAdd(int level) const { return VectorSafeVal(m_tables->growth.lists[kHorseHpAdd], level, 0); }
int DataConsts::GetHorseHurtAdd(int level) const { return VectorSafeVal(m_tables->growth.lists[kHorseHurtAdd], level, 0); }
int DataConsts::GetHorseDefenseAdd(int level) const { return VectorSafeVal(m_tables->growth.lists[kHorseDefenseAdd], level, 0); }
int DataConsts::GetHorseSpeedAdd(int level) const { return VectorSafeVal(m_tables->growth.lists[kHorseSpeedAdd], level, 0); }
int DataConsts::GetHorseStrenLuck(int level) const { return VectorSafeVal(m_tables->growth.lists[kHorseStrenLuck], level, 0); }
int DataConsts::GetHorseStrenMoney(int level) const { return VectorSafeVal(m_tables->growth.lists[kHorseStrenMoney], level, 0); }
int DataConsts::GetHorseStrenStone(int row, int column) const { return VectorSafeVal(m_tables->growth.rows[kHorseStrenStone], row, column, 0); }
int DataConsts::GetHorseAdvMoney(int index) const { return VectorSafeVal(m_tables->growth.lists[kHorseAdvMoney], index, 0); }
int DataConsts::GetHorseAdvPill(int index) const { return VectorSafeVal(m_tables->growth.lists[kHorseAdvPill], index, 0); }
int DataConsts::GetPetSplitExp(int aptitude) const { return VectorSafeVal(m_tables->growth.lists[kPetSplitExp], aptitude, 0); }
int DataConsts::GetPetAdvExp(int index) const { return VectorSafeVal(m_tables->growth.lists[kPetAdvExp], index, 0); }
int DataConsts::GetPetAdvPill(int index) const { return VectorSafeVal(m_tables->growth.lists[kPetAdvPill], index, 0); }
int DataConsts::GetPetArmorAdvStone(int row, int column) const { return VectorSafeVal(m_tables->growth.rows[kPetArmorAdvStone], row, column, 0); }
int DataConsts::GetPetLevelUpPill(int level) const { return VectorSafeVal(m_tables->growth.lists[kPetLevelUpPill], level, 0); }
int DataConsts::GetItemAttrLimitVal(int index) const { return VectorSafeVal(m_tables->growth.lists[kItemAttrLimitVal], index, 0); }
// The default of 1 is for negative levels only; past the end this overload gives 0.
int DataConsts::GetStrenStoneNum(int level) const { return VectorSafeVal(m_tables->growth.lists[kStrenStoneNum], level, 1); }
int DataConsts::GetStrenStoneID(int level) const { return VectorSafeVal(m_tables->growth.lists[kStrenStoneID], level, 1); }

int DataConsts::GetPetAdvExp(int quality, int star, int column) const {
	if (quality < 7 || quality > 9) return 0;
	// Star 3 of quality 7 is row 0, stars 0 to 3 of quality 8 are rows 1 to 4, and quality 9
	// starts at row 5. Lower stars of quality 7 give a negative row and so 0.
	static const int kFirstRow[] = {-3, 1, 5}; // only the last star of quality 7 has a row
	return VectorSafeVal(m_tables->growth.rows[kXianLingAdvExp], star + kFirstRow[quality - 7], column, 0);
}

int DataConsts::GetPetSplitExpI(int itemId) const {
	static const int kFirstPill = 2505;
	// Item 2505 gives 15 and item 2511 gives 1500; ids on either side give 0.
	static const std::vector<int> experience{15, 45, 135, 270, 540, 1080, 1500};
	return VectorSafeVal(experience, itemId - kFirstPill, 0);
}

int DataConsts::GetNpcHeight(int npcId) const {
	auto found = m_tables->growth.npcHeights.find(npcId);
	return found == m_tables->growth.npcHeights.end() ? 135 : found->second;
}

int DataConsts::FindXmIdx(int level, int step) const {
	const std::vector<XueMaiData>& rows = m_tables->growth.xueMai;
	auto found = std::find_if(rows.begin(), rows.end(), [&](const XueMaiData& row) { return row.level == level && row.step == step; });
	// The index fits GetXueMaiData, because the records keep the order of the file's rows.
	return found == rows.end() ? 0 : int(found - rows.begin());
}

const XueMaiData& DataConsts::GetXueMaiData(int row) const {
	static const XueMaiData none;
	const std::vector<XueMaiData>& rows = m_tables->growth.xueMai;
	if (rows.empty()) return none;
	return rows[row >= 0 && size_t(row) < rows.size() ? size_t(row) : 0];
}

std::pair<int, int> DataConsts::GetXueMaiCostItem(int row) const {
	const IntRows& rows = m_tables->growth.rows[kXueMaiCostItem];
	// With no rows at all, row 0 is missing too, and VectorSafeVal turns that into two zeros.
	if (row < 0 || size_t(row) >= rows.size()) row = 0;
	return {VectorSafeVal(rows, row, 0, 0), VectorSafeVal(rows, row, 1, 0)};
}

int DataConsts::GetXueMaiExp(int index) const { return VectorSafeVal(m_tables->growth.lists[kXueMaiExp], index, 0); }
// The list has one entry per level, so its length is the highest level, and a longer list raises
// it.
int DataConsts::GetXueMaiMaxLevel() const { return int(m_tables->growth.lists[kXueMaiExp].size()); }
