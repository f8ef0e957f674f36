#include "net/shop/Market.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/shop/Payment.h"
#include "tests/support/Body.h"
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

TEST_CASE_FIXTURE(GameTest, "market: a receipt that is too long isn't sent, nor logged") {
	ExpectError("request 84 doesn't fit");
	QueryIosPaySuccessCheck(1, std::string(8000, 'x'), std::string(5000, 'y'), 0);
	CHECK(Sent() == "");
	for (const std::string& line : LogLines()) CHECK(line.find("xx") == std::string::npos);
	QueryIosPaySuccessCheck(1, std::string(3000, 'x'), std::string(3000, 'y'), 0);
	CHECK(Sent().size() > 3 * 12000);
}

TEST_CASE_FIXTURE(GameTest, "market: another player asks for a trade") {
	GameLayer* game = Game();
	Sent();
	const auto before = game->childCount();
	Reply(53, Body().Byte(1).UInt(7).Text("Ann").Byte(0).Byte(30));
	Reply(53, Body().Byte(1).UInt(8).Text("Bea").Byte(0).Byte(30)); // the answer will be hers
	CHECK(game->childCount() == before + 1);
	Shot("trade");
	Step(0.6f);
	Tap(game, 101);
	CHECK(Sent() == "53: 02 01");
	Reply(53, Body().Byte(7).Byte(0));
	CHECK(Tips() == Str(11608));
}

TEST_CASE_FIXTURE(GameTest, "market: the server sets the prices") {
	Game();
	MyHero().ResetIFC(true);
	DataConsts::GetInstance()->UpdateResourceStr(kTextPayPrice + 3, "old");
	Reply(46, Body().Byte(2).Byte(1));
	CHECK(MyHero().IsFirstCharge.size() == 8);

	Body prices = Body().Byte(1).Byte(3);
	for (int i = 1; i <= 3; ++i) prices.UInt(i * 60).UInt(i).Byte(i == 2).UInt(i * 600).UInt(i * 10);
	Reply(46, prices);
	CHECK(Str(kTextPayPrice + 2) == "180");
	CHECK(Str(kTextPayGift + 2) == "3");
	CHECK(Str(kTextPayPrice + 3) == "old");
	CHECK(MyHero().IsFirstCharge == std::vector<int>{0, 1, 0});

	Body many = Body().Byte(1).Byte(255); // more wares than texts
	for (int i = 0; i < 255; ++i) many.UInt(i).UInt(1000 + i).Byte(0).UInt(0).UInt(0);
	const std::string behindThem = Str(kTextPayGift + 50);
	Reply(46, many);
	CHECK(Str(kTextPayGift) == "1000");
	CHECK(Str(kTextPayGift + 50) == behindThem);
}

TEST_CASE_FIXTURE(GameTest, "market: the direct offer has its time") {
	Game();
	Reply(257, Body().Byte(1).UInt(60));
	CHECK(DataMgr::GetInstance()->GetMainMenu().zhiGouTime == 60);
	CHECK(DataMgr::GetInstance()->GetMainMenu().MenuActiveFlags[23]);
}
