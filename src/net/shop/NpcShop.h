#pragma once

// At an NPC's shop.
namespace NpcDeal {
enum {
	kBuy = 0,
	kSell = 1,
};
}

namespace MsgDealMgr { // tolua_export
void QuerySellOrBuyInfo(int kind, int goods, int count); // an NpcDeal // tolua_export
} // tolua_export
