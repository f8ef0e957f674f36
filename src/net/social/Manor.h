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

// The guild's manor.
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

void QueryTakeFactionTaskAward(int taskId); // tolua_export
inline void QueryFactionTaskInfo() {} // the server tells by itself // tolua_export

PlantCell ReadPlantCell(qov_Stream& body); // the caller knows which cell it is, and its seed
void ReadPlantActionResult(qov_Stream& body); // shows what there is to say
void DealMsgFactionZone(qov_Stream& body); // tolua_export
} // tolua_export
