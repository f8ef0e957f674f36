#pragma once

class qov_Stream;
struct PlantCell;

constexpr int kManorScene = 47; // of every guild's manor, so its map is built anew whenever it is entered

// Msg::kManor
namespace ManorOp {
enum {
	kInfo = 1,
	kCell = 2,
	kSow = 3,
	kWater = 4,
	kKillBugs = 5,
	kDig = 6,
	kHarvest = 7,
	kSteal = 8,
	kSetGuard = 9,
	kRemoveGuard = 10,
	kCellChanged = 11,
	kCellSown = 12,
	kGuard = 13,
	kLightFire = 15,
	kPutOutFire = 16,
	kFireChanged = 17,
	kTree = 18,
	kPray = 19,
	kCanRobTree = 20,
	kRobTree = 21,
	kGuardChanged = 22,
	kTasks = 23,
	kTakeTaskAward = 24,
	kTaskProgress = 25,
};
}

namespace Prayer {
enum {
	kFree = 1,
	kPaid = 2,
};
}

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

// The guild's manor, and the player's home.
namespace MsgDealMgr { // tolua_export
void QueryFactionPlantInfo(); // tolua_export

// A cell is named by the guild that owns the manor, the area, and its place there; 255 stands for all cells of the area.
void QueryFactionPlantAction(int guildId, int area, int cell, int op); // tolua_export
void QueryFactionPlantCellDetail(int guildId, int area, int cell); // tolua_export
void QueryFactionPlantWater(int guildId, int area, int cell); // tolua_export
void QueryFactionPlantBug(int guildId, int area, int cell); // kills them // tolua_export
void QueryFactionPlantDig(int guildId, int area, int cell); // tolua_export
void QueryFactionPlantGain(int guildId, int area, int cell); // harvests // tolua_export
void QueryFactionPlantSteal(int guildId, int area, int cell); // tolua_export
void QueryFactionPlantSeed(int guildId, int area, int cell, int seedId); // tolua_export

void QueryFactionGuardSet(int guildId, int post); // tolua_export
void QueryFactionGuardRemove(int guildId, int post); // tolua_export
void QueryFactionGuardInfo(int guildId, int post, bool isWhole); // else only what the map shows // tolua_export

void QueryFactionMagicFireOpr(int guildId, bool light); // tolua_export
void QueryFactionGodTreeDetail(int guildId); // tolua_export
void QueryFactionGodTreePray(int guildId, int kind); // a Prayer // tolua_export
void QueryFactionGodGreeCanRob(int guildId); // tolua_export
void QueryFactionGodGreeRob(int guildId); // tolua_export

void QueryOpenJiaYuan(); // the player gets a home // tolua_export
void QueryJiaYuan(int op); // tolua_export
void QueryJiaYuanPlant(int unused); // tolua_export
void QueryJiaYuanCangKu(int page); // the storehouse // tolua_export
void QueryJiaYuanZx(int page); // decoration // tolua_export
void QueryJiaYuanGuardMod(int op, int homeId); // tolua_export
// A plant in a cell, or furniture at a place of the yard (part 0) or of the room (1). The item is the seed or the furniture,
// the option how much to speed up or which way it faces; what isn't needed is -1.
void QueryJiaYuanZhongZhi(int op, int place, int itemId, int option, int part); // tolua_export

PlantCell ReadPlantCell(qov_Stream& body); // the caller knows which cell it is, and its seed
void ReadPlantActionResult(qov_Stream& body); // shows what there is to say
void DealMsgFactionZone(qov_Stream& body); // tolua_export
void DealMsgJiaYuan(qov_Stream& body); // tolua_export
} // tolua_export
