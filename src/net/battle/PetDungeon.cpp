/*
 * Asks the server about pet dungeons and shows what it answers; the first byte of a reply picks
 * the handler. The list reply updates the stored dungeons, and the sweep-info reply stores the id
 * of the dungeon to sweep. Opening the sweep window needs both: it looks that id up among the
 * stored dungeons to find how many rounds remain. A sweep result carries no id that is used here,
 * so it relies on the stored one.
 */
#include "net/battle/PetDungeon.h"
#include "data/Lists.h"
#include "data/stores/CCopy.h"
#include "data/tables/DataConsts.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "gameUI/battle/dungeon/CopySweepLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include <algorithm>

namespace MsgDealMgr {

// ---- Requests

void QueryPetCopyList() { Request(Msg::kPetDungeon).Byte(PetDungeonOp::kList).Send(); }
void QueryEnterPetCopy(int id) { Request(Msg::kPetDungeon).Byte(PetDungeonOp::kEnter).Byte(id).Send(); }
// A rounds value of 0 leaves its byte out, so one function sends both the short and the long form.
void QueryPetCopySweep(int op, int id, int rounds) { Request(Msg::kPetDungeon).Byte(op).Byte(id).ByteIf(rounds != 0, rounds).Send(); }

// ---- Replies

static const int kMostPetRounds = 5;

// The store isn't cleared first, so a dungeon that this reply leaves out stays as it was.
static void DealPetCopyList(qov_Stream& body) {
	std::vector<MineInfo>& copies = DungeonStore().petCopies;
	ReadList(body, body.ReadByte(), [&](int) {
		MineInfo copy;
		copy.id = body.ReadByte();
		copy.name = body.ReadString();
		copy.desc = DataConsts::GetInstance()->GetPetCopyDescById(copy.id);
		copy.costKind = body.ReadByte();
		copy.cost = int(body.ReadUInt());
		copy.desc2 = body.ReadString();
		copy.isLocked = body.ReadByte() == 1;
		copy.redDot = body.ReadByte();
		copy.detail1 = body.ReadString();
		copy.detail2 = body.ReadString();
		copy.maxCount = body.ReadByte();
		copy.usedCount = body.ReadByte();
		copy.value = body.ReadByte();
		ReplaceOrAppend(&MineInfo::id, copy.id, copies, copy);
	});
	// Follows the whole list in the message, so it can't be read any earlier.
	int value = body.ReadByte();
	if (CopyLayer* window = FindWindow<CopyLayer>()) window->LoadMineList(copies, value);
}

static CopySweepLayer* OpenPetSweep() {
	const int id = DungeonStore().sweptPetDungeon;
	const MineInfo* copy = FindPtrBy(&MineInfo::id, id, DungeonStore().petCopies);
	// With 8 allowed and 1 used, 7 are left and 5 are offered; with 3 and 3, or an unknown
	// dungeon, 0.
	int rounds = copy ? std::clamp(copy->maxCount - copy->usedCount, 0, kMostPetRounds) : 0;
	CopySweepLayer* window = CopySweepLayer::OpenForPets();
	if (!window) return nullptr;
	window->updatePetSweep();
	window->SetMaxRound(rounds);
	return window;
}

static void DealPetSweepResult(qov_Stream& body) {
	body.ReadByte(); // nothing says what these two are
	body.ReadByte();
	// Stands before the result check so that a refused sweep is reported to the button too.
	DungeonStore().sweepButton.Came();
	if (!ReadResult(body)) return;
	std::vector<std::string> lines;
	ReadList(body, body.ReadByte(), [&](int) { lines.push_back(body.ReadString()); });
	if (CopySweepLayer* window = OpenPetSweep()) window->ReLoadPetCopyInfo(lines); // it may have been closed meanwhile
}

void DealMsgPetCopyInfo(qov_Stream& body) {
	switch (body.ReadByte()) {
	case PetDungeonOp::kList: return DealPetCopyList(body);
	case PetDungeonOp::kEnter:
		body.ReadByte(); // the dungeon
		ReadResult(body);
		return;
	case PetDungeonOp::kSweepInfo:
		DungeonStore().sweptPetDungeon = body.ReadByte();
		OpenPetSweep();
		return;
	case PetDungeonOp::kSweep: return DealPetSweepResult(body);
	}
}

static const Replies kPetDungeon{{Msg::kPetDungeon, DealMsgPetCopyInfo}};

}
