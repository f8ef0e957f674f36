#pragma once

class qov_Stream;

// Shops, and trades between players. What costs real money stands in Payment.h.
namespace MsgDealMgr { // tolua_export
// 1 a shop's goods, 2 buy, 3 the limited goods' stock, 7 buy in the mystery shop, 15 the goods for real money.
void QueryMarketInfo(int op, int kind, int value, int count); // tolua_export
void QueryMarketInfo(int op, int value); // 4 the discount shop, 5 buy a box there, 6 the mystery shop, 8 new goods there // tolua_export
void QueryExchangeInfo(int op, int kind, int value, int count); // pets and items; 1 is a pet // tolua_export
void QuerySellOrBuyInfo(int kind, int goods, int count); // at an NPC; 0 buys, 1 sells // tolua_export

// Ingots between players.
void QueryExchangeYuanbaoInfo(int op, int first, int second); // tolua_export
void QueryYuanBaoSailInfo(int op, int first, int second); // places an order // tolua_export
void QueryCancelYuanBaoOrderInfo(int op, int orderId); // tolua_export

void QueryAcceptTrade(int accept); // tolua_export
void DealMsgSaveTrade(qov_Stream& body); // tolua_export
} // tolua_export
