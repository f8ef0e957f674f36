/*
 * Sends requests about the trial and takes two replies: the one to beginning is just read for its
 * result, while a countdown goes to the game menu and is dropped without one.
 */
#include "net/battle/Trial.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

void QueryShiLianInfo(int op) { Request(Msg::kTrial).Byte(op).Send(); }

static void DealTrial(qov_Stream& body) {
	const int op = body.ReadByte();
	if (op == TrialOp::kBegin) ReadResult(body);
	GameMenu* menu = FindWindow<GameMenu>();
	if (menu && op == TrialOp::kCountdown) menu->StartTrialCountdown(body.ReadShort());
}

static const Replies kTrial{{Msg::kTrial, DealTrial}};

}
