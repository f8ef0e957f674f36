/*
 * Sends the requests about dungeons and deals with their replies: the list, the plays left,
 * sweeps, drops on the map and settlements. DealDungeon passes a message on to DealOperation,
 * which picks a handler by the operation byte; operations without a case are looked up among the
 * settlements. Handlers write to the dungeon store first and then refresh a window if there is
 * one, so the store stays right while windows are closed. The state of a sweep lives in that store
 * and is shared by the sweep handlers. Settlements are turned into text and queued as notices.
 */
#include "net/battle/Dungeon.h"
#include "control/dialogs/QuestionToPlayer.h"
#include "control/effects/TipsMgr.h"
#include "data/Fields.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/records/Item.h"
#include "data/stores/CCopy.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CPet.h"
#include "data/tables/DataConsts.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "gameUI/battle/dungeon/CopySweepLayer.h"
#include "gameUI/battle/dungeon/Settlements.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/notices/NoticeQueue.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/main/Settings.h"
#include "shell/Format.h"
#include "shell/MsgDealMgr.h"
#include "shell/helpers/StringHelper.h"
#include "shell/link/PageRequests.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"
#include <algorithm>
#include <cstdlib>
#include <iterator>

namespace MsgDealMgr {

// ---- Requests

static const int kMaterialCopy = 104; // is entered in a way of its own

void QueryCopy(int op) { Request(Msg::kDungeon).Byte(op).Send(); }

void QueryCopyMsg(int op, int copyId) {
	// This dungeon sends an operation of its own with a 1 instead of its id, and returns before
	// the setting below is touched.
	if (op == DungeonOp::kEnter && copyId == kMaterialCopy) {
		Request(Msg::kDungeon).Byte(DungeonOp::kEnterMaterial).Byte(1).Send();
		return;
	}
	Request request(Msg::kDungeon);
	request.Byte(op);
	// Other operations go out without an id, so copyId is ignored for them.
	if (op == DungeonOp::kEnter || op == DungeonOp::kSweepInfo) request.Word(copyId);
	request.Send();
	// This happens on sending, not on the reply; a refused entry only shows a text and does not
	// take it back.
	if (op == DungeonOp::kEnter) DealMsgSaveSettingInfo(kSettingDungeonCount, 0);
}

// Enters like QueryCopyMsg, but with a flag behind the id and with no special way for
// kMaterialCopy.
void QueryCopyZhuZhen(int copyId, int flag) {
	Request(Msg::kDungeon).Byte(DungeonOp::kEnter).Word(copyId).Byte(flag).Send();
	DealMsgSaveSettingInfo(kSettingDungeonCount, 0);
}

void QueryCopySweep(int op, int copyId, int rounds) { Request(Msg::kDungeon).Byte(op).Word(copyId).Byte(rounds).Send(); }
void QueryClearCopyTime(int op) { Request(Msg::kDungeon).Byte(op).Send(); }
void QueryCopyExit() { Request(Msg::kDungeon).Byte(DungeonOp::kExit).Send(); }
void QueryCopyDeadRevive(bool revive) { Request(Msg::kDungeon).Byte(DungeonOp::kRevive).Byte(revive).Send(); }
// The kind goes out twice, as the operation and as its argument: 7 sends the byte 7 and then the
// number 7.
void QueryCopyEndAnswer(int kind) { Request(Msg::kDungeon).Byte(kind).UInt(kind).Send(); }
void QueryResetCopyTime() { QueryMsgHeader(Msg::kDungeon); }
void QueryTakeCopyDrop(int dropId, int lock) { Request(Msg::kDungeonDrop).Byte(DropOp::kTake).Word(dropId).Byte(lock).Send(); }

void QueryDieReset() { QueryMsgHeader(Msg::kDieReset); }

// ---- What lies on the map

static CopyDropAward ReadDrop(qov_Stream& body) {
	enum {
		kEgg = 1,
		kBox
	};
	CopyDropAward drop;
	drop.id = body.ReadWord();
	drop.kind = body.ReadByte();
	// Only these two kinds have an id of their own here; for others the value follows at once.
	if (drop.kind == kEgg) drop.petId = body.ReadWord();
	if (drop.kind == kBox) drop.itemId = body.ReadWord();
	drop.value = body.ReadByte();
	drop.quality = body.ReadByte();
	drop.isLocked = body.ReadByte() == 1;
	// An unlocked drop ends here in the message. Reading a price for it would eat the beginning of
	// the next drop in the list.
	if (!drop.isLocked) return drop;
	drop.priceKind = body.ReadByte();
	drop.price = int(body.ReadUInt());
	drop.priceItemId = body.ReadWord();
	return drop;
}

void DealMsgCopyAwardDrop(qov_Stream& body) {
	CCopy& store = DungeonStore();
	GameMap* map = FindWindow<GameMap>();
	int op = body.ReadByte();
	if (op != DropOp::kAppear && op != DropOp::kGone) return;
	int count = body.ReadByte();
	ReadList(body, count, [&](int i) {
		CopyDropAward drop; // an empty one goes from the map
		if (op == DropOp::kAppear) drop = ReadDrop(body);
		// ReadDrop has already taken the id of a drop that appears. For one that is gone, the id
		// is the whole entry.
		int id = op == DropOp::kAppear ? drop.id : body.ReadWord();
		if (op == DropOp::kAppear)
			store.ADDDropData(id, drop);
		else
			store.DelDropData(id);
		if (map) map->UpdateCopyDropItem(id, drop, i, count);
	});
}

// ---- The list

static CopyInfo ReadDungeon(qov_Stream& body) {
	// The fields are read in the order of the message. Each read moves the stream on, so none can
	// be moved or left out, even if nothing uses its value.
	CopyInfo dungeon;
	dungeon.id = body.ReadWord();
	dungeon.name = body.ReadString();
	dungeon.sweepLevel = body.ReadWord();
	dungeon.value1 = body.ReadByte();
	dungeon.maxCount = body.ReadByte();
	Fields awards(body.ReadString(), '|');
	for (int id = 0; awards.Read(id);) dungeon.awardIds.push_back(id);
	dungeon.usedCount = body.ReadByte();
	dungeon.value2 = body.ReadByte();
	dungeon.canSweep = body.ReadByte() == 1;
	dungeon.grade = body.ReadByte();
	dungeon.desc = body.ReadString();
	dungeon.cost = int(body.ReadUInt());
	dungeon.detail1 = body.ReadString();
	dungeon.detail2 = body.ReadString();
	return dungeon;
}

static void DealList(qov_Stream& body) {
	CCopy& store = DungeonStore();
	ReadList(body, body.ReadByte(), [&](int) {
		const CopyInfo dungeon = ReadDungeon(body);
		store.UpdateCopyData(dungeon.id, dungeon);
	});
	// These two bytes stand behind the last dungeon, so the list must be read to its end first.
	store.listValue = body.ReadByte();
	store.sweepLevel = body.ReadByte();
}

// Takes the new sum, not a difference. The store is set even without a menu, and before the button
// is refreshed.
static void SetPlaysLeft(int plays) {
	MenuStore().copyNum = plays;
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->SetGamePlayButtonNum(MenuButton::kDungeons);
}

// Adds up what is left in all dungeons of the reply. With 3 plays of which 1 is used, and 2 of
// which 5 are used, the sum is 2 + 0 = 2, as an overdrawn dungeon must not lessen the others.
static void DealPlayCounts(int op, qov_Stream& body) {
	int plays = 0;
	ReadList(body, body.ReadByte(), [&](int) {
		body.ReadByte(); // the dungeon
		if (op == DungeonOp::kPlayCounts) body.ReadByte(); // whose id has two bytes here
		// Kept in a variable because C++ does not fix which side of a minus is evaluated first,
		// and the total comes before the used plays.
		const int total = body.ReadByte();
		plays += std::max(total - body.ReadByte(), 0);
	});
	SetPlaysLeft(plays);
}

// ---- Sweeping

enum {
	kTextSweep = 27790, // less a token: what stands in front of its text
	kTextNone = 27796
};

// Turns one line of a sweep into text. It is a row of tokens from -1 to -5, each with its value;
// an item's id is followed by its count, a name by its quality. "-5|1001|3|-5|1002|1" gives text
// 27795, the first item's name, "*3", "、", the second name and "*1". "-2|Wolf|3" gives text 27792
// and Wolf in colour 7.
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
		// Anything that is no token is skipped, so the reading finds its way back at the next one.
		if (token < kItem || token > -1) continue;
		if (!fields.Read(value)) break;
		// Only the first item gets the heading; later ones are joined to the list by a separator.
		line += token == kItem && hasItems ? "、" : Str(kTextSweep - token);
		if (token == kItem) {
			hasItems = true;
			const CItem* item = DataConsts::GetInstance()->getCItemByID(StringHelper::StrToInt(value));
			line += item ? item->m_name : Str(kTextNone);
			if (fields.Read(value)) line += '*' + value;
		} else if (token == kNamed) {
			int quality = 0;
			fields.Read(quality);
			// A quality outside 0 to 8 would read past the table, so it takes the first colour.
			if (quality < 0 || quality >= int(std::size(kQualityColors))) quality = 0;
			line += Format("[c%d]%s[c]", kQualityColors[quality], value);
		} else
			line += value;
	}
	return line;
}

// The common head of three replies: begun, state and round. The end of the round is left to the
// caller, since only the first two carry it; the third reckons it from the round time read here.
static void ReadSweep(qov_Stream& body) {
	CCopy& store = DungeonStore();
	store.isSweeping = true;
	store.sweepCopyId = body.ReadWord();
	store.sweepRounds = body.ReadByte();
	store.sweepRoundTime = body.ReadWord();
}

static void ShowSweep(CopySweepLayer& window) {
	const CCopy& store = DungeonStore();
	window.ReLoadCopyInfo();
	// Finished lines plus rounds to come, less one: 3 lines and 7 rounds give 9. It stays 9 while
	// each round adds its line, so both must be up to date before this call.
	window.OptionCallBack(int(store.sweepTexts.size()) + store.sweepRounds - 1);
}

// It opens the window, for a new sweep or the one that runs. If its round is overdue it may have ended unheard, unless the server tells.
static void DealSweepInfo(qov_Stream& body) {
	if (!InGameLayer()) return;
	CCopy& store = DungeonStore();
	store.sweepCopyId = body.ReadWord();
	const int allowed = body.ReadByte();
	const int used = body.ReadByte();
	store.sweepRoundTime = body.ReadWord();
	body.ReadWord(); // nothing shows these two
	body.ReadByte();
	const std::string awards = body.ReadString();
	// Must be asked before the window is opened below, or it would be true for a new window as
	// well.
	const bool wasOpen = CopySweepLayer::OfHero();
	// The sweep is taken as ended until the server says otherwise: if an answer to kSweepRound
	// comes, ReadSweep sets it running again.
	if (!wasOpen && store.IsSweepRunning() && store.sweepRoundEnd.IsOver()) {
		store.isSweeping = false;
		store.sweepRounds = 0;
		if (!store.sweepRound.IsComing()) QueryCopy(DungeonOp::kSweepRound);
		store.sweepRound.Await(AwaitedAnswer::kLongest); // closing the window would stop it
	}
	CopySweepLayer* window = CopySweepLayer::OpenForHero();
	if (!window) return;
	PageRequests::AskLater(window, {window, &CopySweepLayer::AskForDetails}); // the answer to a start may get lost
	// A window that was open already shows its sweep. After an overdue round isSweeping is false,
	// so the new window starts without one.
	if (!wasOpen && store.isSweeping) ShowSweep(*window);
	window->SetMaxRound(allowed - used);
	window->ShowSwepAward(awards);
}

// Whatever follows, it runs.
static void DealSweepBegun(qov_Stream& body) {
	CCopy& store = DungeonStore();
	// Before the result is read, so that a refused start ends the waiting too.
	store.sweepButton.Came();
	if (!ReadResult(body)) return;
	ReadSweep(body);
	store.sweepRoundEnd = ReadShortDeadline(body);
	store.sweepTexts.clear();
	// No round will come to end this sweep, so the stop is asked for now; its answer clears
	// isSweeping, which ReadSweep has just set.
	if (store.sweepRounds == 0) QueryCopy(DungeonOp::kStopSweep);
	if (CopySweepLayer* window = CopySweepLayer::OfHero()) ShowSweep(*window);
}

static void DealSweepStopped(qov_Stream& body) {
	CCopy& store = DungeonStore();
	if (store.isSweeping) store.sweepButton.Came(); // else a finished one was closed, and the next start may be awaited
	if (body.ReadByte() != Result::kDone) return;
	store.isSweeping = false;
	CopySweepLayer* window = CopySweepLayer::OfHero();
	if (!window) return;
	window->ChangeButtonState(false);
	// Only for a sweep broken off midway; with 0 rounds left the window keeps what it shows.
	if (store.sweepRounds > 0) window->ReLoadCopyInfo();
}

static void DealSweepState(qov_Stream& body) {
	CCopy& store = DungeonStore();
	store.sweepButton.Came();
	ReadSweep(body);
	store.sweepRoundEnd = ReadShortDeadline(body);
	store.sweepTexts.clear();
	// The added comma ends the last line. An empty string thus becomes one empty line, which the
	// loop drops.
	Fields lines(body.ReadString() + ',', ',');
	for (std::string line; lines.Read(line);)
		if (!line.empty()) store.sweepTexts.push_back(FormatSweepText(line));

	CopySweepLayer* window = CopySweepLayer::OpenForHero();
	if (!window) return;
	ShowSweep(*window);
	window->AskForDetails();
}

static void DealSweepRound(qov_Stream& body) {
	CCopy& store = DungeonStore();
	// ReadSweep overwrites the id, so the old one is kept for the comparison below.
	const int offered = store.sweepCopyId;
	ReadSweep(body);
	store.sweepRoundEnd = Deadline::In(store.sweepRoundTime);
	store.sweepRound.Came();
	if (std::string line = FormatSweepText(body.ReadString()); !line.empty()) store.sweepTexts.push_back(std::move(line));
	if (CopySweepLayer* window = CopySweepLayer::OfHero()) {
		// After the last round the sweep still has to be stopped by a request, which goes out here
		// only while the window is open.
		if (store.sweepRounds == 0 && !store.sweepButton.IsComing()) QueryCopy(DungeonOp::kStopSweep); // the next one may just have been paid
		ShowSweep(*window);
		if (store.sweepCopyId != offered) window->AskForDetails(); // its beginning was never told
	}
	// A round costs one play, so the sum is lowered here without new counts from the server, also
	// when the window is closed.
	SetPlaysLeft(MenuStore().copyNum - 1);
}

static void DealCooldownCleared(qov_Stream& body) {
	body.ReadWord();
	CCopy& store = DungeonStore();
	if (ReadResultAndTip(body) == Result::kFailed) {
		if (store.isHurried) store.sweepButton.Came(); // else it awaits the next start
		return;
	}
	if (CopySweepLayer* window = CopySweepLayer::OfHero()) window->SetCountdown(0);
	// The exchange stands first, so the flag is cleared even if no sweep runs and cannot stop a
	// later one.
	if (std::exchange(store.isHurried, false) && store.isSweeping) QueryCopy(DungeonOp::kStopSweep); // it is done by now
}

// ---- Settlements. They wait in the queue of notices until the battle is over.

static void QueueSettlement(const CopyAwardData& award) { QueueNotice(QueueData::kCopyAward, award.ToStr()); }

// The looks of pets are kept in the pet store, as the queued award has no room for them.
// DealDrawAward and DealPetAwards empty this list before they fill it.
static std::vector<PetShowInfo>& ShownPets() { return PetStore().showPets; }

static void ReadPetLook(PetShowInfo& pet, qov_Stream& body) {
	pet.petType = body.ReadByte();
	pet.star = body.ReadByte();
	body.ReadByte(); // not shown
}

static void DealSettlement(const Settlement& settlement, qov_Stream& body) {
	CopyAwardData award;
	award.kind = settlement.kind;
	// Each slot names the field that takes the next number; an empty slot reads nothing. The slots
	// must therefore match the numbers in the message, or the items behind them are misread.
	for (int CopyAwardData::*amount : settlement.amounts)
		if (amount) award.*amount = int(body.ReadUInt());
	ReadItemIdCountList(body, award.ids, award.counts);
	QueueSettlement(award);
}

// Here a pet's quality comes before its name, in DealPetAwards behind it, so the two share only
// ReadPetLook. The prize is the id of a pet but the picture of an item; any flag besides these two
// has no prize to read.
static void ReadPrize(CopyAwardData& award, qov_Stream& body) {
	award.flag = body.ReadByte();
	if (award.flag == Prize::kPet) {
		PetShowInfo& pet = ShownPets().emplace_back();
		award.prize = pet.id = body.ReadWord();
		pet.quality = body.ReadByte();
		pet.name = body.ReadString();
		ReadPetLook(pet, body);
		ReadList(body, body.ReadByte(), [&](int) { pet.skillIds.push_back(body.ReadWord()); });
		award.texts.push_back(pet.name);
	} else if (award.flag == Prize::kItem) {
		const int id = body.ReadWord();
		body.ReadByte(); // the count
		award.prize = Prize::PictureOf(id);
		if (const CItem* item = ItemMgr::GetInstance()->getItem(id)) award.texts.push_back(Format("[c4]%s[/c]", item->m_name));
	}
}

static void DealDrawAward(qov_Stream& body) {
	CopyAwardData award;
	award.kind = DungeonOp::kDrawAward;
	ShownPets().clear();
	award.amountA = int(body.ReadUInt());
	ReadPrize(award, body);
	std::vector<Prize::Cell> cells;
	// The number of cells is fixed and not part of the message.
	ReadList(body, Prize::kCells, [&](int) {
		const int kind = body.ReadByte(), id = body.ReadWord();
		// A pet's cell keeps its id, another one the picture, to match what ReadPrize puts into
		// the prize.
		cells.push_back({kind, kind == Prize::kPet ? id : Prize::PictureOf(id), body.ReadByte()});
	});
	Prize::FillWheel(award, std::move(cells), lrand48);
	QueueSettlement(award);
}

static void DealPetAwards(qov_Stream& body) {
	ShownPets().clear();
	ReadList(body, body.ReadByte(), [&](int) {
		PetShowInfo& pet = ShownPets().emplace_back();
		pet.id = body.ReadWord();
		pet.name = body.ReadString();
		pet.quality = body.ReadByte();
		ReadPetLook(pet, body);
	});
	CopyAwardData award;
	award.kind = DungeonOp::kPetAwards;
	// The award carries just its kind, as the pets are in the store; without pets nothing is
	// queued.
	if (!ShownPets().empty()) QueueSettlement(award);
}

void DealMsgCopyAccount(qov_Stream& body) {
	Fields fields(body.ReadString(), '|');
	std::vector<std::string> lines;
	for (std::string line; fields.Read(line);) lines.push_back(line);
	TipsMgr::GetInstance()->SetDelayTips(lines);
	TipsMgr::GetInstance()->PlayDelayTips();
}

// ---- All of them

static void DealOperation(int op, qov_Stream& body) {
	switch (op) {
	case DungeonOp::kNote:
		body.ReadWord();
		body.ReadByte();
		return TipText(body);
	case DungeonOp::kOldPlayCounts:
	case DungeonOp::kPlayCounts: return DealPlayCounts(op, body);
	case DungeonOp::kList: return DealList(body);
	case DungeonOp::kEnter:
		// Only a failure has more to read: a reason and then the text.
		if (body.ReadByte() != Result::kFailed) return;
		body.ReadByte(); // why; the text says it too
		return TipText(body);
	case DungeonOp::kDrawAward: return DealDrawAward(body);
	case DungeonOp::kSweepInfo: return DealSweepInfo(body);
	case DungeonOp::kSweep: return DealSweepBegun(body);
	case DungeonOp::kStopSweep: return DealSweepStopped(body);
	case DungeonOp::kSweepState: return DealSweepState(body);
	case DungeonOp::kSweepRound: return DealSweepRound(body);
	case DungeonOp::kDied: return QueueNotice(QueueData::kRevive, body.ReadString());
	case DungeonOp::kRevive:
		body.ReadByte(); // what the player has answered
		// A refused revival leaves the question open, so the player can answer again.
		if (ReadResultAndTip(body) == Result::kDone) EndQuestion({GameLayer::Current(), &GameLayer::OnConfirmRevive});
		return;
	case DungeonOp::kClearCooldown: return DealCooldownCleared(body);
	case DungeonOp::kCooldownPrice:
		if (CopySweepLayer* window = CopySweepLayer::OfHero()) window->ShowTipMsg(body.ReadString());
		return;
	case DungeonOp::kPetAwards: return DealPetAwards(body);
	}
	// Reached only by operations without a case above. An unknown one, or a settlement without a
	// first amount, is passed over.
	if (const Settlement* settlement = FindSettlement(op); settlement && settlement->amounts[0]) DealSettlement(*settlement, body);
}

// Returns the operation because its byte is gone from the stream, and DealDungeon still needs it.
int DealMsgCopyInfo(engine::Node*, qov_Stream& body) {
	const int op = body.ReadByte();
	DealOperation(op, body);
	return op;
}

static void DealDungeon(qov_Stream& body) {
	const int op = DealMsgCopyInfo(InGameLayer(), body);
	if (op == DungeonOp::kStopSweep) return; // that window was closed before this one opened
	// Any other operation closes the list of dungeons. An entry leaves it open, even a refused
	// one.
	if (op != DungeonOp::kList && op != DungeonOp::kEnter) return RemoveWindow<CopyLayer>();
	// DealList has filled the store by now, so the window loads the new list.
	if (CopyLayer* window = FindWindow<CopyLayer>(); window && op == DungeonOp::kList) window->LoadCopyList(DungeonStore().copies);
}

static const Replies kDungeon{
	{Msg::kDungeon, DealDungeon},
	{Msg::kDungeonDrop, DealMsgCopyAwardDrop},
};

}
