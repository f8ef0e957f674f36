#pragma once

class qov_Stream;

// Msg::kIngotExchange
namespace IngotOp {
enum {
	kOffers = 1,
	kBuy = 2,
	kMyOrders = 3,
	kSell = 4,
	kCancelOrder = 5,
	kRecords = 6,
};
}

// Where players trade ingots for coins.
namespace MsgDealMgr { // tolua_export
void QueryExchangeYuanbaoInfo(int op, int first, int second); // tolua_export
void QueryYuanBaoSailInfo(int op, int first, int second); // places an order // tolua_export
void QueryCancelYuanBaoOrderInfo(int op, int orderId); // tolua_export

void DealExchangeInMsg(qov_Stream& body); // tolua_export
} // tolua_export
