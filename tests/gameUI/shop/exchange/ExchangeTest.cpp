/*
 * Drives the exchange's buy and sell pages with taps and hand-made server replies, and checks the
 * bytes that go out. The fixture opens a page and drops the messages of opening it, so that
 * Sends() reports what a tap has caused. The pages work from the last list they were given, so a
 * reply has to come before the taps that depend on it. The last test plays against the sample's
 * server instead.
 */
#include "control/kit/Money.h"
#include "gameUI/shop/exchange/Bag_ExchangeRecordLayer.h"
#include "gameUI/shop/exchange/Bag_exchangeSailLayer.h"
#include "gameUI/shop/exchange/ExchangeLayer.h"
#include "tests/gameUI/hero/Playing.h"

using namespace engine;

namespace {

constexpr int kExchange = 313;

Body Orders(std::initializer_list<tradeInfo> orders) {
	Body body = Body().UInt(int(orders.size()));
	for (const tradeInfo& order : orders) body.UInt(order.orderId).UInt(order.seq).UInt(order.num).UInt(order.price);
	return body;
}

struct ExchangeTest : HeroTest {
	void Open(int page) {
		if (!IsPlaying()) Game();
		OpenWindow<ExchangeLayer>()->SelPageByIndex(page);
		Step();
		Sent();
	}
	static LayerEx* Page() { return FindWindow<ExchangeLayer>()->OpenPage(); }
	static ObjGridScrollView* Grid() { return FindChild<ObjGridScrollView>(Page(), OrdersPage::kGridTag); }
	std::string Sends(int button) {
		Tap(Page(), button);
		return Sent(kExchange);
	}
};

}

TEST_CASE("exchange: the price band, and the records' dates") {
	const struct {
		int reference;
		int64_t lowest, highest, step;
	} bands[] = {{100, 50, 150, 10}, {15, 7, 22, 1}, {1, 1, 1, 1}, {0, 0, 0, 0}, {-5, 0, 0, 0}, {2000000000, 1000000000, 3000000000, 200000000}};
	// The band runs from half the reference to one and a half times it, cut to whole numbers, in
	// steps of a tenth: 15 gives 7, 22 and 1. With 1, neither the lowest price nor the step falls
	// to 0. The highest price for 2000000000 needs 64 bits.
	for (const auto& one : bands) {
		const PriceBand band = PriceBand::Around(one.reference);
		CHECK(std::tie(band.lowest, band.highest, band.step) == std::tie(one.lowest, one.highest, one.step));
	}
	// Sorted by time, while a and b keep their order within the same second. The 8 is hours, so
	// second 0 reads 08:00.
	CHECK(Bag_ExchangeRecordLayer::Lines({{60, "c"}, {0, "a"}, {0, "b"}}, 8) == std::vector<std::string>{"1970/01/01 08:00:00\na", "1970/01/01 08:00:00\nb", "1970/01/01 08:01:00\nc"});
}

TEST_CASE_FIXTURE(ExchangeTest, "exchange: buys from the chosen order, and from none after a new list") {
	constexpr int kMore = 104, kBuy = 105;
	Open(ExchangeLayer::kBuy);
	Reply(kExchange, Body().Byte(1).Byte(1).Text("Rule").Add(Orders({{1, 5, 7, 12}, {2, 3, 40, 12}, {3, 9, 1, 10}})));
	CHECK(Sends(kBuy) == "");
	Grid()->setSelectByIndex(1);
	// The quantity ends at the whole order: 40 at 12 is 480, with 5 per cent, 24, on top. The
	// message names order 2 and 0x28 pieces.
	Tap(Page(), kMore);
	CHECK((Says(Page(), "480") && Says(Page(), "24")));
	CHECK(Sends(kBuy) == "313: 02 02 00 00 00 28 00 00 00");

	Reply(kExchange, Body().Byte(2).Zeros(8).Byte(1).UInt(140).UInt(9).Add(Orders({{1, 5, 2000000000, 2000}})));
	CHECK((Ingots() == 140 && MyHero().DetailData.lockedCoin == 9));
	Tap(Page(), kMore);
	CHECK(Sends(kBuy) == "");
	Grid()->setSelectByIndex(0);
	// 2000000000 at 2000 is far beyond 32 bits.
	CHECK(Says(Page(), "4000000000000"));
	Reply(kExchange, Body().Byte(2).Zeros(8).Byte(0).Text("Gone.").Add(Orders({})));
	CHECK((Ingots() == 140 && Grid()->GetCellNum() == 0));
	CHECK(Sends(kBuy) == "");
}

TEST_CASE_FIXTURE(ExchangeTest, "exchange: an order is posted within its limits, and the one that was named is cancelled") {
	constexpr int kType = 101, kMore = 102, kDearer = 105, kPost = Bag_exchangeSailLayer::kPost;
	Open(ExchangeLayer::kSell);
	MyHero().DetailData.yuanbao = 600000;
	Tap(Page(), kMore);
	CHECK(Sends(kPost) == "");
	Reply(kExchange, Body().Byte(3).Byte(1).UInt(100).Text("").Add(Orders({{8, 1, 5, 140}, {9, 2, 6, 60}})));
	Tap(Page(), kType);
	Enter(500001);
	CHECK(Tipped(28240));
	Tap(Page(), kMore);
	// Five steps of 10 lead from 100 to 150, the top of the band; the sixth changes nothing, hence
	// 0x96 in the message.
	for (int i = 0; i < 6; ++i) Tap(Page(), kDearer);
	Tap(Page(), kPost);
	CHECK(Tipped(28239));
	DataMgr::GetInstance()->GetHero().vip.vipLevel = 3;
	Tap(Page(), kPost);
	Confirm();
	CHECK(Sent(kExchange) == "313: 04 01 00 00 00 96 00 00 00");

	Tap(Grid()->getCellByIndex(0), Bag_exchangeSailLayer::kCancel);
	// A new list arrives while the question is open, yet the confirmation must still cancel order
	// 9.
	Reply(kExchange, Body().Byte(5).UInt(0).Byte(1).Add(Orders({{7, 1, 1, 50}, {9, 2, 6, 60}})));
	Confirm();
	CHECK(Sent(kExchange) == "313: 05 09 00 00 00");
}

TEST_CASE_FIXTURE(ExchangeTest, "exchange: a veteran buys ingots from the sample's villagers") {
	PlayVeteran();
	const int64_t ingots = Ingots(), coins = Coins();
	Open(ExchangeLayer::kBuy);
	Settle();
	Tap(Page(), 101);
	Step(1);
	CHECK(Says(Page(), "2/2"));
	Grid()->setSelectByIndex(12);
	Tap(Page(), 105);
	Settle();
	CHECK(Ingots() > ingots);
	// The sample's price is 130, plus 5 per cent: 100 ingots cost 13650 coins.
	CHECK(coins - Coins() == (Ingots() - ingots) * 130 * 105 / 100);
}
