#pragma once
#include "data/records/Collection.h"
#include "data/records/Config.h"
#include "data/records/Figure.h"
#include "data/records/Horse.h"
#include "data/records/Item.h"
#include "data/records/Map.h"
#include "data/records/Pet.h"
#include "data/records/Plant.h"
#include "data/records/Skill.h"
#include <array>
#include <map>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

// Rows in the order of their file, found by id without scanning.
template <class Row> class Table {
public:
	// Of two rows with one id the first is found …
	void Add(int64_t id, Row row) {
		m_places.emplace(id, int(m_rows.size()));
		m_rows.push_back(std::move(row));
	}
	// … or the last.
	void AddOver(int64_t id, Row row) {
		m_places[id] = int(m_rows.size());
		m_rows.push_back(std::move(row));
	}
	void Clear() {
		m_places.clear();
		m_rows.clear();
	}

	int Place(int64_t id) const { // -1
		auto found = m_places.find(id);
		return found == m_places.end() ? -1 : found->second;
	}
	Row* Find(int64_t id) {
		int place = Place(id);
		return place < 0 ? nullptr : &m_rows[size_t(place)];
	}
	const Row& Get(int64_t id) const { // a default one
		static const Row none{};
		int place = Place(id);
		return place < 0 ? none : m_rows[size_t(place)];
	}
	const std::vector<Row>& Rows() const { return m_rows; }
	bool IsEmpty() const { return m_rows.empty(); }

private:
	std::vector<Row> m_rows;
	std::unordered_map<int64_t, int> m_places;
};

// The id of a row that belongs to a level of something.
inline int64_t LevelId(int id, int level) { return int64_t(id) * (int64_t(1) << 32) + uint32_t(level); }

using IntRows = std::vector<std::vector<int>>;

// The main file, by its sections.
struct GrowthTables {
	std::vector<int64_t> heroLevelUpExp;
	std::array<std::vector<int>, 24> lists;
	std::array<IntRows, 24> rows;
	std::vector<XueMaiData> xueMai;
	std::unordered_map<int, int> npcHeights;
};

// What DataConsts holds. Each loader below fills its tables once: it does nothing when the first of them has rows.
struct Tables {
	Tables() = default;
	Tables(const Tables&) = delete;
	~Tables();

	std::unique_ptr<Tables> forgotten; // the ones before: the stores and scripts may still point into them

	std::unordered_map<int, std::string> texts;
	std::vector<std::string> attributeNames, factionRankNames; // as they were when first asked for

	GrowthTables growth;

	Table<MapInfo> scenes;
	Table<MapInfo> pathScenes;
	std::unordered_map<int, engine::Size> mapSizes;

	Table<SkillDetail> skills;
	Table<SkillLevelUpInfo> skillLevels;
	Table<UnitHitData> monsterHits, heroHits;
	Table<SkillActionParam> skillActions;
	Table<BT_Buff> buffs;

	std::vector<CItem*> items; // owned; in ascending order of their ids
	std::unordered_map<int, CItem*> itemOf; // by id
	int itemMaxNum = 0;

	Table<PetData> pets;
	Table<std::vector<int>> illusionTypes, illusionQualities;

	Table<HorseResInfo> horses;

	std::map<int, std::vector<std::string>> medals; // by row from 0
	int medalNum = 0;

	Table<JiaYuanSeedInfo> seeds;
	Table<PlantFurniture> furniture;
	std::vector<PItem> furnitureItems;

	Table<XianYuanCard> cards;
	Table<XianYuanChapter> chapters;
	Table<LingShouConfigData> lingShou;
	Table<LingShouLevelAddData> lingShouLevels;
	Table<HuaXingConfigData> huaXing;
};

void LoadGrowth(Tables& tables);
void LoadScenes(Tables& tables);
void LoadMapSizes(Tables& tables);
void LoadPathScenes(Tables& tables);
void LoadHits(Tables& tables);
void LoadSkills(Tables& tables);
void LoadSkillLevels(Tables& tables);
void LoadSkillActions(Tables& tables);
void FillBuffs(Tables& tables);
void LoadPets(Tables& tables);
void LoadItems(Tables& tables);
void LoadHorses(Tables& tables);
void LoadSeeds(Tables& tables);
void LoadFurniture(Tables& tables);
void LoadXianYuan(Tables& tables);
void LoadLingShou(Tables& tables);
void LoadHuaXing(Tables& tables);
void LoadMedals(Tables& tables);

// The server of "config_ip_version.lua" that an edition connects to.
std::string ServerOfChannel(int channelCode);
