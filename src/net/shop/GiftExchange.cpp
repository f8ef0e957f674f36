/*
 * Sends the gift exchange requests and passes the replies to the open window, or to a tip; nothing
 * about the gifts is stored here.
 */
#include "net/shop/GiftExchange.h"
#include "data/stores/CWelfare.h"
#include "gameUI/shop/welfare/WelFareExchangeLayer.h"
#include "net/Common.h"
#include "net/activity/Activity.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {
void QueryExCangeInfo() { Request(Msg::kActivity).Word(ActivityOp::kGiftList).Send(); }
void QueryExChangeById(int id) { Request(Msg::kActivity).Word(ActivityOp::kExchangeGift).UInt(id).Send(); }
void QueryTakeChangeGift(int value) { Request(Msg::kActivity).Word(ActivityOp::kTakeGift).Byte(value).Send(); }
}

void DealExchangeGifts(qov_Stream& body) {
	if (auto* window = FindWindow<WelFareExchangeLayer>()) window->UpdateLayerInfo(body);
}

void DealGiftExchanged(qov_Stream& body) {
	// Comes before the result is read, so that a refusal ends the wait as well.
	Welfare().purchase.Came();
	body.ReadUInt(); // the gift
	// A successful exchange makes the shown list outdated, so it is asked for again.
	if (ReadResultAndTip(body) == Result::kDone) MsgDealMgr::QueryExCangeInfo();
}

void DealExchangeTaken(qov_Stream& body) {
	body.ReadWord(); // which, and how it went: the text says so
	TipText(body);
}
