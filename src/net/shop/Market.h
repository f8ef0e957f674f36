#pragma once

class qov_Stream;

// Msg::kMarket
namespace MarketOp {
enum {
	kGoods = 1, // of one shop
	kBuy = 2,
	kLimitedStock = 3,
	kDiscountShop = 4,
	kBuyDiscountBox = 5,
	kMysteryShop = 6,
	kBuyMystery = 7,
	kRefreshMystery = 8,
	kExchangeList = 9, // pets and items
	kExchange = 10,
	kPaidGoods = 15, // for real money
	kFootprints = 19,
	kBuyFootprint = 20,
	kWearFootprint = 21,
	kTakeOffFootprint = 22,
	kIdentity = 255, // whether real name and phone are known
};
}

// Behind MarketOp::kGoods and kBuy.
namespace ShopType {
enum {
	kLimited = 0, // only to buy: the offers beside the ingots' goods
	kIngots = 1,
	kBoundIngots = 4,
	kArena = 5,
	kGuild = 7,
};
}

// What is given in MarketOp::kExchange.
namespace ExchangeKind {
enum {
	kNone = 0, // an empty place
	kPet = 1,
	kItem = 2,
};
}

// At an NPC's shop.
namespace NpcDeal {
enum {
	kBuy = 0,
	kSell = 1,
};
}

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

// Msg::kTrade
namespace TradeOp {
enum {
	kAsked = 1,
	kAnswer = 2,
	kEnded = 3,
	kOutcome = 7,
};
}

// Shops, and trades between players. What costs real money stands in Payment.h.
namespace MsgDealMgr { // tolua_export
// The kind is the shop; in the mystery shop, the place.
void QueryMarketInfo(int op, int kind, int value, int count); // tolua_export
void QueryMarketInfo(int op, int value); // the discount shop and the mystery shop // tolua_export
void QueryExchangeInfo(int op, int kind, int value, int count); // pets and items // tolua_export
void QuerySellOrBuyInfo(int kind, int goods, int count); // an NpcDeal // tolua_export

// Ingots between players.
void QueryExchangeYuanbaoInfo(int op, int first, int second); // tolua_export
void QueryYuanBaoSailInfo(int op, int first, int second); // places an order // tolua_export
void QueryCancelYuanBaoOrderInfo(int op, int orderId); // tolua_export

void DealMsgMarketInfo(qov_Stream& body); // tolua_export
void DealExchangeInMsg(qov_Stream& body); // tolua_export

void QueryAcceptTrade(int accept); // tolua_export
void DealMsgSaveTrade(qov_Stream& body); // tolua_export
} // tolua_export
