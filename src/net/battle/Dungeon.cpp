#include "net/battle/Dungeon.h"
#include "control/effects/TipsMgr.h"
#include "data/Fields.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "data/records/Item.h"
#include "data/stores/CCopy.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "gameUI/battle/dungeon/CopySweepLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/main/Settings.h"
#include "shell/MsgDealMgr.h"
#include "shell/helpers/StringHelper.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"
#include <algorithm>
#include <iterator>

namespace MsgDealMgr {

// ---- Requests

static const int kMaterialCopy = 104; // is entered in a way of its own

void QueryCopy(int op) { Request(Msg::kDungeon).Byte(op).Send(); }

void QueryCopyMsg(int op, int copyId) {
	if (op == DungeonOp::kEnter && copyId == kMaterialCopy) {
		Request(Msg::kDungeon).Byte(DungeonOp::kEnterMaterial).Byte(1).Send();
		return;
	}
	Request request(Msg::kDungeon);
	request.Byte(op);
	if (op == DungeonOp::kEnter || op == DungeonOp::kSweepInfo) request.Word(copyId);
	request.Send();
	if (op == DungeonOp::kEnter) DealMsgSaveSettingInfo(kSettingDungeonCount, 0);
}

void QueryCopyZhuZhen(int copyId, int flag) {
	Request(Msg::kDungeon).Byte(DungeonOp::kEnter).Word(copyId).Byte(flag).Send();
	DealMsgSaveSettingInfo(kSettingDungeonCount, 0);
}

void QueryCopySweep(int op, int copyId, int rounds) { Request(Msg::kDungeon).Byte(op).Word(copyId).Byte(rounds).Send(); }
void QueryClearCopyTime(int op) { Request(Msg::kDungeon).Byte(op).Send(); }
void QueryCopyExit() { Request(Msg::kDungeon).Byte(DungeonOp::kExit).Send(); }
void QueryCopyDeadRevive(bool revive) { Request(Msg::kDungeon).Byte(DungeonOp::kRevive).Byte(revive).Send(); }
void QueryCopyEndAnswer(int kind) { Request(Msg::kDungeon).Byte(kind).UInt(kind).Send(); }
void QueryResetCopyTime() { QueryMsgHeader(Msg::kDungeon); }
void QueryTakeCopyDrop(int dropId, int lock) { Request(Msg::kDungeonDrop).Byte(DropOp::kTake).Word(dropId).Byte(lock).Send(); }

void QueryPetCopyList() { Request(Msg::kPetDungeon).Byte(PetDungeonOp::kList).Send(); }
void QueryEnterPetCopy(int id) { Request(Msg::kPetDungeon).Byte(PetDungeonOp::kEnter).Byte(id).Send(); }
void QueryPetCopySweep(int op, int id, int rounds) { Request(Msg::kPetDungeon).Byte(op).Byte(id).ByteIf(rounds != 0, rounds).Send(); }

void QueryTowerInfo(int op, int value) { Request(Msg::kTower).Byte(op).ByteIf(op == TowerOp::kTakeSeat, value).Send(); }
void QuerryShowTowerBtn() {}
void QueryXiuXianInfo(int op) { Request(Msg::kXiuXian).Byte(op).Send(); }
void QueryXiuXianFight(int op, int stage) { Request(Msg::kXiuXian).Byte(op).Word(stage).Send(); }
void QueryCGInfo(int id) { Request(Msg::kCutscene).UInt(id).Send(); }
void QueryShiLianInfo(int op) { Request(Msg::kTrial).Byte(op).Send(); }
void QueryDieReset() { QueryMsgHeader(Msg::kDieReset); }

// ---- Replies

static CopyDropAward ReadDrop(qov_Stream& body) {
	enum {
		kEgg = 1,
		kBox
	};
	CopyDropAward drop;
	drop.id = body.ReadWord();
	drop.kind = body.ReadByte();
	if (drop.kind == kEgg) drop.petId = body.ReadWord();
	if (drop.kind == kBox) drop.itemId = body.ReadWord();
	drop.value = body.ReadByte();
	drop.quality = body.ReadByte();
	drop.isLocked = body.ReadByte() == 1;
	if (!drop.isLocked) return drop;
	drop.priceKind = body.ReadByte();
	drop.price = int(body.ReadUInt());
	drop.priceItemId = body.ReadWord();
	return drop;
}

void DealMsgCopyAwardDrop(qov_Stream& body) {
	CCopy& store = DataMgr::GetInstance()->GetCopy();
	GameMap* map = FindWindow<GameMap>();
	int op = body.ReadByte();
	if (op != DropOp::kAppear && op != DropOp::kGone) return;
	int count = body.ReadByte();
	ReadList(body, count, [&](int i) {
		CopyDropAward drop; // an empty one goes from the map
		if (op == DropOp::kAppear) drop = ReadDrop(body);
		int id = op == DropOp::kAppear ? drop.id : body.ReadWord();
		if (op == DropOp::kAppear)
			store.ADDDropData(id, drop);
		else
			store.DelDropData(id);
		if (map) map->UpdateCopyDropItem(id, drop, i, count);
	});
}

static const int kMostPetRounds = 5;

static void DealPetCopyList(qov_Stream& body) {
	std::vector<MineInfo>& copies = DataMgr::GetInstance()->GetCopy().petCopies;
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
	int value = body.ReadByte();
	if (CopyLayer* window = FindWindow<CopyLayer>()) window->LoadMineList(copies, value);
}

static void DealPetSweepInfo(qov_Stream& body) {
	int id = body.ReadByte();
	const MineInfo* copy = FindPtrBy(&MineInfo::id, id, DataMgr::GetInstance()->GetCopy().petCopies);
	int rounds = copy ? std::clamp(copy->maxCount - copy->usedCount, 0, kMostPetRounds) : 0;
	CopySweepLayer* window = CopySweepLayer::OpenForPets();
	if (!window) return;
	window->updatePetSweep(id);
	window->SetMaxRound(rounds);
}

static void DealPetSweepResult(qov_Stream& body) {
	const int id = body.ReadByte();
	body.ReadByte(); // the rounds
	if (!ReadResult(body)) return;
	std::vector<std::string> lines;
	ReadList(body, body.ReadByte(), [&](int) { lines.push_back(body.ReadString()); });
	if (CopySweepLayer* window = CopySweepLayer::OpenForPets()) window->ReLoadPetCopyInfo(id, lines);
}

void DealMsgPetCopyInfo(qov_Stream& body) {
	switch (body.ReadByte()) {
	case PetDungeonOp::kList: return DealPetCopyList(body);
	case PetDungeonOp::kEnter:
		body.ReadByte(); // the dungeon
		ReadResult(body);
		return;
	case PetDungeonOp::kSweepInfo: return DealPetSweepInfo(body);
	case PetDungeonOp::kSweep: return DealPetSweepResult(body);
	}
}

void DealMsgCopyAccount(qov_Stream& body) {
	Fields fields(body.ReadString(), '|');
	std::vector<std::string> lines;
	for (std::string line; fields.Read(line);) lines.push_back(line);
	TipsMgr::GetInstance()->SetDelayTips(lines);
	TipsMgr::GetInstance()->PlayDelayTips();
}

// ---- Sweeping

enum {
	kTextSweep = 27790, // less a token: what stands in front of its text
	kTextNone = 27796
};

std::string FormatSweepText(const std::string& text) {
	enum Token {
		kNamed = -2,
		kItem = -5
	};
	static const int kQualityColors[] = {3, 3, 2, 7, 8, 4, 5, 1, 9};
	Fields fields(text + '|', '|'); // the last one may lack its end
	std::string line, value;
	bool hasItems = false;
	for (int token = 0; fields.Read(token);) {
		if (token < kItem || token > -1) continue;
		if (!fields.Read(value)) break;
		line += token == kItem && hasItems ? "、" : Str(kTextSweep - token);
		if (token == kItem) {
			hasItems = true;
			const CItem* item = DataConsts::GetInstance()->getCItemByID(StringHelper::StrToInt(value));
			line += item ? item->m_name : Str(kTextNone);
			if (fields.Read(value)) line += '*' + value;
		} else if (token == kNamed) {
			int quality = 0;
			fields.Read(quality);
			if (quality < 0 || quality >= int(std::size(kQualityColors))) quality = 0;
			line += Format("[c%d]%s[c]", kQualityColors[quality], value);
		} else
			line += value;
	}
	return line;
}

static const Replies kDungeon{
	{Msg::kDungeonDrop, DealMsgCopyAwardDrop},
	{Msg::kPetDungeon, DealMsgPetCopyInfo},
};

}
