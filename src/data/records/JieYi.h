#pragma once
#include "data/records/Hero.h"
#include <string>

// The player's sworn brotherhood. Its id, its name and whether that is shown stand in his record.
struct JieYiInfo final : __BaseStruct { // tolua_export
	int level = 0;
	int memberNum = 0;
	int MaxMemberNum = 0;
	int Exp = 0, MaxExp = 0;

	int GetJieyiId() const; // tolua_export
	const std::string& GetJieYiName() const; // tolua_export
	int Getlevel() const { return level; } // tolua_export
	int GetmemberNum() const { return memberNum; } // tolua_export
	int GetMaxMemberNum() const { return MaxMemberNum; } // tolua_export
	int GetExp() const { return Exp; } // tolua_export
	int GetMaxExp() const { return MaxExp; } // tolua_export
	int GetIsShowJieYiNamee() const; // tolua_export
	void SetJieYiName(const std::string& value); // tolua_export
}; // tolua_export

struct JieYiMemberInfo final : __BaseStruct { // tolua_export
	int JieyiId = 0;
	int RoleId = 0;
	int RoleProfession = 0;
	std::string RoleName;
	int RoleSex = 0;
	int IsCaptain = 0;
	int IsOnline = 0;
	int IsReady = 0;
	int Pos = 0;
	HeroData Player;

	int GetJieyiId() const { return JieyiId; } // tolua_export
	int GetRoleId() const { return RoleId; } // tolua_export
	int GetRoleProfession() const { return RoleProfession; } // tolua_export
	const std::string& GetRoleName() const { return RoleName; } // tolua_export
	int GetRoleSex() const { return RoleSex; } // tolua_export
	int GetIsCaptain() const { return IsCaptain; } // tolua_export
	int GetIsOnline() const { return IsOnline; } // tolua_export
	int GetIsReady() const { return IsReady; } // tolua_export
	int GetPos() const { return Pos; } // tolua_export
	HeroData GetPlayer() const { return Player; } // tolua_export
	void SetRoleName(const std::string& value) { RoleName = value; } // tolua_export
	void SetPlayer(const HeroData& value) { Player = value; } // tolua_export
}; // tolua_export
