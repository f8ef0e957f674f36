/*
 * Sends the forge's questions and brings the answers to the scripts that run its window. A request
 * names a piece by kind and position and a material by its slot. Replies enter through the table
 * at the end and go to GameLayer, except those about refining, which are only counted here. Some
 * answers don't say which question they belong to, so two counters, raised on asking and lowered
 * on answering, tell when the one that matters has come.
 */
#include "net/hero/Forge.h"
#include "control/effects/SoundMgr.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CWelfare.h"
#include "gameUI/hero/forge/DuanZaoLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/Common.h"
#include "net/ReadIn.h"
#include "net/Replies.h"
#include "net/ScriptCalls.h"
#include "shell/helpers/AwaitedAnswer.h"
#include "shell/link/AskedOnce.h"
#include "shell/link/Request.h"

enum {
	kTextComposed = 15408,
	kTextConverted = 15409,
	kTextRecast = 15410
};
static const int kSoundForged = 39;

namespace MsgDealMgr {

// ---- Requests

static const int kNoSlot = 255;
// A material that isn't chosen goes out as slot 255, whatever position the empty selection still
// holds.
static int SlotOf(const DZ_SelItemInfo& material) { return material.count > 0 ? material.pos : kNoSlot; }

// Questions whose answers come in order, and don't say what they are about.
namespace {
// count is the number of answers still due. It holds for one connection and until end; once either
// has passed, AreOver() is true whatever the count says.
struct Questions {
	int count = 0, connection = 0;
	Deadline end;

	bool AreOver() const { return end.IsOver() || connection != AskedOnce::Connection(); }
	// Starts again at 1 if the earlier questions are over, else adds one to them. The deadline is
	// renewed for all: a third question asked while two are open makes the count 3 and gives the
	// older two the new time as well.
	void Add(int seconds) {
		const Deadline::Counting fromNow(0);
		*this = {AreOver() ? 1 : count + 1, AskedOnce::Connection(), Deadline::In(seconds)};
	}
};
Questions s_awaitedInfos, s_refiningQuestions;
}

void QueryEnforceInfo(const DZ_ItemInfo& item, const DZ_SelItemInfo& charms) {
	s_awaitedInfos.Add(AwaitedAnswer::kUsual);
	Request(Msg::kForgeEnforceInfo).Byte(item.kind).Byte(item.pos).Byte(kNoSlot).Byte(SlotOf(charms)).Byte(charms.count).Send();
}

void QueryEnforceEquip(const DZ_ItemInfo& item, const DZ_SelItemInfo& stones, const DZ_SelItemInfo& charms, bool check) {
	Request(Msg::kForgeEnforce).Byte(item.kind).Byte(item.pos).Byte(SlotOf(stones)).Byte(SlotOf(charms)).Byte(charms.count).Byte(check).Send();
}

void QueryItemCuiLianNum() {
	s_refiningQuestions.Add(AwaitedAnswer::kLongest);
	Request(Msg::kForgeRefine).Byte(RefineOp::kCuiLianCount).Send();
}

void QueryItemCuiLian(const DZ_SelItemInfo& item, const DZ_SelItemInfo& stone, int hole) {
	Request request(Msg::kForgeRefine);
	request.Byte(RefineOp::kCuiLian).Byte(item.kind).Byte(item.pos).Byte(hole).Byte(0);
	// Without a stone both the slot and the count are sent as 255, not a count of 0.
	request.Byte(SlotOf(stone)).Byte(stone.count > 0 ? stone.count : kNoSlot).Send();
}

void QueryItemXiLian(const DZ_ItemInfo& item, int lockBits, int stoneSlot) {
	Request request(Msg::kForgeRefine);
	request.Byte(RefineOp::kXiLian).Byte(item.kind).Byte(item.pos).Byte(lockBits).Byte(stoneSlot).Send();
}
void QuerySaveXiLianResult(const DZ_ItemInfo& item) { Request(Msg::kForgeRefine).Byte(RefineOp::kKeepXiLian).Byte(item.kind).Byte(item.pos).Send(); }
void QueryLianhuashiAddVal(const DZ_SelItemInfo& item, int hole, int stoneId, int count) {
	// Shares its counter with QueryItemCuiLianNum(): both questions go by kForgeRefine, and
	// DealRefining() doesn't tell their answers apart.
	s_refiningQuestions.Add(AwaitedAnswer::kLongest);
	Request request(Msg::kForgeRefine);
	request.Byte(RefineOp::kStonePreview).Byte(item.kind).Byte(item.pos).Byte(hole).Word(stoneId).Byte(count).Send();
}

void QueryComponItem(int bagSlot) { Request(Msg::kForgeCompose).Byte(ComposeOp::kCompose).Byte(bagSlot).Send(); }
void QueryUpgradeEquip() { Request(Msg::kForgeCompose).Byte(ComposeOp::kUpgradePlain).Send(); }
void QueryUpgradeEquip(int kind, int pos, int check) { Request(Msg::kForgeCompose).Byte(ComposeOp::kUpgrade).Word(kind).Word(pos).Byte(check).Send(); }

// ---- Replies

void DealMsgEnforceEquip(qov_Stream& body, int& first, int& second, int& third) {
	first = body.ReadByte();
	second = body.ReadWord();
	third = body.ReadWord();
}

}

// ---- The window

engine::Node* GameLayer::ShowDuanZaoLayerFunc() {
	showDuanZaoLayerByIndex(0);
	// The window is looked up after the script has run, since the script is what opens it.
	return GetDuanZaoLayer();
}

void GameLayer::showDuanZaoLayerByIndex(int page) { CallScript("ShowDuanZaoLayer", page); }

void GameLayer::LoadDuanZaoLayerWithItemPos(int bagKind, int position) {
	OpenWindow<DuanZaoLayer>();
	CallScript("LoadDuanZaoLayerWithItemPosLua", bagKind, position);
}

template <class... Arguments> static void TellOpenForge(const char* function, const Arguments&... arguments) {
	// With the window closed nothing is called, and a message given as an argument stays unread.
	if (IsWindowOpen<DuanZaoLayer>()) CallScript(function, arguments...);
}

void GameLayer::UpdateDuanZaoStoneAndItemNum() { TellOpenForge("UpdateDuanZaoStoneAndItemNum"); }

// ---- What the server answers, shown in it

static const char kUpdateItem[] = "UpdateDuanZaoLayerItem";
static const int kPieceChanged = 1, kPieceStrengthened = 100; // what it is told

void GameLayer::UpdateDuanZaoEnforceInfo(qov_Stream& body) {
	int& awaited = MsgDealMgr::s_awaitedInfos.count;
	// With two prices asked for, the first answer takes the count from 2 to 1 and is dropped; the
	// second takes it to 0 and is shown. An answer that finds the count at 0 is shown as well.
	if (awaited > 0 && --awaited > 0) return; // of another piece
	PowerStore().forge.strengthening.Came();
	TellOpenForge("UpdateDuanZaoEnforceInfo", body);
}

void GameLayer::DuanZaoProEquipEnforce(qov_Stream& body) {
	body.ReadByte(); // the result; the text says it too
	TipText(body);
	TellOpenForge(kUpdateItem, kPieceStrengthened);
	if (MsgDealMgr::s_awaitedInfos.count == 0) PowerStore().forge.strengthening.Came(); // else the next price must be seen, too
}

void GameLayer::DuanZaoProEquipHengCheng(qov_Stream& body) {
	enum {
		kFirstCompose = 2,
		kConvert = 6, // these two only scripts ask for
		kRecast = 7
	};
	const int op = body.ReadByte();
	const int result = body.ReadByte();
	// Stands before the checks below, so the wait for an upgrade ends when it fails, too.
	if (op >= ComposeOp::kUpgrade) PowerStore().forge.upgrade.Came();
	if (op < kFirstCompose || op > ComposeOp::kUpgradePlain) return;
	if (op < kConvert) Welfare().purchase.Came();
	// Up to kConvert any result but 0 is a success. From kRecast on only 1 is: a 2 there shows the
	// server's text and stops.
	const bool isDone = op <= kConvert ? result != 0 : result == 1;
	if (!isDone) return TipText(body);

	if (op < kConvert) {
		Tip(kTextComposed);
		SoundMgr::GetInstance()->PlayEffect(kSoundForged);
	} else if (op == kConvert) {
		// The script gets the byte that follows the result, and is called whether the window is
		// open or not.
		CallScript(kUpdateItem, int(body.ReadByte()));
		Tip(kTextConverted);
	} else if (op == kRecast) {
		Tip(kTextRecast);
		TellOpenForge(kUpdateItem, kPieceChanged);
	} else {
		// Both kinds of upgrade end here, and their text comes with the message even on success.
		TipText(body);
		SoundMgr::GetInstance()->PlayEffect(kSoundForged);
		TellOpenForge(kUpdateItem, kPieceChanged);
	}
}

// Only scripts read what it says. What was asked before the work is answered before it.
static void DealRefining(qov_Stream&) {
	auto& questions = MsgDealMgr::s_refiningQuestions;
	// Say the count of refinings is asked for, then the work itself. The first answer lowers the
	// counter from 1 to 0; the second finds 0 and ends the wait for the work. Questions that are
	// over no longer hold it back, even if their count isn't 0.
	if (questions.count == 0 || questions.AreOver()) return PowerStore().forge.refining.Came();
	--questions.count;
}

static const Replies kForge{
	{Msg::kForgeEnforce, ReadInLayer<GameLayer, &GameLayer::DuanZaoProEquipEnforce>},
	{Msg::kForgeEnforceInfo, ReadInLayer<GameLayer, &GameLayer::UpdateDuanZaoEnforceInfo>},
	{Msg::kForgeRefine, DealRefining},
	{Msg::kForgeIdentify, ReadInLayer<GameLayer, &GameLayer::DuanZaoBlueCrystalIdentify>},
	{Msg::kForgeCompose, ReadInLayer<GameLayer, &GameLayer::DuanZaoProEquipHengCheng>},
};
