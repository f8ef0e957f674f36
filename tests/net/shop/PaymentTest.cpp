/*
 * Checks receipts, the prices from reply 46 and the time of the direct offer. The prices are
 * written into the client's numbered texts, so the cases also look at the text behind the last one
 * that was set.
 */
#include "net/shop/Payment.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "payment: a receipt that is too long isn't sent, nor logged") {
	ExpectError("request 84 doesn't fit");
	// Letters take two bytes, so 13000 of them make 26000 bytes, which is refused as a whole. The
	// 6000 below make 12000 bytes, and Sent() shows a byte with three characters.
	QueryIosPaySuccessCheck(1, std::string(8000, 'x'), std::string(5000, 'y'), 0);
	CHECK(Sent() == "");
	for (const std::string& line : LogLines()) CHECK(line.find("xx") == std::string::npos);
	QueryIosPaySuccessCheck(1, std::string(3000, 'x'), std::string(3000, 'y'), 0);
	CHECK(Sent().size() > 3 * 12000);
}

TEST_CASE_FIXTURE(GameTest, "payment: the server sets the prices") {
	Game();
	MyHero().ResetIFC(true);
	// Three wares will come, for texts 0 to 2; this fourth one must survive them.
	DataConsts::GetInstance()->UpdateResourceStr(kTextPayPrice + 3, "old");
	Reply(46, Body().Byte(2).Byte(1));
	CHECK(MyHero().IsFirstCharge.size() == 8);

	Body prices = Body().Byte(1).Byte(3);
	// A ware is price, gift, first-charge flag and two more numbers. The third has price 180 and
	// gift 3, and the flag is set for the second alone.
	for (int i = 1; i <= 3; ++i) prices.UInt(i * 60).UInt(i).Byte(i == 2).UInt(i * 600).UInt(i * 10);
	Reply(46, prices);
	CHECK(Str(kTextPayPrice + 2) == "180");
	CHECK(Str(kTextPayGift + 2) == "3");
	CHECK(Str(kTextPayPrice + 3) == "old");
	CHECK(MyHero().IsFirstCharge == std::vector<int>{0, 1, 0});

	Body many = Body().Byte(1).Byte(255); // more wares than texts
	for (int i = 0; i < 255; ++i) many.UInt(i).UInt(1000 + i).Byte(0).UInt(0).UInt(0);
	// There are 50 gift texts, so ware 50 and those after it must not write into the text that
	// follows.
	const std::string behindThem = Str(kTextPayGift + 50);
	Reply(46, many);
	CHECK(Str(kTextPayGift) == "1000");
	CHECK(Str(kTextPayGift + 50) == behindThem);
}

TEST_CASE_FIXTURE(GameTest, "payment: the direct offer has its time") {
	Game();
	Reply(257, Body().Byte(1).UInt(60));
	CHECK(DataMgr::GetInstance()->GetMainMenu().zhiGouEnd->SecondsLeft() == 60);
	CHECK(DataMgr::GetInstance()->GetMainMenu().MenuActiveFlags[23]);
}
