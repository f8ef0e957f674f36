/*
 * Sends the requests for escorts, mines, bosses and Kunlun, and handles the replies about mines
 * and Kunlun's rooms. A request is a message id, an operation byte and whatever values that
 * operation takes. Mine replies reach DealMsgMineInfo through kEscort; it updates the mines kept
 * in DataMgr and then shows them if the dungeon window is open. Rooms aren't stored: ReadRoomInfo
 * hands them straight to the open page.
 */
#include "net/Escort.h"
#include "data/Lists.h"
#include "data/stores/CCopy.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/activity/events/KunLunRoomLayer.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

// ---- Requests

void QueryConvoyQuality(int quality) { Request(Msg::kEscort).Byte(2).Byte(quality).Send(); }
void QueryConvoyTaskRecv() { Request(Msg::kEscort).Byte(3).Send(); }
void QueryConvoyNote() { Request(Msg::kEscort).Byte(4).Send(); }
void QueryConvoyFightConfirm(int playerId) { Request(Msg::kEscort).Byte(5).UInt(playerId).Send(); }
void QueryConvoyGoToNpc() { Request(Msg::kEscort).Byte(6).Send(); }
void QueryConvoyFight(int playerId) { Request(Msg::kEscort).Byte(7).UInt(playerId).Send(); }
void QueryConvoyGoldFight(int playerId) { Request(Msg::kEscort).Byte(10).UInt(playerId).Send(); }
void QueryConvoyFinish() { Request(Msg::kEscort).Byte(13).Send(); }
void QueryConvoyGoldInfo() { Request(Msg::kEscort).Byte(14).Send(); }
void QueryConvoyInitState() { Request(Msg::kEscort).Byte(18).Send(); }

void QueryMineList() { Request(Msg::kMine).Byte(1).Send(); }
void QueryTakeMineAward(int mineId) { Request(Msg::kMine).Byte(3).Byte(mineId).Send(); }
void QueryUpgradeMine(int mineId) { Request(Msg::kMine).Byte(4).Byte(mineId).Send(); }

void QueryDailyBossInfo(int op, int a, int b) {
	// Which values go out depends on the operation: 4 and 5 send a and b, 9 only a, 7 only b, and
	// 3 neither.
	bool isFight = op == 4 || op == 5;
	Request(Msg::kDailyBoss).Byte(op).ByteIf(isFight || op == 9, a).ByteIf(isFight || op == 7, b).Send();
}
void QueryChallengeBazhu() { Request(Msg::kNpcTalk).Byte(46).Byte(1).Byte(0).UInt(1).Send(); }

void QueryJoinMsBoss() { Request(Msg::kCrossServerBoss).Byte(1).Send(); }
void QueryMsBossRankList() { Request(Msg::kCrossServerBoss).Byte(2).Send(); }
void QueryMsBossRoomInfo() { Request(Msg::kCrossServerBoss).Byte(3).Send(); }
void QueryMsBossChangeRoom(int room) { Request(Msg::kCrossServerBoss).Byte(4).UInt(room).Send(); }
void QueryMsBossInfo() { Request(Msg::kCrossServerBoss).Byte(5).Send(); }
void QueryMsBossReBorn(int revive) { Request(Msg::kCrossServerBoss).Byte(10).UInt(revive).Send(); }
void QueryMsBossUpdateHpBar() { Request(Msg::kCrossServerBoss).Byte(11).Send(); }

// Kunlun is activity 3 within the shared activity message, so that word comes before the
// operation.
void QueryEnterKunlun() { Request(Msg::kActivity).Word(3).Byte(1).Send(); }
void QueryKunLunShanPaiHang() { Request(Msg::kActivity).Word(3).Byte(2).Send(); }
void QueryKunLunShanInfo() { Request(Msg::kActivity).Word(3).Byte(3).Send(); }
void QueryKunLunShanRoomInfo() { Request(Msg::kActivity).Word(3).Byte(4).Send(); }
void QueryChangeKunLunRoom(int room) { Request(Msg::kActivity).Word(3).Byte(5).Word(room).Send(); }
// Entering a room and changing to another are the same request.
void QueryEnterKunlunRoom(int room) { QueryChangeKunLunRoom(room); }

// ---- Replies

void ReadRoomInfo(qov_Stream& body) {
	KunLunRoomLayer* window = FindWindow<KunLunRoomLayer>();
	// With no page open there is nobody to take the rooms, and the body is left unread.
	if (!window) return;
	body.ReadWord();
	ReadList(body, body.ReadWord(), [&](int) {
		RoomInfo room;
		room.id = body.ReadWord();
		room.players = int(body.ReadUInt());
		room.capacity = int(body.ReadUInt());
		window->addRoomInfo(room);
	});
	// The page builds its rooms only after the last one has been added.
	window->createAllRoom();
}

// Reads one mine. How long the record is depends on its level and id, so every branch must take
// exactly its own bytes, or the next mine in the list is read from the wrong place.
static MineInfo ReadMine(qov_Stream& body) {
	MineInfo mine;
	mine.id = body.ReadByte();
	// The byte says that the mine is open, so 0 means locked.
	mine.isLocked = body.ReadByte() == 0;
	mine.costKind = body.ReadByte();
	mine.level = body.ReadByte();
	mine.desc = DataConsts::GetInstance()->GetMineDescById(mine.id);
	// At level 0 the record ends here: amount, upgrade value and awards aren't sent.
	if (mine.level == 0) return mine;
	mine.amount = int(body.ReadUInt());
	mine.upgradeValue = int(body.ReadUInt());
	// For mines 0 and 4 a single four-byte amount follows, kept under the id -2 or -4. An amount
	// of 500 for mine 4 gives awardIds {-4} and awardNums {500}. The other mines send a list of
	// items.
	if (mine.id == 0 || mine.id == 4) { // they yield a currency
		mine.awardIds = {mine.id == 0 ? -2 : -4};
		mine.awardNums = {int(body.ReadUInt())};
	} else
		ReadItemIdCountList(body, mine.awardIds, mine.awardNums);
	return mine;
}

// The mines are stored before this is called, so nothing is lost when the window is closed.
static void ShowMines(const std::vector<MineInfo>& mines) {
	if (CopyLayer* window = FindWindow<CopyLayer>()) window->LoadMineList(mines, 0);
}

void DealMsgMineInfo(qov_Stream& body) {
	enum {
		kList = 1,
		kTakeAward = 3,
		kUpgrade,
		kChanged
	};
	std::vector<MineInfo>& mines = DataMgr::GetInstance()->GetCopy().mines;
	int op = body.ReadByte();
	// This byte comes with every operation and has to be read even where it isn't used.
	int first = body.ReadByte(); // how many mines, or which one
	switch (op) {
	case kList:
		ReadList(body, first, [&](int) {
			MineInfo mine = ReadMine(body);
			// Mines are matched by id and the list isn't cleared first, so one that the reply
			// leaves out stays as it was.
			ReplaceOrAppend(&MineInfo::id, mine.id, mines, mine);
		});
		return ShowMines(mines);
	case kTakeAward:
		body.ReadByte(); // whether it was taken: the text says so
		return TipText(body);
	case kUpgrade:
		// Only a failure has something to show here; the mine itself changes with kChanged.
		ReadResult(body);
		return;
	case kChanged: {
		bool isDone = body.ReadByte() != 0;
		// The text comes before the new value and is shown whether or not the upgrade was done.
		TipText(body);
		MineInfo* mine = FindPtrBy(&MineInfo::id, first, mines);
		// The mine may not have been loaded yet; then there is no record to change.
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
