#pragma once

class qov_Stream;

constexpr int kEscortBeasts[] = {12, 17, 21, 35, 43}; // their pictures, by quality

// Msg::kEscort
namespace EscortOp {
enum {
	kPage = 1,
	kQuality = 2,
	kAccept = 3,
	kNote = 4,
	kConfirmFight = 5,
	kGoToNpc = 6,
	kFight = 7,
	kAskBack = 8, // to the escort's NPC
	kConfirmGoldFight = 9,
	kGoldFight = 10,
	kMineStep = 11,
	kMineOver = 12,
	kFinish = 13,
	kGoldInfo = 14,
	kMineChange = 15,
	kMineReached = 16,
	kNextMine = 17,
	kState = 18,
};
}

// Msg::kMine
namespace MineOp {
enum {
	kList = 1,
	kTakeAward = 3,
	kUpgrade = 4,
	kChanged = 5,
};
}

// Msg::kDailyBoss
namespace DailyBossOp {
enum {
	kTask1 = 1, // the two forms of the list of tasks
	kTask2 = 2,
	kList = 3,
	kRefresh = 4,
	kForScripts = 5, // with the fields of kRefresh
	kClose = 6,
	kFight = 7,
	kAwards = 8,
	kTakeAward = 9,
	kBuyAttempts = 10,
	kStarAward = 11,
};
}

// Msg::kCrossServerBoss
namespace ServerBossOp {
enum {
	kJoin = 1,
	kRanking = 2,
	kRooms = 3,
	kChangeRoom = 4,
	kBosses = 5,
	kDot = 6,
	kShowHealth = 7,
	kHideHealth = 8,
	kTimer = 9,
	kRevive = 10,
	kAskHealth = 11,
};
}

// Behind ActivityOp::kKunLun.
namespace KunLunOp {
enum {
	kEnter = 1,
	kRanking = 2,
	kInfo = 3,
	kRooms = 4,
	kChangeRoom = 5,
};
}

// Escorts, mines, bosses of the day and of all servers, and the mountain Kunlun.
namespace MsgDealMgr { // tolua_export
void QueryConvoyQuality(int quality); // a better beast; 0: whichever comes // tolua_export
void QueryConvoyTaskRecv(); // tolua_export
void QueryConvoyNote(); // tolua_export
void QueryConvoyFightConfirm(int playerId); // tolua_export
void QueryConvoyGoToNpc(); // tolua_export
void QueryConvoyFight(int playerId); // tolua_export
void QueryConvoyGoldFightConfirm(int playerId);
void QueryConvoyGoldFight(int playerId); // tolua_export
void QueryConvoyFinish(); // tolua_export
void QueryConvoyGoldInfo(); // where the next mine is // tolua_export
void QueryConvoyInitState(); // tolua_export

void QueryMineList(); // tolua_export
void QueryTakeMineAward(int mineId); // tolua_export
void QueryUpgradeMine(int mineId); // tolua_export

// kRefresh sends the group and the boss, kFight the boss, kTakeAward the award.
void QueryDailyBossInfo(int op, int groupOrAward, int bossId); // tolua_export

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

void ShowEscort(); // what follows the player, and the menu's buttons for it, are as his record says
} // tolua_export
