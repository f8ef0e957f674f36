#pragma once
#include "data/records/BaseStruct.h"
#include <string>

// An owned mount.
struct HorseData final : __BaseStruct { // tolua_export
	int id = 0;
	int TimeLimit = 0;
	int BasicDamage = 0, BasicRecovery = 0, BasicHP = 0, BasicSpeed = 0;

	int Getid() const { return id; } // tolua_export
	int GetTimeLimit() const { return TimeLimit; } // tolua_export
	int GetBasicDamage() const { return BasicDamage; } // tolua_export
	int GetBasicRecovery() const { return BasicRecovery; } // tolua_export
	int GetBasicHP() const { return BasicHP; } // tolua_export
	int GetBasicSpeed() const { return BasicSpeed; } // tolua_export
}; // tolua_export

// The mount in use and how it is strengthened.
struct HorseOthInf final : __BaseStruct { // tolua_export
	static constexpr int kNone = 255;

	int UseIndex = kNone; // in the owned mounts
	int qhLevel = 0;
	int PlusRate = 0;
	int qhDamage = 0, qhRecovery = 0, qhHp = 0;

	int GetUseIndex() const { return UseIndex; } // tolua_export
	int GetqhLevel() const { return qhLevel; } // tolua_export
	int GetPlusRate() const { return PlusRate; } // tolua_export
	int GetqhDamage() const { return qhDamage; } // tolua_export
	int GetqhRecovery() const { return qhRecovery; } // tolua_export
	int GetqhHp() const { return qhHp; } // tolua_export
}; // tolua_export

// A mount of the server's catalogue.
struct ServerHorseList final : __BaseStruct { // tolua_export
	int id = 0;
	std::string Descrid;
	int Getway = 0; // 2: bought with items
	int NeedNum = 0;
	int ItemId = 0;
	bool IsGet = false;
	int BasicDamage = 0, BasicRecovery = 0, BasicHP = 0, BasicSpeed = 0;

	int Getid() const { return id; } // tolua_export
	const std::string& GetDescrid() const { return Descrid; } // tolua_export
	int GetGetway() const { return Getway; } // tolua_export
	int GetNeedNum() const { return NeedNum; } // tolua_export
	int GetItemId() const { return ItemId; } // tolua_export
	int GetBasicDamage() const { return BasicDamage; } // tolua_export
	int GetBasicRecovery() const { return BasicRecovery; } // tolua_export
	int GetBasicHP() const { return BasicHP; } // tolua_export
	int GetBasicSpeed() const { return BasicSpeed; } // tolua_export
	bool CheckIsGet() const { return IsGet; } // tolua_export
}; // tolua_export

// How a mount is drawn.
struct HorseResInfo final : __BaseStruct {
	int id = 0;
	int Type = 0; // 0 grows with the hero, others are sold
	std::string Name;
	int rideFlag = 0; // it has no run animation of its own
	int wingFlag = 0;
	std::string Png;
	std::string Ani;
};
