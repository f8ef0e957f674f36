/*
 * Owns the set of tables behind the singleton, fills it and replaces it, and has the range-checked
 * lookups that getters build on. The set starts out empty, and LoadFromFile passes it to one
 * loader after the other.
 */
#include "data/tables/DataConsts.h"
#include "data/tables/Tables.h"

DataConsts::DataConsts() : m_tables(new Tables) {}
DataConsts::~DataConsts() { delete m_tables; }

void DataConsts::ForgetTables() {
	Tables*& tables = GetInstance()->m_tables;
	// The reference is to the member itself, so from here on it names the new set. That one takes
	// over the old set, and the chain of earlier sets lives until the last is deleted.
	// LoadFromFile has to run again to fill the new one.
	Tables* old = std::exchange(tables, new Tables);
	tables->forgotten.reset(old);
}

Tables::~Tables() {
	// The set owns its items through plain pointers, so an item may be in the list only once.
	for (CItem* item : items) delete item;
}

void DataConsts::LoadFromFile() {
	Tables& tables = *m_tables;
	LoadGrowth(tables);
	LoadScenes(tables);
	LoadMapSizes(tables);
	LoadPathScenes(tables);
	LoadHits(tables);
	LoadSkills(tables);
	LoadSkillLevels(tables);
	LoadSkillActions(tables);
	LoadPets(tables);
	LoadItems(tables);
	LoadHorses(tables);
	LoadSeeds(tables);
	LoadFurniture(tables);
	LoadXianYuan(tables);
	LoadLingShou(tables);
	LoadHuaXing(tables);
	LoadResourceStr("lua/str/CppString.lua");
	LoadMedals(tables); // these two are made of texts
	FillBuffs(tables);
}

const std::vector<std::string>& DataConsts::GetPlists() const {
	static const std::vector<std::string> sheets{"ccb_res/cm_biaoqing.plist", "ccb_res/cm_button.plist", "ccb_res/cm_chenghao.plist",
		"ccb_res/cm_friend_chenghao.plist", "ccb_res/cm_husong.plist", "ccb_res/cm_mainIcons.plist", "ccb_res/cm_pet.plist",
		"ccb_res/cm_program_load.plist", "ccb_res/share.plist"};
	return sheets;
}

int DataConsts::VectorSafeVal(const std::vector<int>& list, int index, int byDefault) {
	if (index < 0) return byDefault;
	// With the list {5, 7} and a default of 1, index -1 gives 1, index 1 gives 7 and index 2 gives
	// 0.
	return size_t(index) < list.size() ? list[size_t(index)] : 0;
}

int64_t DataConsts::VectorSafeVal(const std::vector<int64_t>& list, int index, int64_t byDefault) {
	return index >= 0 && size_t(index) < list.size() ? list[size_t(index)] : byDefault;
}

int DataConsts::VectorSafeVal(const std::vector<std::vector<int>>& rows, int row, int column, int byDefault) {
	if (row < 0 || size_t(row) >= rows.size()) return byDefault;
	const std::vector<int>& one = rows[size_t(row)];
	return column >= 0 && size_t(column) < one.size() ? one[size_t(column)] : byDefault;
}
