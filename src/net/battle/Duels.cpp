/*
 * Sends the requests for fights between players and turns the server's replies into dialogs, tips,
 * script calls or a changed settings window. The table at the end leads each message to its
 * handler. Where a reply begins with an operation byte, that byte decides what else the body
 * holds, so it has to be read first. Questions hand the player's choice to methods of GameLayer.
 */
#include "net/battle/Duels.h"
#include "control/Page.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/AskPlayer.h"
#include "control/text/PlainText.h"
#include "data/Texts.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/settings/SysSetLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/ScriptCalls.h"
#include "shell/link/Request.h"

enum {
	kTextNoPK = 11600,
	kTextWantsPK = 11601, // behind the challenger's name
	kTextWantsMatch = 11602,
	kTextNoMatch = 11603
};

namespace MsgDealMgr {

// ---- Requests

void QueryPKWithPlayer(int op, int answer, int playerId) { Request(Msg::kPK).Byte(op).ByteIf(answer >= 0, answer).UInt(playerId).Send(); }
void QueryFactionZonePK(int playerId) { Request(Msg::kPK).Byte(PKOp::kAttack).UInt(playerId).Send(); }
// Unlike in a PK request, the answer byte goes out with a challenge too, so the player's id stands
// at the same place in both.
void QueryMatchWithPlayer(int op, int answer, int playerId) { Request(Msg::kMatch).Byte(op).Byte(answer).UInt(playerId).Send(); }
void QueryWatchBattle(int playerId) { Request(Msg::kWatchBattle).UInt(playerId).Send(); }
void QuerySetForcePVPState(int state) { Request(Msg::kForcePvp).Byte(ForcePvpOp::kSet).Byte(state).Send(); }
void QueryForcePVPState() { Request(Msg::kForcePvp).Byte(ForcePvpOp::kState).Send(); }
void QuerryForbidFight(int refuse) { Request(Msg::kForbidFight).Byte(refuse).Send(); }
void QuerryForbidZhiZun(int first, int second) { Request(Msg::kForbidZhiZun).Byte(first).Byte(second).Send(); }

// ---- Replies

// Each challenger has his own question.
void DealMsgPKInfo(engine::Node* gameLayer, qov_Stream& body) {
	enum {
		kChallenged,
		kRefused,
		kFailed
	};
	int op = body.ReadByte();
	auto* layer = dynamic_cast<GameLayer*>(gameLayer);
	// Without a game layer nobody could take the answer, so the rest of the body stays unread and
	// a refusal shows no tip either.
	if (!layer) return;
	if (op == kChallenged) {
		const int player = int(body.ReadUInt());
		AskFor(player, PlainText(body.ReadString()) + Str(kTextWantsPK), 101, {layer, &GameLayer::AgreePKPlayer}, {layer, &GameLayer::RefusePKPlayer});
	} else if (op == kRefused) {
		Tip(kTextNoPK);
	} else if (op == kFailed) {
		ReadResult(body);
	}
}

void DealMsgMatchInfo(engine::Node* gameLayer, qov_Stream& body) {
	enum {
		kChallenged = 1,
		kAnswered
	};
	int op = body.ReadByte();
	auto* layer = dynamic_cast<GameLayer*>(gameLayer);
	if (!layer) return;
	if (op == kChallenged) {
		const int player = int(body.ReadUInt());
		const std::string question = PlainText(body.ReadString()) + Str(kTextWantsMatch);
		if (DialogOKCancel* dialog = AskFor(player, question, 100, {layer, &GameLayer::AgreeMatchPlayer}, {layer, &GameLayer::RefuseMatchPlayer})) dialog->SetPriority(-150);
	} else if (op == kAnswered && body.ReadByte() == Consent::kRefuse) {
		// Reached only on a refusal; an accepted match shows nothing here.
		Tip(kTextNoMatch);
	}
}

void DealMsgWatchBattleInfo(qov_Stream& body) { ReadResult(body); }

static void DealForcePVP(qov_Stream& body) {
	int op = body.ReadByte();
	if (op == ForcePvpOp::kWarning) {
		GameLayer* layer = GameLayer::Current();
		if (DialogOKCancel* dialog = AskToo(body.ReadString(), 2000, {layer, &GameLayer::OnConfirmForcePK}, {layer, &GameLayer::OnCancelForcePK})) dialog->SetPriority(-150);
	} else if (op == ForcePvpOp::kSet || op == ForcePvpOp::kState) {
		int state = body.ReadByte();
		SysSetLayer* settings = FindWindow<SysSetLayer>();
		// Only the reply to kSet has a result byte behind the state, and || reads it for that one
		// alone. So 3, 1 shows state 1 at once, while 2, 1 shows it only if kDone follows.
		if (settings && (op == ForcePvpOp::kState || body.ReadByte() == Result::kDone)) settings->setShowForcePVPState(state);
	}
}

void DealForbidFight(qov_Stream& body) { CallScript("refreshSysShieldListQieCuo", int(body.ReadByte())); }

void DealForbidZhiZun(qov_Stream& body) {
	// The first byte must be 1 for the second to reach the scripts; with any other value they keep
	// what they show.
	bool isValid = body.ReadByte() == 1;
	int value = body.ReadByte();
	if (isValid) CallScript("refreshSysShieldListZhiZun", value);
}

// The two lambdas look up the current layer when a message arrives, not when this table is built.
static const Replies kDuels{
	{Msg::kPK, [](qov_Stream& body) { DealMsgPKInfo(GameLayer::Current(), body); }},
	{Msg::kMatch, [](qov_Stream& body) { DealMsgMatchInfo(GameLayer::Current(), body); }},
	{Msg::kWatchBattle, DealMsgWatchBattleInfo},
	{Msg::kForcePvp, DealForcePVP},
	{Msg::kForbidFight, DealForbidFight},
	{Msg::kForbidZhiZun, DealForbidZhiZun},
};

}
