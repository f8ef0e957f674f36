#pragma once
#include "data/records/BaseStruct.h"
#include <string>

struct CoupleData final : __BaseStruct { // tolua_export
	bool IsMarried = false;
	int roleType = 0;
	std::string roleName;
	int roleLv = 0;
	int ringQuality = 0; // 0 no ring, 1 to 5
	int CurHp = 0, MaxHp = 0, CurAttack = 0, MaxAttack = 0, CurDef = 0, MaxDef = 0; // the ring's progress
	int MaterialItem = 0, MaterialItemNum = 0;
	int Money = 0;
	int ringPic = 0;
	int happyValue = 0;

	bool GetIsMarried() const { return IsMarried; } // tolua_export
	int GetroleType() const { return roleType; } // tolua_export
	const std::string& GetroleName() const { return roleName; } // tolua_export
	bool GetIsShowName() const; // over the hero's head // tolua_export
	int GetroleLv() const { return roleLv; } // tolua_export
	int GetringQuality() const { return ringQuality; } // tolua_export
	int GetCurHp() const { return CurHp; } // tolua_export
	int GetMaxHp() const { return MaxHp; } // tolua_export
	int GetCurAttack() const { return CurAttack; } // tolua_export
	int GetMaxAttack() const { return MaxAttack; } // tolua_export
	int GetCurDef() const { return CurDef; } // tolua_export
	int GetMaxDef() const { return MaxDef; } // tolua_export
	int GetMaterialItem() const { return MaterialItem; } // tolua_export
	int GetMaterialItemNum() const { return MaterialItemNum; } // tolua_export
	int GetMoney() const { return Money; } // tolua_export
}; // tolua_export

// What a couple has sworn.
struct CoupleVows {
	static constexpr int kCount = 2;
	enum State {
		kUnmet,
		kClaimable,
		kClaimed
	};
	struct Vow {
		bool isMet = false;
		int reward = 0;
		int state = kUnmet;
	};
	int level = 0, value = 0; // the spouse's
	Vow vows[kCount];
};

// A kind of wedding that can be booked.
struct MarriageTypeData final : __BaseStruct {
	int typeId = 0;
	int ringPic = 0;
	int awardItemId = 0;
	std::string desc;
};

struct MarriageTypeTimeData final : __BaseStruct {
	int timeId = 0; // from 1
	int state = 0; // 1 free
	std::string text;
};

// A booked wedding.
struct MarriageItemData final : __BaseStruct {
	int marriageId = 0;
	int value = 0; // sent with it; nothing shows it
	std::string coupleText;
	int state = 0; // of the player's request for a card: 1 open, 2 requested
};

// A request for a card of the player's wedding.
struct ApplyMarriageItemData final : __BaseStruct {
	int roleId = 0;
	std::string name;
	int level = 0;
	int profession = 0;
	int sex = 0;
};

struct MarriageCardData final : __BaseStruct {
	std::string husbandName;
	int husbandProf = 0;
	std::string wifeName;
	int wifeProf = 0;
	std::string timeText;
};
