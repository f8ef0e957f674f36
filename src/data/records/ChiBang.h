#pragma once
#include "data/records/BaseStruct.h"
#include <string>

// An owned pair of wings.
struct ChiBangData final : __BaseStruct { // tolua_export
	int Id = 0;
	int BasicAttack = 0, BasicRecovery = 0, BasicHP = 0, BasicSpeed = 0;
	int BasicShanBi = 0, BasicMimgZhong = 0, BasicBaoJi = 0, BasicRenXing = 0, BasicFanShang = 0, BasicJianShang = 0; // dodge, hit, critical, tenacity, reflection, reduction

	int GetId() const { return Id; } // tolua_export
	int GetBasicAttack() const { return BasicAttack; } // tolua_export
	int GetBasicRecovery() const { return BasicRecovery; } // tolua_export
	int GetBasicHP() const { return BasicHP; } // tolua_export
	int GetBasicSpeed() const { return BasicSpeed; } // tolua_export
	int GetBasicShanBi() const { return BasicShanBi; } // tolua_export
	int GetBasicMimgZhong() const { return BasicMimgZhong; } // tolua_export
	int GetBasicBaoJi() const { return BasicBaoJi; } // tolua_export
	int GetBasicRenXing() const { return BasicRenXing; } // tolua_export
	int GetBasicFanShang() const { return BasicFanShang; } // tolua_export
	int GetBasicJianShang() const { return BasicJianShang; } // tolua_export
}; // tolua_export

// The wings in use and how they are strengthened.
struct ChiBangOtherInfo final : __BaseStruct { // tolua_export
	static constexpr int kNone = 255;

	int UseIndex = kNone; // in the owned wings
	int qhLevel = 0, MaxLevel = 0;
	int qhStar = 0, qhExp = 0;
	int SrcID = 0, TargetID = 0;
	int CurAttack = 0, CurRecovery = 0, CurHP = 0, CurSpeed = 0;
	int NextAttack = 0, NextRecovery = 0, NextHP = 0, NextSpeed = 0;
	int LimitExp = 0;
	int FightPower = 0;
	int TotalAttack = 0, TotalRecovery = 0, TotalHP = 0, TotalSpeed = 0;
	int TotalShanBi = 0, TotalMimgZhong = 0, TotalBaoJi = 0, TotalRenXing = 0, TotalFanShang = 0, TotalJianShang = 0;

	int GetUseIndex() const { return UseIndex; } // tolua_export
	int GetqhLevel() const { return qhLevel; } // tolua_export
	int GetMaxLevel() const { return MaxLevel; } // tolua_export
	int GetqhStar() const { return qhStar; } // tolua_export
	int GetqhExp() const { return qhExp; } // tolua_export
	int GetSrcID() const { return SrcID; } // tolua_export
	int GetTargetID() const { return TargetID; } // tolua_export
	int GetCurAttack() const { return CurAttack; } // tolua_export
	int GetCurRecovery() const { return CurRecovery; } // tolua_export
	int GetCurHP() const { return CurHP; } // tolua_export
	int GetCurSpeed() const { return CurSpeed; } // tolua_export
	int GetNextAttack() const { return NextAttack; } // tolua_export
	int GetNextRecovery() const { return NextRecovery; } // tolua_export
	int GetNextHP() const { return NextHP; } // tolua_export
	int GetNextSpeed() const { return NextSpeed; } // tolua_export
	int GetLimitExp() const { return LimitExp; } // tolua_export
	int GetFightPower() const { return FightPower; } // tolua_export
	int GetTotalAttack() const { return TotalAttack; } // tolua_export
	int GetTotalRecovery() const { return TotalRecovery; } // tolua_export
	int GetTotalHP() const { return TotalHP; } // tolua_export
	int GetTotalSpeed() const { return TotalSpeed; } // tolua_export
	int GetTotalShanBi() const { return TotalShanBi; } // tolua_export
	int GetTotalMimgZhong() const { return TotalMimgZhong; } // tolua_export
	int GetTotalBaoJi() const { return TotalBaoJi; } // tolua_export
	int GetTotalRenXing() const { return TotalRenXing; } // tolua_export
	int GetTotalFanShang() const { return TotalFanShang; } // tolua_export
	int GetTotalJianShang() const { return TotalJianShang; } // tolua_export
}; // tolua_export

// Wings of the server's catalogue.
struct ServerChiBang final : __BaseStruct { // tolua_export
	int Id = 0;
	bool IsGet = false;
	std::string Name;
	std::string Desc;
	int getWay = 0;
	int ExValue = 0;
	int ExItemId = 0;
	int BasicAttack = 0, BasicRecovery = 0, BasicHP = 0, BasicSpeed = 0;
	int BasicShanBi = 0, BasicMimgZhong = 0, BasicBaoJi = 0, BasicRenXing = 0, BasicFanShang = 0, BasicJianShang = 0;
	int BasicZhandouli = 0;

	int GetId() const { return Id; } // tolua_export
	const std::string& GetName() const { return Name; } // tolua_export
	const std::string& GetDesc() const { return Desc; } // tolua_export
	int GetgetWay() const { return getWay; } // tolua_export
	int GetExValue() const { return ExValue; } // tolua_export
	int GetExItemId() const { return ExItemId; } // tolua_export
	int GetBasicAttack() const { return BasicAttack; } // tolua_export
	int GetBasicRecovery() const { return BasicRecovery; } // tolua_export
	int GetBasicHP() const { return BasicHP; } // tolua_export
	int GetBasicSpeed() const { return BasicSpeed; } // tolua_export
	int GetBasicShanBi() const { return BasicShanBi; } // tolua_export
	int GetBasicMimgZhong() const { return BasicMimgZhong; } // tolua_export
	int GetBasicBaoJi() const { return BasicBaoJi; } // tolua_export
	int GetBasicRenXing() const { return BasicRenXing; } // tolua_export
	int GetBasicFanShang() const { return BasicFanShang; } // tolua_export
	int GetBasicJianShang() const { return BasicJianShang; } // tolua_export
	int GetBasicZhandouli() const { return BasicZhandouli; } // tolua_export
	bool CheckIsGet() const { return IsGet; } // tolua_export
}; // tolua_export

// What wings add, for the dialogs that show them.
struct WindsAdditionData final : __BaseStruct { // tolua_export
	WindsAdditionData() = default; // tolua_export

	int wingId = 0; // tolua_export
	int fightPower = 0; // tolua_export
	int values[10] = {}; // BasicAttack to BasicJianShang // tolua_export
}; // tolua_export
