#pragma once
#include "data/records/BaseStruct.h"
#include <string>
#include <vector>

// A guild.
struct FactionInfo final : __BaseStruct { // tolua_export
	int id = 0;
	int rank = 0;
	std::string bangZhuName; // leader
	std::string name;
	std::string gongGao; // announcement
	int level = 0;
	int memberNum = 0;
	int isInAskJoin = 0; // the player has applied
	int MaxMemberNum = 0;
	int selfBangGong = 0; // the player's contribution; also what the guild shop takes
	int selfRank = 0; // the player's post: 1 and 2 handle applications
	int Exp = 0, MaxExp = 0;
	int plantNum = 0;
	int isExistApply = 0;

	int Getid() const { return id; } // tolua_export
	int Getrank() const { return rank; } // tolua_export
	const std::string& GetbangZhuName() const { return bangZhuName; } // tolua_export
	const std::string& Getname() const { return name; } // tolua_export
	const std::string& GetgongGao() const { return gongGao; } // tolua_export
	int Getlevel() const { return level; } // tolua_export
	int GetmemberNum() const { return memberNum; } // tolua_export
	int GetisInAskJoin() const { return isInAskJoin; } // tolua_export
	int GetMaxMemberNum() const { return MaxMemberNum; } // tolua_export
	int GetselfBangGong() const { return selfBangGong; } // tolua_export
	int GetselfRank() const { return selfRank; } // tolua_export
	int GetExp() const { return Exp; } // tolua_export
	int GetMaxExp() const { return MaxExp; } // tolua_export
	int GetplantNum() const { return plantNum; } // tolua_export
	int GetisExistApply() const { return isExistApply; } // tolua_export
	int GetisShowBPName() const; // over the hero's head // tolua_export
}; // tolua_export

struct FactionMemberInfo final : __BaseStruct { // tolua_export
	int roleId = 0;
	int roleLevel = 0;
	int roleWeiJie = 0; // post
	int roleProfession = 0;
	std::string roleName;
	int gongXian = 0; // contribution
	int lastOnlineTime = 0; // seconds since then, 0 online

	int GetroleId() const { return roleId; } // tolua_export
	int GetroleLevel() const { return roleLevel; } // tolua_export
	int GetroleWeiJie() const { return roleWeiJie; } // tolua_export
	int GetroleProfession() const { return roleProfession; } // tolua_export
	const std::string& GetroleName() const { return roleName; } // tolua_export
	int GetgongXian() const { return gongXian; } // tolua_export
	int GetlastOnlineTime() const { return lastOnlineTime; } // tolua_export
}; // tolua_export

// An invitation into a guild.
struct FactionInviteInfo final : __BaseStruct { // tolua_export
	std::string factionName;
	int factionId = 0;
	std::string roleName; // who invites
	int profession = 0, sex = 0, level = 0;
}; // tolua_export

// An application to the player's guild; also a player who can be invited.
struct ApplayInfo final : __BaseStruct { // tolua_export
	int id = 0;
	int level = 0;
	int fightPower = 0;
	std::string name;
	int profession = 0;
	int sex = 0;
}; // tolua_export

struct FactionTaskInfo final : __BaseStruct { // tolua_export
	int m_taskId = 0;
	std::string m_name;
	int m_goal = 0;
	int m_progress = 0;
	bool m_done = false; // its award is taken: it leaves the list
}; // tolua_export

// A condition for taking part in the guild battle.
struct FactionBattleCondition {
	int met = 0;
	std::string text;
};

// The guilds of the battle are parallel lists.
struct FactionBattleInfo final : __BaseStruct {
	FactionBattleCondition conditions[5];
	std::string desc;
	std::vector<int> ids;
	std::vector<std::string> names;
	std::vector<int> values;
	std::vector<std::string> texts;
	std::vector<int> amounts;
	std::vector<int> groups; // battles of several servers
};

// Two sides, each with two values and a ranking in parallel lists.
struct FactionBattleScoreInfo final : __BaseStruct {
	int firstValue1 = 0, firstValue2 = 0;
	int secondValue1 = 0, secondValue2 = 0;
	std::vector<int> firstRanks;
	std::vector<std::string> firstNames;
	std::vector<int> firstScores;
	std::vector<int> secondRanks;
	std::vector<std::string> secondNames;
	std::vector<int> secondScores;
};
