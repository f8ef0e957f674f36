#include "net/battle/Battle.h"
#include "control/Page.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/Notice.h"
#include "control/text/PlainText.h"
#include "data/Texts.h"
#include "data/stores/CActivity.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/DataMgr.h"
#include "gameUI/activity/arena/LeiTaiLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/settings/SysSetLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

enum {
	kTextNoPK = 11600,
	kTextWantsPK = 11601, // behind the challenger's name
	kTextWantsMatch = 11602,
	kTextNoMatch = 11603
};
namespace MsgDealMgr {

// ---- Requests

void QueryBattleAct(int action, int value, int target) { Request(Msg::kBattleRound).Byte(action).UInt(value).Byte(target).Byte(0).UInt(0).Byte(0).Send(); }

void QueryPKWithPlayer(int op, int answer, int playerId) { Request(Msg::kPK).Byte(op).ByteIf(answer >= 0, answer).UInt(playerId).Send(); }

void QueryMatchWithPlayer(int op, int answer, int playerId) { Request(Msg::kMatch).Byte(op).Byte(answer).UInt(playerId).Send(); }
void QueryWatchBattle(int playerId) { Request(Msg::kWatchBattle).UInt(playerId).Send(); }
void QueryLeiTaiInfo(int op) { Request(Msg::kLeiTai).Byte(op).Send(); }
void QuerySetForcePVPState(int state) { Request(Msg::kForcePvp).Byte(ForcePvpOp::kSet).Byte(state).Send(); }
void QueryForcePVPState() { Request(Msg::kForcePvp).Byte(ForcePvpOp::kState).Send(); }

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
		Tip(kTextNoMatch);
	}
}

void DealMsgWatchBattleInfo(qov_Stream& body) { ReadResult(body); }
void DealMsgBattleAccount(qov_Stream& body) { TipText(body); }

// ---- The ring

static void DealLeiTai(qov_Stream& body) {
	LeiTaiLayer* window = FindWindow<LeiTaiLayer>();
	switch (body.ReadByte()) {
	case LeiTaiOp::kButton: {
		int open = body.ReadByte();
		if (open > 1) return;
		DataMgr::GetInstance()->GetMainMenu().setActive(open, MenuFlag::kRing);
		if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnLeiTaiButton(open);
		break;
	}
	case LeiTaiOp::kState: {
		int points = int(body.ReadUInt()), seconds = int(body.ReadUInt());
		DataMgr::GetInstance()->GetActivity().leiTaiPoint = points;
		if (!window) return;
		window->setJiFen(points);
		window->setTime(seconds);
		break;
	}
	case LeiTaiOp::kRanking:
		if (window) window->SERVERINFOBACK(body);
		break;
	}
}

// ---- Forced fights

static void DealForcePVP(qov_Stream& body) {
	int op = body.ReadByte();
	if (op == ForcePvpOp::kWarning) {
		GameLayer* layer = GameLayer::Current();
		if (DialogOKCancel* dialog = AskToo(body.ReadString(), 2000, {layer, &GameLayer::OnConfirmForcePK}, {layer, &GameLayer::OnCancelForcePK})) dialog->SetPriority(-150);
	} else if (op == ForcePvpOp::kSet || op == ForcePvpOp::kState) {
		int state = body.ReadByte();
		SysSetLayer* settings = FindWindow<SysSetLayer>();
		if (settings && (op == ForcePvpOp::kState || body.ReadByte() == Result::kDone)) settings->setShowForcePVPState(state);
	}
}

static const Replies kBattle{
	{Msg::kPK, [](qov_Stream& body) { DealMsgPKInfo(GameLayer::Current(), body); }},
	{Msg::kMatch, [](qov_Stream& body) { DealMsgMatchInfo(GameLayer::Current(), body); }},
	{Msg::kWatchBattle, DealMsgWatchBattleInfo},
	{Msg::kLeiTai, DealLeiTai},
	{Msg::kForcePvp, DealForcePVP},
};

}
