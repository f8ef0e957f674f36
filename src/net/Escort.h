#pragma once

class qov_Stream;

// Escorts, mines, bosses of the day and of all servers, and the mountain Kunlun.
namespace MsgDealMgr { // tolua_export
void QueryConvoyQuality(int quality); // a better beast; 0: whichever comes // tolua_export
void QueryConvoyTaskRecv(); // tolua_export
void QueryConvoyNote(); // tolua_export
void QueryConvoyFightConfirm(int playerId); // tolua_export
void QueryConvoyGoToNpc(); // tolua_export
void QueryConvoyFight(int playerId); // tolua_export
void QueryConvoyGoldFight(int playerId); // tolua_export
void QueryConvoyFinish(); // tolua_export
void QueryConvoyGoldInfo(); // where the next mine is // tolua_export
void QueryConvoyInitState(); // tolua_export

void QueryMineList(); // tolua_export
void QueryTakeMineAward(int mineId); // tolua_export
void QueryUpgradeMine(int mineId); // tolua_export

// 3 the list, 4 and 5 with both values, 7 with the second, 8 the awards, 9 takes the award a, 10 buys attempts.
void QueryDailyBossInfo(int op, int a, int b); // tolua_export
void QueryChallengeBazhu(); // the tower's lord // tolua_export

void QueryJoinMsBoss(); // tolua_export
void QueryMsBossRankList(); // tolua_export
void QueryMsBossRoomInfo(); // tolua_export
void QueryMsBossChangeRoom(int room); // tolua_export
void QueryMsBossInfo(); // tolua_export
void QueryMsBossReBorn(int revive); // 0 refuses // tolua_export
void QueryMsBossUpdateHpBar(); // tolua_export

void QueryEnterKunlun(); // tolua_export
void QueryKunLunShanPaiHang(); // tolua_export
void QueryKunLunShanInfo(); // tolua_export
void QueryKunLunShanRoomInfo(); // tolua_export
void QueryChangeKunLunRoom(int room); // tolua_export
void QueryEnterKunlunRoom(int room); // tolua_export

void ReadRoomInfo(qov_Stream& body); // for the open page of rooms // tolua_export
void DealMsgMineInfo(qov_Stream& body); // tolua_export
} // tolua_export
