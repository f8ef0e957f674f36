/*
 * Asks for the gift for a share and shows the text of the reply.
 */
#include "net/shop/ShareGift.h"
#include "boot/device/gameShareShowLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/activity/Arena.h"
#include "shell/link/Request.h"

void MsgDealMgr::QueryKeshShareGift(int kind) { Request(Msg::kShareGift).UInt(kind).Send(); }

static void DealShareGift(qov_Stream& body) {
	const int moment = int(body.ReadUInt());
	body.ReadByte(); // the text says how it went
	TipText(body);
	// Only for this moment is another byte read. It stands behind the text, so TipText must come
	// first.
	if (moment == gameShareShowLayer::kArenaChallenge) ShowArenaChallenges(body.ReadByte());
}

static const Replies kShareGift{{Msg::kShareGift, DealShareGift}};
