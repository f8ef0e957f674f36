#pragma once

class qov_Stream;
struct PlantCell;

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
void QueryFactionGodTreePray(int guildId, int kind); // 1 or 2 // tolua_export
void QueryFactionGodGreeCanRob(int guildId); // tolua_export
void QueryFactionGodGreeRob(int guildId); // tolua_export

void QueryOpenJiaYuan(); // the player gets a home // tolua_export
void QueryJiaYuan(int op); // tolua_export
void QueryJiaYuanPlant(int unused); // tolua_export
void QueryJiaYuanCangKu(int page); // the storehouse // tolua_export
void QueryJiaYuanZx(int page); // decoration // tolua_export
void QueryJiaYuanGuardMod(int op, int homeId); // tolua_export
// Plants: 31 sows b in cell a, 32 speeds it up by c, 33 digs, 34 harvests, 38 steals. Furniture, at place a of the yard (part 0)
// or of the room (1): 46 puts b there, 47 takes it away, 48 turns it. What isn't needed of b and c is -1.
void QueryJiaYuanZhongZhi(int op, int a, int b, int c, int part); // tolua_export

PlantCell ReadPlantCell(qov_Stream& body); // the caller knows which cell it is, and its seed
void ReadPlantActionResult(qov_Stream& body); // shows what there is to say
} // tolua_export
