#pragma once
#include "data/records/BaseStruct.h"
#include <string>

// An artifact of the server's catalogue.
struct ServerShenQiList final : __BaseStruct { // tolua_export
	ServerShenQiList() = default; // tolua_export

	int Id = 0;
	std::string Name;
	std::string GetWay;
	int Path = 0;
	int ItemId = -1;
	int NeedNum = 0;
	int BaseAttr1 = 0, BaseAttr2 = 0, BaseAttr3 = 0, BaseAttr4 = 0, BaseAttr5 = 0, BaseAttr6 = 0, BaseAttr7 = 0, BaseAttr8 = 0;
	int ZhanDouLi = 0;
	int State = -1; // 0 not raised

	int GetId() const { return Id; } // tolua_export
	const std::string& GetName() const { return Name; } // tolua_export
	const std::string& GetGetWay() const { return GetWay; } // tolua_export
	int GetPath() const { return Path; } // tolua_export
	int GetItemId() const { return ItemId; } // tolua_export
	int GetNeedNum() const { return NeedNum; } // tolua_export
	int GetBaseAttr1() const { return BaseAttr1; } // tolua_export
	int GetBaseAttr2() const { return BaseAttr2; } // tolua_export
	int GetBaseAttr3() const { return BaseAttr3; } // tolua_export
	int GetBaseAttr4() const { return BaseAttr4; } // tolua_export
	int GetBaseAttr5() const { return BaseAttr5; } // tolua_export
	int GetBaseAttr6() const { return BaseAttr6; } // tolua_export
	int GetBaseAttr7() const { return BaseAttr7; } // tolua_export
	int GetBaseAttr8() const { return BaseAttr8; } // tolua_export
	int GetZhanDouLi() const { return ZhanDouLi; } // tolua_export
	int GetState() const { return State; } // tolua_export
}; // tolua_export

// A chapter of the stage goals, which ends with an artifact.
struct UnitTarget final : __BaseStruct { // tolua_export
	int UnitId = -1; // from 0
	std::string UnitNumBig;
	std::string UnitName;
	int UnitJiangLi = 5; // which of the three values it gives: 0, 1 or 2
	int ShangHai = -1, FangYu = -1, QiXue = -1;
	bool UnitWanCheng = false; // reached
	bool UnitLingQu = false; // its award is taken
	bool GenSui = false; // the chapter in progress; its artifact follows the hero

	int GetUnitId() const { return UnitId; } // tolua_export
	const std::string& GetUnitNumBig() const { return UnitNumBig; } // tolua_export
	const std::string& GetUnitName() const { return UnitName; } // tolua_export
	int GetUnitJiangLi() const { return UnitJiangLi; } // tolua_export
	int GetShangHai() const { return ShangHai; } // tolua_export
	int GetFangYu() const { return FangYu; } // tolua_export
	int GetQiXue() const { return QiXue; } // tolua_export
	bool IsUnitWanCheng() const { return UnitWanCheng; } // tolua_export
	bool IsUnitLingQu() const { return UnitLingQu; } // tolua_export
	bool IsGenSui() const { return GenSui; } // tolua_export
}; // tolua_export

// One goal of a chapter.
struct SingleStageTarget final : __BaseStruct { // tolua_export
	int UnitId = -1; // its chapter, from 0
	int TargetIDForUnit = -1; // its place in the list of the chapter, from 1
	int SenderServerID = -1; // the number by which the server knows it
	std::string TargetName;
	int JiangLi = 5; // award: 0 coins, 1 bound ingots, 2 an item
	int JinBi = -1, BangYuan = -1;
	int ItemID = -1, ItemNum = -1;
	bool IsWancheng = false; // reached
	bool IsLingqu = false; // its award is taken

	int GetUnitId() const { return UnitId; } // tolua_export
	int GetTargetIDForUnit() const { return TargetIDForUnit; } // tolua_export
	int GetSenderServerID() const { return SenderServerID; } // tolua_export
	const std::string& GetTargetName() const { return TargetName; } // tolua_export
	int GetJiangLi() const { return JiangLi; } // tolua_export
	int GetJinBi() const { return JinBi; } // tolua_export
	int GetBangYuan() const { return BangYuan; } // tolua_export
	int GetItemID() const { return ItemID; } // tolua_export
	int GetItemNum() const { return ItemNum; } // tolua_export
	bool CheckIsWancheng() const { return IsWancheng; } // tolua_export
	bool CheckIsLingqu() const { return IsLingqu; } // tolua_export
}; // tolua_export
