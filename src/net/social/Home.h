#pragma once

class qov_Stream;

// Msg::kHome
namespace HomeOp {
enum {
	kOpen = 1,
	kName = 3,
	kYard = 8,
	kPlants = 21,
	kOpenPlot = 22,
	kItemAdded = 25,
	kItemChanged = 26,
	kStorehouse = 27,
	kCell = 30,
	kSow = 31,
	kSpeedUp = 32,
	kDig = 33,
	kHarvest = 34,
	kGuard = 35,
	kSteal = 38,
	kDecoration = 44,
	kFurnitureChanged = 45,
	kPlaceFurniture = 46,
	kRemoveFurniture = 47,
	kTurnFurniture = 48,
};
}

// CEquip::jiaYuanLists
namespace HomeStore {
enum {
	kSeeds = 0,
	kFurniture = 2,
	kLists = 3,
};
}

// The player's home.
namespace MsgDealMgr { // tolua_export
void QueryOpenJiaYuan(); // the player gets a home // tolua_export
void QueryJiaYuan(int op); // tolua_export
void QueryJiaYuanPlant(int unused); // tolua_export
void QueryJiaYuanCangKu(int page); // the storehouse // tolua_export
void QueryJiaYuanZx(int page); // decoration // tolua_export
void QueryJiaYuanGuardMod(int op, int homeId); // tolua_export
// A plant in a cell, or furniture at a place of the yard (part 0) or of the room (1). The item is the seed or the furniture,
// the option how much to speed up or which way it faces; what isn't needed is -1.
void QueryJiaYuanZhongZhi(int op, int place, int itemId, int option, int part); // tolua_export

void DealMsgJiaYuan(qov_Stream& body); // tolua_export
} // tolua_export
