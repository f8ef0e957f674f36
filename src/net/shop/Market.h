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

// The market's shops.
namespace MsgDealMgr { // tolua_export
// The kind is the shop; in the mystery shop, the place.
void QueryMarketInfo(int op, int kind, int value, int count); // tolua_export
void QueryMarketInfo(int op, int value); // the discount shop and the mystery shop // tolua_export

void DealMsgMarketInfo(qov_Stream& body); // tolua_export
} // tolua_export
