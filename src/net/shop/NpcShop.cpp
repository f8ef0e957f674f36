/*
 * Sends a deal at an NPC's shop as talk with three numbers, each behind its type byte.
 */
#include "net/shop/NpcShop.h"
#include "net/main/NpcTalk.h"
#include "shell/link/Request.h"

void MsgDealMgr::QuerySellOrBuyInfo(int kind, int goods, int count) {
	Request request(Msg::kNpcTalk);
	request.Byte(NpcOp::kSay).Byte(3);
	for (int value : {kind, goods, count}) request.Byte(NpcValue::kNumber).UInt(value);
	request.Send();
}
