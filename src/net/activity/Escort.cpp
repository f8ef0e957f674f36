/*
 * Handles two kinds of escort, the beast and the mine cart, together with the attacks on them. A
 * reply's first byte selects its reader in kOperations. The beast's task is kept with the heroes,
 * the progress towards a mine in MyEscort(), and what follows the player in his own record.
 * ShowEscort brings the map and the menu in line with that record, so the record has to be filled
 * before it is called. Questions and notices need the game layer or the map and are left out
 * without them.
 */
#include "net/activity/Escort.h"
#include "control/dialogs/ConvoyNotifyDialog.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/QuestionToPlayer.h"
#include "control/kit/AskPlayer.h"
#include "data/Texts.h"
#include "data/stores/CActivity.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "gameUI/activity/escort/ConvoyLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/notices/NoticeQueue.h"
#include "net/Common.h"
#include "net/Operations.h"
#include "shell/GameScene.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {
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
}

namespace {

enum Text {
	kTextNoMineStepInTeam = 15403,
	kTextNoMineInTeam = 15404,
	kTextAskBackTitle = 27768,
	kTextMineOverTitle = 27770,
};

constexpr int kLastMineStep = 3;
// A newly offered mine lies above the other mine notices.
constexpr int kNoticeZ = 100, kNewMineZ = 110;
constexpr int kFightPriority = -135;

// ---- The beast

ConvoyData& ReadTask(qov_Stream& body) {
	ConvoyData& task = Heroes().yunShou;
	task.Quality = body.ReadByte();
	task.TotalNum = body.ReadByte();
	task.DoneNum = body.ReadByte();
	task.Award = int(uint32_t(body.ReadULongInt()));
	return task;
}

void ReadTarget(qov_Stream& body, ConvoyData& task) {
	task.TargetScene = body.ReadWord();
	task.TargetNpc = body.ReadWord();
}

void ReadOffer(qov_Stream& body) {
	ConvoyData& task = ReadTask(body);
	task.RefreshNum = int(body.ReadUInt());
}

void ReadPage(qov_Stream& body) {
	// The task has to be read first: setData continues in the same stream, behind these fields.
	ReadOffer(body);
	if (auto* window = OpenWindow<ConvoyLayer>()) window->setData(body);
}

void ReadQuality(qov_Stream& body) {
	// Noted for a refusal too, before the result is tested, since any answer ends the wait for the
	// draw.
	ActivityStore().escortDraw.Came();
	if (ReadResultAndTip(body) != Result::kDone) return;
	ReadOffer(body);
	if (ConvoyLayer* window = FindWindow<ConvoyLayer>()) window->UpdateINF();
}

void ReadAccepted(qov_Stream& body) {
	if (ReadResultAndTip(body) != Result::kDone) return;
	ConvoyData& task = Heroes().yunShou;
	ReadTarget(body, task);
	// Accepting switches the automatic escort on; from then on ReadProgress takes the next step
	// with every progress reply.
	MyEscort().IsAutoConvoy = true;
	ConvoyLayer::setTask(task.TargetScene, task.TargetNpc);
}

void ReadProgress(qov_Stream& body) {
	ConvoyData& task = ReadTask(body);
	ReadTarget(body, task);
	// This reply has the target where an offer has the number of refreshes, so -1 replaces the old
	// number.
	task.RefreshNum = -1;
	if (MyEscort().IsAutoConvoy) ConvoyLayer::YunShouNextStep();
}

void ReadState(qov_Stream& body) {
	HeroData& me = MyHero();
	me.ConvoyState = body.ReadByte();
	me.ConvoyFollow.Quality = body.ReadByte();
	// State and quality must both be stored by now, as ShowEscort takes them from the player's
	// record.
	MsgDealMgr::ShowEscort();
}

// ---- Attacks

void ReadFightOffer(qov_Stream& body) {
	const int target = int(body.ReadUInt());
	if (!ReadSuccess(body)) return;
	GameMap* map = FindWindow<GameMap>();
	DialogOKCancel* question = map ? AskAbout(target, body.ReadString(), {map, &GameMap::ConvoyGoToFightCallBack}) : nullptr;
	if (!question) return;
	question->setZ(kNoticeZ);
	question->setPriority(kFightPriority);
}

// ---- The way to a mine

void ShowMineNotice(const std::string& text, int notice, int z = kNoticeZ) {
	ConvoyNotifyDialog* dialog = InGameLayer() ? ConvoyNotifyDialog::createDialog(MyHero(), 0, notice) : nullptr;
	if (!dialog) return;
	dialog->SetText(text);
	dialog->SetCallBack({GameScene::sharedGameScene(), &GameScene::OnConvoyMineCallBack});
	ShowQuestion(InGameLayer(), dialog, {DialogOKCancel::kPlace.tag, z});
}

// The stream has four fields here, and all must be read, as ReadNewMine finds its text right
// behind them.
void ReadMineTarget(qov_Stream& body) {
	EscortProgress& escort = MyEscort();
	escort.MineTargetId = body.ReadWord();
	escort.MineTaskKind = int(body.ReadUInt());
	body.ReadUInt(); // his place: the way is found by the scene
	body.ReadUInt();
}

void ReadMineStep(qov_Stream& body) {
	// A team gets only a tip; the rest of the message stays unread and the stored text unchanged.
	if (Heroes().IsTeam()) return Tip(kTextNoMineStepInTeam);
	EscortProgress& escort = MyEscort();
	body.ReadWord(); // of the target only the step counts
	// The same four fields as in ReadMineTarget, but the stored target isn't overwritten. Step 3
	// selects the kStart notice, another step kChange.
	const bool isLast = body.ReadUInt() == kLastMineStep;
	body.ReadUInt();
	body.ReadUInt();
	escort.MineText = body.ReadString();
	const int notice = isLast ? ConvoyNotifyDialog::kStart : ConvoyNotifyDialog::kChange;
	// Waiting takes precedence over the step: with IsMineWaiting set, even step 3 shows the
	// kWaiting notice.
	ShowMineNotice(escort.MineText, escort.IsMineWaiting ? int(ConvoyNotifyDialog::kWaiting) : notice);
}

void ReadNewMine(qov_Stream& body) {
	if (Heroes().IsTeam()) return Tip(kTextNoMineInTeam);
	EscortProgress& escort = MyEscort();
	// A text that is still stored means that a mine is already under way, and a new offer is
	// ignored. ShowEscort clears it once the player escorts nothing, which lets the next offer
	// through.
	if (!escort.MineText.empty()) return;
	ReadMineTarget(body);
	escort.MineText = body.ReadString();
	ShowMineNotice(escort.MineText, ConvoyNotifyDialog::kStart, kNewMineZ);
}

void ReadNextMine(qov_Stream& body) {
	ReadMineTarget(body);
	// The new target is already stored when the scene goes on to it. At step 3 it is only stored,
	// and the scene isn't told.
	if (MyEscort().MineTaskKind != kLastMineStep) GameScene::sharedGameScene()->ConvoyMineToNextStep();
}

void ReadFightResult(qov_Stream& body) {
	body.ReadUInt(); // on whom
	ReadResult(body);
}

// Maps the operation to its reader. The stream each one gets stands behind the operation byte,
// which DealMsgEscort has read.
const Reply kOperations[] = {
	{EscortOp::kPage, ReadPage},
	{EscortOp::kQuality, ReadQuality},
	{EscortOp::kAccept, ReadAccepted},
	{EscortOp::kNote, ReadProgress},
	{EscortOp::kConfirmFight, ReadFightResult},
	{EscortOp::kGoToNpc, [](qov_Stream& body) { ReadSuccess(body); }},
	{EscortOp::kFight, ReadFightOffer},
	{EscortOp::kAskBack, [](qov_Stream& body) { QueueNotice(QueueData::kConvoy, Str(kTextAskBackTitle), body.ReadString()); }},
	{EscortOp::kConfirmGoldFight, ReadFightResult},
	{EscortOp::kGoldFight, ReadFightOffer},
	{EscortOp::kMineStep, ReadMineStep},
	{EscortOp::kMineOver, [](qov_Stream& body) { QueueNotice(QueueData::kConvoyMine, Str(kTextMineOverTitle), body.ReadString()); }},
	{EscortOp::kGoldInfo, ReadNewMine},
	{EscortOp::kMineChange, [](qov_Stream& body) { ShowMineNotice(body.ReadString(), ConvoyNotifyDialog::kChange); }},
	{EscortOp::kMineReached, [](qov_Stream& body) { ShowMineNotice(body.ReadString(), ConvoyNotifyDialog::kArrived); }},
	{EscortOp::kNextMine, ReadNextMine},
	{EscortOp::kState, ReadState},
};

void DealMsgEscort(qov_Stream& body) { DealOperation(kOperations, body.ReadByte(), body); }

const Replies kEscort{{Msg::kEscort, DealMsgEscort}};

}

// Takes the cart's state from a message outside kOperations. Only 1 means a mine escort, any other
// value none, unlike ReadState, which stores the state as it comes.
void DealEscortCart(qov_Stream& body) {
	HeroData& me = MyHero();
	me.ConvoyState = body.ReadByte() == 1 ? HeroData::kMineEscort : 0;
	// Reset first, so that nothing of an earlier follower remains beside the new quality.
	me.ConvoyFollow = {};
	me.ConvoyFollow.Quality = body.ReadByte();
	MsgDealMgr::ShowEscort();
}

// Can be called again at any time, as it decides everything from the stored state: 0 removes the
// follower from the map, another value adds it. Map and menu are handled separately, so either may
// be missing.
void MsgDealMgr::ShowEscort() {
	HeroData& me = MyHero();
	if (me.ConvoyState == 0) MyEscort().MineText.clear(); // the next one begins anew
	if (GameMap* map = FindWindow<GameMap>()) {
		if (me.ConvoyState != 0)
			map->AddConvoyFollow(me.ConvoyFollow, me.ConvoyState);
		else
			map->DelConvoyFollow(me.ConvoyFollow);
	}
	GameMenu* menu = FindWindow<GameMenu>();
	if (!menu) return;
	// Lit for the beast only; a mine escort turns it off just as no escort does.
	menu->TurnOnAutoYunshouButton(me.ConvoyState == HeroData::kBeastEscort);
	if (me.ConvoyState != HeroData::kMineEscort) menu->ShowConvoyButton(false); // else he would walk on without a cart
}
