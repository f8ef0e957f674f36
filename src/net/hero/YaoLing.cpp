/*
 * Sends spirit core requests and takes in their replies: an improvement's reply has a result and
 * the new value ahead of the cost and value that a state reply consists of.
 */
#include "net/hero/YaoLing.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CHero.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/hero/character/HeroYaoLing.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

void QueryYaoLingImprove(int op) { Request(Msg::kYaoLing).Byte(op).Send(); }

void DealMsgYaoLingImprove(qov_Stream& body) {
	int op = body.ReadByte();
	if (op == YaoLingOp::kImprove) {
		PowerStore().spiritCore.Came();
		// A refused improvement ends here: the hero's stored value and the open page stay as they
		// were.
		if (!ReadDone(body)) return;
		MyHero().yaoLing = body.ReadByte();
	} else if (op != YaoLingOp::kState) {
		return;
	}
	int cost = body.ReadWord();
	int value = int(body.ReadUInt());
	if (auto* page = FindChild<HeroYaoLing>(FindWindow<HeroLayer>(), HeroYaoLing::kTag)) page->uploadYaoLingInfo(cost, value);
}

static const Replies kYaoLing{{Msg::kYaoLing, DealMsgYaoLingImprove}};

}
