#pragma once
#include "data/records/BaseStruct.h"
#include <string>

struct SkillDetail final : __BaseStruct { // tolua_export
	std::string name;
	std::string desc; // the server sends it on demand
	int id = 0; // 0: an empty slot
	int type = 0;
	int level = 0;
	int target = 0;
	int useUp = 0; // cost
	int cdt = 0; // cool-down
	int learnLevel = 0;
	int learnProf = 0;
	int fraze = 0; // rounds of cool-down

	const std::string& getname() const { return name; } // tolua_export
	const std::string& getdesc() const { return desc; } // tolua_export
	int getid() const { return id; } // tolua_export
	int gettype() const { return type; } // tolua_export
	int getlevel() const { return level; } // tolua_export
	int gettarget() const { return target; } // tolua_export
	int getuseUp() const { return useUp; } // tolua_export
	int getcdt() const { return cdt; } // tolua_export
	int getlearnLevel() const { return learnLevel; } // tolua_export
	int getlearnProf() const { return learnProf; } // tolua_export
	int getfraze() const { return fraze; } // tolua_export
}; // tolua_export

// What raising a skill to a level costs.
struct SkillLevelUpInfo final : __BaseStruct { // tolua_export
	int skillId = 0; // tolua_export
	int level = 0; // tolua_export
	int skillPoint = 0; // tolua_export
	int coin = 0; // tolua_export
}; // tolua_export
