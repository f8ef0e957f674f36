/*
 * Asks for the mines, their awards and upgrades, and keeps the list of mines in the dungeon store.
 * Replies with a list merge into that store by id, and the dungeon window is then loaded from it.
 * The other replies bring a result or a text.
 */
#include "net/activity/Mines.h"
#include "data/Lists.h"
#include "data/records/Copy.h"
#include "data/stores/CCopy.h"
#include "data/tables/DataConsts.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

// ---- Requests

void QueryMineList() { Request(Msg::kMine).Byte(MineOp::kList).Send(); }
void QueryTakeMineAward(int mineId) { Request(Msg::kMine).Byte(MineOp::kTakeAward).Byte(mineId).Send(); }
void QueryUpgradeMine(int mineId) { Request(Msg::kMine).Byte(MineOp::kUpgrade).Byte(mineId).Send(); }

// ---- Replies

static MineInfo ReadMine(qov_Stream& body) {
	MineInfo mine;
	mine.id = body.ReadByte();
	// The byte says whether the mine is open, so 0 means locked.
	mine.isLocked = body.ReadByte() == 0;
	body.ReadByte();
	mine.level = body.ReadByte();
	mine.desc = DataConsts::GetInstance()->GetMineDescById(mine.id);
	// A mine of level 0 has no more fields. Reading on would eat the start of the next mine in the
	// list.
	if (mine.level == 0) return mine;
	mine.amount = int(body.ReadUInt());
	body.ReadUInt();
	if (mine.id == 0 || mine.id == 4) { // they yield a currency
		// Negative ids stand for currencies in place of items: mine 0 gives -2 and mine 4 gives
		// -4. Here the body has one number, where other mines have a list of items.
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
	std::vector<MineInfo>& mines = DungeonStore().mines;
	int op = body.ReadByte();
	int first = body.ReadByte(); // how many mines, or which one
	switch (op) {
	case MineOp::kList:
		ReadList(body, first, [&](int) {
			MineInfo mine = ReadMine(body);
			// Replacing by id keeps a repeated list from doubling the mines; those that the reply
			// leaves out stay as they were.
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
		const bool isDone = ReadResultAndTip(body) != Result::kFailed;
		// Here the second byte is a mine's id. One that the store doesn't know leaves the window
		// alone.
		if (isDone && FindPtrBy(&MineInfo::id, first, mines)) ShowMines(mines);
		return;
	}
	}
}

static const Replies kMines{{Msg::kMine, DealMsgMineInfo}};

}
