#include "net/activity/Escort.h"
#include "data/Lists.h"
#include "data/stores/CCopy.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/activity/events/KunLunRoomLayer.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/activity/Activity.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

// ---- Requests

void QueryConvoyQuality(int quality) { Request(Msg::kEscort).Byte(EscortOp::kQuality).Byte(quality).Send(); }
void QueryConvoyTaskRecv() { Request(Msg::kEscort).Byte(EscortOp::kAccept).Send(); }
void QueryConvoyNote() { Request(Msg::kEscort).Byte(EscortOp::kNote).Send(); }
void QueryConvoyFightConfirm(int playerId) { Request(Msg::kEscort).Byte(EscortOp::kConfirmFight).UInt(playerId).Send(); }
void QueryConvoyGoToNpc() { Request(Msg::kEscort).Byte(EscortOp::kGoToNpc).Send(); }
void QueryConvoyFight(int playerId) { Request(Msg::kEscort).Byte(EscortOp::kFight).UInt(playerId).Send(); }
void QueryConvoyGoldFightConfirm(int playerId) { Request(Msg::kEscort).Byte(EscortOp::kConfirmGoldFight).UInt(playerId).Send(); }
void QueryConvoyGoldFight(int playerId) { Request(Msg::kEscort).Byte(EscortOp::kGoldFight).UInt(playerId).Send(); }
void QueryConvoyFinish() { Request(Msg::kEscort).Byte(EscortOp::kFinish).Send(); }
void QueryConvoyGoldInfo() { Request(Msg::kEscort).Byte(EscortOp::kGoldInfo).Send(); }
void QueryConvoyInitState() { Request(Msg::kEscort).Byte(EscortOp::kState).Send(); }

void QueryMineList() { Request(Msg::kMine).Byte(MineOp::kList).Send(); }
void QueryTakeMineAward(int mineId) { Request(Msg::kMine).Byte(MineOp::kTakeAward).Byte(mineId).Send(); }
void QueryUpgradeMine(int mineId) { Request(Msg::kMine).Byte(MineOp::kUpgrade).Byte(mineId).Send(); }

void QueryDailyBossInfo(int op, int groupOrAward, int bossId) {
	bool hasBoth = op == DailyBossOp::kRefresh || op == DailyBossOp::kForScripts;
	Request(Msg::kDailyBoss).Byte(op).ByteIf(hasBoth || op == DailyBossOp::kTakeAward, groupOrAward).ByteIf(hasBoth || op == DailyBossOp::kFight, bossId).Send();
}

void QueryJoinMsBoss() { Request(Msg::kCrossServerBoss).Byte(ServerBossOp::kJoin).Send(); }
void QueryMsBossRankList() { Request(Msg::kCrossServerBoss).Byte(ServerBossOp::kRanking).Send(); }
void QueryMsBossRoomInfo() { Request(Msg::kCrossServerBoss).Byte(ServerBossOp::kRooms).Send(); }
void QueryMsBossChangeRoom(int room) { Request(Msg::kCrossServerBoss).Byte(ServerBossOp::kChangeRoom).UInt(room).Send(); }
void QueryMsBossInfo() { Request(Msg::kCrossServerBoss).Byte(ServerBossOp::kBosses).Send(); }
void QueryMsBossReBorn(int revive) { Request(Msg::kCrossServerBoss).Byte(ServerBossOp::kRevive).UInt(revive).Send(); }
void QueryMsBossUpdateHpBar() { Request(Msg::kCrossServerBoss).Byte(ServerBossOp::kAskHealth).Send(); }

void QueryEnterKunlun() { Request(Msg::kActivity).Word(ActivityOp::kKunLun).Byte(KunLunOp::kEnter).Send(); }
void QueryKunLunShanPaiHang() { Request(Msg::kActivity).Word(ActivityOp::kKunLun).Byte(KunLunOp::kRanking).Send(); }
void QueryKunLunShanInfo() { Request(Msg::kActivity).Word(ActivityOp::kKunLun).Byte(KunLunOp::kInfo).Send(); }
void QueryKunLunShanRoomInfo() { Request(Msg::kActivity).Word(ActivityOp::kKunLun).Byte(KunLunOp::kRooms).Send(); }
void QueryChangeKunLunRoom(int room) { Request(Msg::kActivity).Word(ActivityOp::kKunLun).Byte(KunLunOp::kChangeRoom).Word(room).Send(); }
void QueryEnterKunlunRoom(int room) { QueryChangeKunLunRoom(room); }

// ---- Replies

void ReadRoomInfo(qov_Stream& body) {
	KunLunRoomLayer* window = FindWindow<KunLunRoomLayer>();
	if (!window) return;
	body.ReadWord();
	std::vector<RoomInfo> rooms;
	ReadList(body, body.ReadWord(), [&](int) {
		RoomInfo& room = rooms.emplace_back();
		room.id = body.ReadWord();
		room.players = int(body.ReadUInt());
		room.capacity = int(body.ReadUInt());
	});
	window->ShowRooms(rooms);
}

static MineInfo ReadMine(qov_Stream& body) {
	MineInfo mine;
	mine.id = body.ReadByte();
	mine.isLocked = body.ReadByte() == 0;
	mine.mineValue = body.ReadByte();
	mine.level = body.ReadByte();
	mine.desc = DataConsts::GetInstance()->GetMineDescById(mine.id);
	if (mine.level == 0) return mine;
	mine.amount = int(body.ReadUInt());
	mine.upgradeValue = int(body.ReadUInt());
	if (mine.id == 0 || mine.id == 4) { // they yield a currency
		mine.awardIds = {mine.id == 0 ? -2 : -4};
		mine.awardNums = {int(body.ReadUInt())};
	} else
		ReadItemIdCountList(body, mine.awardIds, mine.awardNums);
	return mine;
}

static void ShowMines(const std::vector<MineInfo>& mines) {
	if (CopyLayer* window = FindWindow<CopyLayer>()) window->LoadMineList(mines, 0);
}

void DealMsgMineInfo(qov_Stream& body) {
	std::vector<MineInfo>& mines = DataMgr::GetInstance()->GetCopy().mines;
	int op = body.ReadByte();
	int first = body.ReadByte(); // how many mines, or which one
	switch (op) {
	case MineOp::kList:
		ReadList(body, first, [&](int) {
			MineInfo mine = ReadMine(body);
			ReplaceOrAppend(&MineInfo::id, mine.id, mines, mine);
		});
		return ShowMines(mines);
	case MineOp::kTakeAward:
		body.ReadByte(); // whether it was taken: the text says so
		return TipText(body);
	case MineOp::kUpgrade:
		ReadResult(body);
		return;
	case MineOp::kChanged: {
		bool isDone = ReadResultAndTip(body) != Result::kFailed;
		MineInfo* mine = FindPtrBy(&MineInfo::id, first, mines);
		if (!isDone || !mine) return;
		mine->upgradeValue = body.ReadByte();
		return ShowMines(mines);
	}
	}
}

static const Replies kEscort{
	{Msg::kMine, DealMsgMineInfo},
};

}
