#pragma once
#include "data/records/Hero.h"
#include "data/records/Item.h"
#include <string>
#include <vector>

// One cell of a guild's manor or of a home.
struct PlantCell final : __BaseStruct { // tolua_export
	enum State {
		kRipe = 1,
		kNeedsWater = 2,
		kHasPests = 4,
		kCanDig = 8
	};

	int m_areaId = 0; // in a home: the cell's own number
	int m_cellIndex = 0;
	int m_seedId = 0; // 0 empty
	int m_ownerId = 0;
	std::string m_ownerName;
	int m_quality = 0;
	int m_state = 0; // State bits
	int m_count = 0, m_maxCount = 0;
	Deadline m_ripe;
	Deadline m_withers; // homes
	int m_cellValue1 = 0;
	std::string m_cellText; // shown on the player's own cells
	int m_cellValue2 = 0;
	int m_rewardKind = 0, m_rewardItemId = 0, m_rewardCount = 0;
	int m_cellValue3 = 0;
	bool m_opened = false;
	int m_openLevel = 0; // shown in the middle of a locked area
}; // tolua_export

struct PlantArea final : __BaseStruct { // tolua_export
	int m_areaId = 0;
	int m_cellCount = 0;
	int m_openCount = 0; // cells below it are open
	int m_info1 = 0, m_info2 = 0, m_info3 = 0; // sent with it; only scripts use them // tolua_export
	int m_openLevel = 0; // of the guild
	std::vector<PlantCell> m_cells; // sown ones
}; // tolua_export

struct PlantGuard final : __BaseStruct { // tolua_export
	int m_ownerId = 0; // guild, or owner of the home
	int m_index = -1;
	int m_openLevel = 0;
	Deadline m_end; // homes
	bool m_hasHero = false; // m_hero holds the brief form
	bool m_hasDetail = false; // m_hero holds the full form
	HeroData m_hero; // id 0: the post is free
}; // tolua_export

struct PlantGodTree final : __BaseStruct { // tolua_export
	static constexpr int kLogLines = 6;

	int m_guildId = 0;
	int m_exp = 0, m_expMax = 0;
	int m_level = 0;
	int m_value1 = 0, m_value2 = 0; // sent with it; nothing shows them
	int m_value3 = 0; // shown beside m_text2
	int m_prayPrice = 0; // of the next paid prayer
	int m_prayCountA = 0; // paid prayers left
	int m_prayCountB = 0; // free prayers left
	std::string m_text1, m_text2;
	std::vector<std::string> m_log; // newest first, at most kLogLines
}; // tolua_export

struct PlantCellBrief final : __BaseStruct {
	std::string name;
	int state = 0;
	Deadline ripe;
};

// The manor as the guild window shows it.
struct FactionZoneInfo final : __BaseStruct { // tolua_export
	int level = 0;
	int value1 = 0, value2 = 0, value3 = 0, value4 = 0; // sent with it; nothing shows them
	std::vector<std::string> notes;
	std::vector<PlantCellBrief> cells;
}; // tolua_export

// A piece of furniture: of the catalogue, or placed in a home.
struct PlantFurniture final : __BaseStruct {
	int slot = 0; // placed: where
	int pos = 0; // group of positions that take it
	int id = 0; // item id
	std::string name;
	bool isTurned = false; // placed: shows pic, else pic2
	std::string pic;
	std::string pic2;
	int xl = 0; // crafting
	int money = 0;
	std::vector<PItem> materials; // m_id, and how many in reqAttrVal
};

// What can be planted at home.
struct JiaYuanSeedInfo final : __BaseStruct {
	int id = 0;
	std::string name;
	std::vector<int> stagePics; // three
	int growTime = 0; // seconds
};

// A decoration that the map shows in a home.
struct HomeThing final : __BaseStruct { // tolua_export
	int id = 0;
	std::string name;
	std::string desc;
	std::string pic;

	int getId() const { return id; } // tolua_export
	const std::string& getName() const { return name; } // tolua_export
	void setName(const std::string& value) { name = value; } // tolua_export
	const std::string& getDesc() const { return desc; } // tolua_export
	void setDesc(const std::string& value) { desc = value; } // tolua_export
	const std::string& getPic() const { return pic; } // tolua_export
	void setPic(const std::string& value) { pic = value; } // tolua_export
}; // tolua_export
