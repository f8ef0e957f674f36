#pragma once
#include "data/records/Hero.h"
#include <string>
#include <vector>

// One entry of the rank war.
struct ArenaWarInfo final : __BaseStruct {
	std::string name;
	int roleId = 0;
	int kind = 0; // sent back with requests about the player
	int level = 0;
	int profession = 0;
	int rank = 0;
	int fightPower = 0;
	int sex = 0;
};

// One entry of the heroes' ranking.
struct ArenaHeroInfo final : __BaseStruct {
	std::string name;
	int roleId = 0;
	int kind = 0;
	int level = 0;
	int value1 = 0; // sent with it; nothing shows it
	std::string profession;
	int fightPower = 0;
	int value2 = 0, value3 = 1; // sent with it; nothing shows them
	int vipLevel = 0;
};

// One of the player's own fights.
struct ArenaRegInfo final : __BaseStruct {
	std::string text;
	int value = 0; // sent with it; nothing shows it
	int passedTime = 0; // seconds since the fight
};

// A notable fight of others.
struct ArenaRegisterOthInfo final : __BaseStruct {
	std::string text;
	int value1 = 0, value2 = 0; // sent with it; nothing shows them
};

// The page of a worshipped player.
struct WorshipPageInfo final : __BaseStruct { // tolua_export
	static constexpr int kLogLines = 10;

	int statueIndex = 0;
	int roleId = 0;
	int roleType = 0;
	std::string name;
	int profession = 0;
	int level = 0;
	int sex = 0;
	std::string text;
	int praiseNum = 0, despiseNum = 0;
	int value1 = 0, value2 = 0, value3 = 0; // sent with it; nothing shows them
	std::vector<std::string> logTexts; // newest first, at most kLogLines
	std::vector<int> logRoleIds;
}; // tolua_export

// A statue of the worship map.
struct WorshipModel final : __BaseStruct { // tolua_export
	int id = 0; // rank 1 to 3
	HeroData hero;
}; // tolua_export
