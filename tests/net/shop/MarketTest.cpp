/*
 * Checks the bytes of the requests for market, exchange, selling, ingots and recharge awards. The
 * kind decides which arguments follow and how wide they are: the item 1001 takes four bytes in
 * market kind 2 but two in kind 7. A count or id that the kind has no use for is left out. An
 * award of kind 255 and QueryDebugPay() send nothing at all.
 */
#include "net/shop/Market.h"
#include "net/shop/IngotExchange.h"
#include "net/shop/NpcShop.h"
#include "net/shop/OpeningEvents.h"
#include "net/shop/Payment.h"
#include "net/shop/PetExchange.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "market: requests") {
	Game();
	Sent();
	CheckRequests({
		{[] { QueryMarketInfo(1, 4, 0, 0); }, "221: 01 04"},
		{[] { QueryMarketInfo(2, 1, 1001, 3); }, "221: 02 01 E9 03 00 00 03"},
		{[] { QueryMarketInfo(3, 1, 1001, 3); }, "221: 03"},
		{[] { QueryMarketInfo(7, 2, 1001, 0); }, "221: 07 E9 03 02"},
		{[] { QueryMarketInfo(5, 300); }, "221: 05 2C 00"},
		{[] { QueryMarketInfo(4, 300); }, "221: 04"},
		{[] { QueryExchangeInfo(10, 1, 3, 2); }, "221: 0A 01 03"},
		{[] { QueryExchangeInfo(10, 2, 1001, 2); }, "221: 0A 02 E9 03 02"},
		{[] { QueryExchangeInfo(10, 3, 1001, 2); }, "221: 0A 03"},
		{[] { QuerySellOrBuyInfo(1, 12, 5); }, "13: 01 03 00 01 00 00 00 00 0C 00 00 00 00 05 00 00 00"},
		{[] { QueryExchangeYuanbaoInfo(1, 5, 6); }, "313: 01"},
		{[] { QueryExchangeYuanbaoInfo(2, 5, 6); }, "313: 02 05 00 00 00 06 00 00 00"},
		{[] { QueryGetRecharAward(15, 1, 2); }, "222: 0F 01 02"},
		{[] { QueryGetRecharAward(255, 1, 2); }, ""},
		{[] { QueryDebugPay(1, 2, "a", "b"); }, ""},
	});
}
