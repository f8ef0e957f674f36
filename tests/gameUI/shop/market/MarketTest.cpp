/*
 * Checks the market window, its draws, the mystery shop and the discount shop. Most tests play the
 * server themselves: they tap a button, compare the bytes sent as 221 (market) or 224 (draws), and
 * feed back an answer, while others let the sample's server reply. Step() and Leap() move the time
 * on which the countdowns and the pauses between purchases depend. Many checks build on the state
 * left by the lines before them, so the order within a test matters.
 */
#include "boot/update/qov_Download.h"
#include "control/effects/WaitAniMgr.h"
#include "control/kit/Money.h"
#include "data/stores/CPet.h"
#include "gameUI/pet/catalogue/PetShowLayer.h"
#include "gameUI/shop/market/DiscountShopLayer.h"
#include "gameUI/shop/market/MarketChouQuTip.h"
#include "gameUI/shop/market/MarketItemPage.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "gameUI/shop/market/MarketRules.h"
#include "tests/gameUI/hero/Playing.h"
#include "tests/support/Script.h"

using namespace engine;

namespace {

constexpr int kMarket = 221, kDraw = 224;
// Numbers travel with the low byte first: 1901 is 0x076D and appears as 6D 07, 1071 is 0x042F and
// appears as 2F 04.
constexpr int kPotion = 1901, kStone = 612, kCape = 1071;
constexpr int kLess = 112, kMore = 113, kType = 114, kBuy = 115;

struct MarketTest : HeroTest {
	// The channel outlives a test, so it goes back to 1 here, even when a REQUIRE has ended the
	// test early.
	~MarketTest() { AD_CODE = 1; }

	// The game starts just once in a test; a later call keeps the hero and his goods, and merely
	// changes the tab or reopens the window.
	MarketLayer* Open(int page) {
		if (!IsPlaying()) {
			Game();
			MyHero().level = 30;
			MyHero().PackageOpenNum = 10;
			Bag().resize(10);
		}
		MarketLayer* market = OpenWindow<MarketLayer>();
		market->SelPageByIndex(page);
		Step();
		return market;
	}
	static LayerEx* Page() { return FindWindow<MarketLayer>()->OpenPage(); }
	static ObjGridScrollView* Grid() { return FindChild<ObjGridScrollView>(Page(), GoodsPage::kGridTag); }

	// Items with their prices; the limited offer lasts so long.
	void List(int shop, std::initializer_list<std::pair<int, int>> goods, int seconds = 0) {
		Body body = Body().Byte(1).Byte(shop).Byte(seconds > 0).Byte(int(goods.size()));
		// This block follows just when the flag byte before it is set. The 47 is the stock that
		// the page shows.
		if (seconds > 0) body.UInt(2516).UInt(25).UInt(0).UInt(47).UInt(seconds).UInt(0);
		for (const auto& [item, price] : goods) body.UInt(item).UInt(price).Zeros(12);
		Reply(kMarket, body);
	}
	std::string Buys(int button = kBuy) {
		// Drops what was sent earlier, so that the result belongs to this tap alone.
		Sent();
		Tap(Page(), button);
		return Sent(kMarket);
	}
};

}

TEST_CASE("market: goods that leave soon stand first, and a box is refused for the first reason that holds") {
	std::vector<MarketGoodsInfo> goods;
	// The shortest time comes first, but 0 seconds left goes behind everything instead of in
	// front.
	for (int seconds : {259201, 500, 0, 100, 259200}) goods.push_back({0, 0, 0, 0, 0, Deadline::In(seconds)});
	SortLimitTimeGoods(goods);
	std::vector<int> order;
	for (const MarketGoodsInfo& one : goods) order.push_back(one.end.SecondsLeft());
	CHECK(order == std::vector<int>{100, 500, 259200, 259201, 0});

	discountShopData box;
	box.price = 100;
	box.vipLevel = 6;
	// Each call removes the reason of the one before, which reveals the next: first payment, then
	// ingots (99 of 100), then VIP level (5 of 6), then stock, of which this box was given none.
	CHECK(RefusalOf(box, false, 0, 0) == BoxRefusal::NoFirstPay);
	CHECK(RefusalOf(box, true, 99, 0) == BoxRefusal::TooFewIngots);
	CHECK(RefusalOf(box, true, 100, 5) == BoxRefusal::VipTooLow);
	CHECK(RefusalOf(box, true, 100, 6) == BoxRefusal::SoldOut);
}

TEST_CASE_FIXTURE(MarketTest, "market: a newcomer buys potions, and finds them in his bag") {
	const sample::Hero& hero = Play();
	const int had = CountItems(hero, kPotion);
	Open(MarketLayer::kGoods);
	Settle();
	Tap(Grid()->getCellByIndex(1)->childAt(0)); // behind the one that leaves soon
	// The quantity starts at 1, so two taps make it 3.
	Tap(Page(), kMore);
	Tap(Page(), kMore);
	Tap(Page(), kBuy);
	Settle();
	CHECK(DataMgr::GetInstance()->GetEquip().CountItemNumById(kPotion) == had + 3);
	CHECK(Ingots() == 94);
	CHECK(Says(Page(), "94"));
}

TEST_CASE_FIXTURE(MarketTest, "market: what is bought is what is shown") {
	const auto refuse = [&] { // the next purchase waits for it
		Reply(kMarket, Body().Byte(2).Byte(1).Byte(0).Text("No."));
		Step(0.5f);
	};
	Open(MarketLayer::kGoods);
	CHECK(Sent(kMarket) == "221: 01 01");
	List(0, {{kPotion, 2000000000}, {kCape, 120}, {65000, 1}}); // whatever number the server gives this shop
	// Nothing is selected yet, so there is nothing to buy.
	CHECK(Buys() == "");

	Grid()->setSelectByIndex(0);
	// The quantity doesn't fall below 1. The message holds the item in four bytes and the quantity
	// in one.
	Tap(Page(), kLess);
	CHECK(Buys() == "221: 02 01 6D 07 00 00 01");
	refuse();
	Tap(Page(), kType);
	// 200 is the most, so kMore adds nothing; 200 times 2000000000 needs more than 32 bits.
	Enter(200);
	Tap(Page(), kMore);
	CHECK(Says(Page(), "400000000000"));
	Tap(Page(), kType);
	// Neither a typed 0 nor the choice of an unknown item changes the purchase: it is still 200
	// (C8) potions.
	Enter(0);
	Grid()->setSelectByIndex(2); // unknown
	CHECK(Buys() == "221: 02 01 6D 07 00 00 C8");

	refuse();
	// The potions move from the first place to the third and now cost 3. The selection follows the
	// item and keeps its quantity, so the total is 600.
	List(1, {{kCape, 120}, {kStone, 8}, {kPotion, 3}});
	CHECK(Says(Page(), "600"));
	CHECK(Buys() == "221: 02 01 6D 07 00 00 C8");
	refuse();
	Grid()->setSelectByIndex(0);
	Tap(Page(), kMore);
	CHECK(Tipped(11645));
	CHECK(Buys() == "221: 02 01 2F 04 00 00 01");
	List(1, {{kStone, 8}});
	CHECK(Buys() == "");

	// An accepted purchase brings the new amounts of ingots and bound ingots; the refusal after it
	// brings a text and must leave both alone.
	Reply(kMarket, Body().Byte(2).Byte(1).Byte(1).UInt(70).UInt(9));
	Reply(kMarket, Body().Byte(2).Byte(1).Byte(0).Text("No."));
	CHECK((Ingots() == 70 && BoundIngots() == 9));

	List(4, {{kStone, 1}}); // late, from the tab beside it
	CHECK(Grid()->GetCellNum() == 1);
	CHECK(Says(Page(), "8"));

	// The tabs are chosen when the window is built, so the old window has to go before the channel
	// changes.
	RemoveWindow<MarketLayer>();
	AD_CODE = 32;
	Open(MarketLayer::kPaidGoods);
	List(1, {{kStone, 8}}); // late: they cost ingots, not real money
	CHECK(Grid()->GetCellNum() == 0);
}

TEST_CASE_FIXTURE(MarketTest, "market: the limited offers count down, and their stock is asked for") {
	Open(MarketLayer::kGoods);
	List(1, {{kPotion, 2}}, 7200);
	CHECK((Says(Page(), "02:00:00") && Says(Page(), "47")));
	Sent();
	// After five seconds the page asks for the stock. The answer turns 47 into 46, while the clock
	// runs on from 7200 to 7195 seconds.
	Step(5.1f);
	CHECK(Sent(kMarket) == "221: 03");
	Reply(kMarket, Body().Byte(3).Byte(3).UInt(46).UInt(1).UInt(1));
	CHECK((Says(Page(), "01:59:55") && Says(Page(), "46")));
	// This leaps past the end of the offer, whose stock then disappears from the page.
	Leap(7200);
	Step(1);
	CHECK(!Says(Page(), "46"));
}

TEST_CASE_FIXTURE(MarketTest, "market: scripts find the goods by the number of tabs, which depends on the channel") {
	Game();
	for (const auto& [channel, tabs] : {std::pair(1, 4), {32, 5}, {900, 5}}) {
		AD_CODE = channel;
		NameInScripts("market", Open(MarketLayer::kBoundGoods));
		// The same page 1 sits behind button 2 where there are four tabs, and behind button 3
		// where there are five.
		CHECK(Script("market:setPriority(-133) market:RadioCallBack(" + std::to_string(tabs - 2) + ") market:UpdateTongBao() return market:GetSelectedPage()") == "1");
		RemoveWindow<MarketLayer>();
	}
}

TEST_CASE_FIXTURE(MarketTest, "mystery shop: keeps its clock and stock between visits, and sells no locked slot") {
	constexpr int kNewGoods = 111, kBuyOne = 112;
	Open(MarketLayer::kMystery);
	CHECK(Sent(kMarket) == "221: 06");
	Reply(kMarket, Body().Byte(6).UInt(3661).Byte(0));
	Reply(Msg::kHeroValue, Body().Byte(0).Byte(27).UInt(5));
	CHECK(Sent(kMarket) == ""); // it isn't asked again with each change of the money
	// Two slots: the first is locked, and its 5 is all that is sent for it. The second starts with
	// 0 for open, followed by its id 0x0102, the item, a stock of 7 and the price.
	Reply(kMarket, Body().Byte(6).UInt(3661).Byte(2).Byte(5).Byte(0).Word(0x0102).Word(kStone).Byte(7).Word(30));
	Grid()->setSelectByIndex(1);
	CHECK(Buys(kBuyOne) == "221: 07 02 01 01");
	// The final 6 is the stock that remains. The refusal on the next line must not undo it.
	Reply(kMarket, Body().Byte(7).Byte(1).Text("Yours.").Text("").Byte(1).Byte(6));
	Reply(kMarket, Body().Byte(7).Byte(0).Text("No."));
	// The second round shows that a refusal frees the button again.
	for (int refusals = 0; refusals < 2; ++refusals) {
		CHECK(Buys(kNewGoods) == "221: 08");
		CHECK(Buys(kNewGoods) == ""); // a double tap
		Reply(kMarket, Body().Byte(8).Byte(0).Text("No."));
		Step(0.5f);
	}

	Open(MarketLayer::kPetDraw);
	Leap(59);
	Open(MarketLayer::kMystery);
	CHECK(Sent(kMarket) == "");
	CHECK(!WaitAniMgr::GetInstance()->IsShown());
	// Of 3661 seconds, 59 went in the leap and twice 0.5 in the loop above, which leaves 3601, or
	// 01 : 00 : 01. The clock ran on while another tab was open.
	CHECK((Says(Page(), "01 : 00 : 01") && Says(Page(), "6")));
	Grid()->setSelectByIndex(1);
	// The locked slot raises a question instead. Once that is answered with button 102, the slot
	// chosen before it must not be bought by mistake.
	Grid()->setSelectByIndex(0);
	Tap(TheOnly<DialogOKCancel>(), 102);
	CHECK(Buys(kBuyOne) == "");

	// The 5 matches the one the locked slot came with, and the page asks for a fresh list.
	Reply(220, Body().Byte(4).Byte(5).UInt(0).Byte(0)); // that slot opens
	CHECK(Sent(kMarket) == "221: 06");
}

TEST_CASE_FIXTURE(MarketTest, "mystery shop: new goods aren't replaced before the player can have seen them") {
	constexpr int kNewGoods = 111;
	const Body goods = Body().Byte(6).UInt(3600).Byte(1).Byte(0).Word(1).Word(kStone).Byte(7).Word(30);
	Open(MarketLayer::kMystery);
	Reply(kMarket, goods);
	// However long the goods take, and whether or not the tab is left meanwhile, a further request
	// has to wait for them.
	for (float seconds : {0.7f, 2.f, 5.f}) {
		for (bool reopens : {false, true}) {
			CAPTURE(seconds);
			CAPTURE(reopens);
			CHECK(Buys(kNewGoods) == "221: 08");
			Reply(kMarket, Body().Byte(8).Byte(1)); // accepted: the goods come behind it
			if (reopens) {
				Open(MarketLayer::kPetDraw);
				Open(MarketLayer::kMystery);
			}
			REQUIRE(!WaitAniMgr::GetInstance()->IsShown());
			Step(seconds);
			CHECK(Buys(kNewGoods) == "");
			Reply(kMarket, goods);
			// Even with the goods there, the button rests a moment; the half second below ends
			// that and lets the next round begin.
			CHECK(Buys(kNewGoods) == "");
			Step(0.5f);
		}
	}
}

TEST_CASE_FIXTURE(MarketTest, "draws: are free, confirmed or paid with a ticket, and a double tap draws once") {
	constexpr int kPlain = 107, kSilver = 108, kGolden = 109, kTen = 110;
	const auto draws = [&](int button) {
		// Outlasts the pause after a tap, so that a draw which still isn't sent is held back for
		// another reason.
		Step(2.1f);
		Sent();
		Tap(Page(), button);
		return Sent(kDraw);
	};
	Open(MarketLayer::kPetDraw);
	CHECK(draws(kPlain) == "");
	// The three numbers after the second 1 are the seconds until the plain, silver and golden
	// draws are free: 0, 600 and 0.
	const Body state = Body().Byte(1).Byte(0).Byte(1).UInt(0).UInt(600).UInt(0).Word(10).Zeros(6).Text("3");
	Reply(kDraw, state);
	CHECK(draws(kPlain) == "224: 02 01");
	Tap(Page(), kPlain);
	CHECK(Sent(kDraw) == "");
	CHECK(draws(kPlain) == ""); // the answer is late: another draw would cost
	Reply(kDraw, Body().Byte(2).Byte(1).Byte(0).Text("No room"));
	CHECK(draws(kPlain) == "224: 02 01");
	// With more than ten seconds gone, the draw counts as unanswered and may be sent again.
	Leap(10);
	CHECK(draws(kPlain) == "224: 02 01"); // the answer got lost
	Reply(kDraw, Body().Byte(2).Byte(1).Byte(1).Byte(0).UInt(0));
	// The free plain draw is used up, so the next one asks before it sends anything.
	CHECK(draws(kPlain) == "");
	Confirm();
	CHECK(Sent(kDraw) == "224: 02 01");
	CHECK(draws(kGolden) == ""); // of any kind
	Reply(kDraw, Body().Byte(2).Byte(1).Byte(1).Byte(0).UInt(0));
	CHECK(draws(kGolden) == "224: 02 03");
	Reply(kDraw, Body().Byte(2).Byte(3).Byte(1).Byte(0).UInt(600));

	// Silver isn't free yet and there is no ticket, so the tip offers one. Item 2376 is 0x0948,
	// hence 48 09.
	CHECK(draws(kSilver) == "");
	Tap(TheOnly<MarketChouQuTip>(), 101);
	CHECK(Sent(kMarket) == "221: 02 01 48 09 00 00 01");
	Tap(Page(), kSilver);
	CHECK(!IsWindowOpen<MarketChouQuTip>()); // the ticket is on its way
	PutInSlot(0, 2378, 2);
	CHECK(draws(kTen) == "224: 03");
	// Neither reopening the tab nor a new state counts as the answer to the ten draws, so a second
	// tap must not spend another ticket.
	Open(MarketLayer::kPetDraw); // as nothing seems to happen
	Reply(kDraw, state);
	CHECK(draws(kTen) == "");

	const auto showsPets = [&] { // which says nothing of the clocks
		Reply(kDraw, Body().Byte(3).Byte(0).Byte(1).Byte(0).Text("-1"));
		RemoveWindow<PetShowLayer>();
	};
	// Twice 300 seconds use up silver's 600, and the draw is free without a ticket.
	Leap(300);
	showsPets();
	Leap(300);
	CHECK(draws(kSilver) == "224: 02 02");
	showsPets();
	CHECK(draws(kSilver) == ""); // whether it is free again is still to come
	// This answer carries the new clock of 600 seconds, which ends the wait. From here on silver
	// is paid for with the tickets put in the bag.
	Reply(kDraw, Body().Byte(2).Byte(2).Byte(1).Byte(0).UInt(600));
	PutInSlot(0, 2376, 2);
	CHECK(draws(kSilver) == "224: 02 02");
	showsPets(); // a paid one needn't have another answer
	CHECK(draws(kSilver) == "224: 02 02");
}

TEST_CASE_FIXTURE(MarketTest, "draws: ten pets come from the sample's server") {
	const sample::Hero& hero = PlayVeteran();
	const size_t had = hero.pets.size();
	Open(MarketLayer::kPetDraw);
	Settle();
	Tap(Page(), 110);
	Settle();
	CHECK(hero.pets.size() == had + 10);
	CHECK(DataMgr::GetInstance()->GetPet().showPets.size() == 10);
	// The ten pets share one window.
	CHECK(All<PetShowLayer>().size() == 1);
}

TEST_CASE_FIXTURE(MarketTest, "missing item: a script's tip leads to the market's goods") {
	MarketLayer* market = Open(MarketLayer::kPetDraw);
	NameInScripts("layer", InGameLayer());
	CHECK(Script(R"(tip = MarketChouQuTip:create() layer:addChild(tip, 100)
		tip:loadjumpdata1("shangcheng.qelp", "a", "b", 0) tip:loaddata("shangcheng.qelp", "c", "d") tip:goBuy(1, 2376, 1)
		tip:SetScriptCallback(tip, function() jumped = true end))") == "");
	CHECK(!Says(TheOnly<MarketChouQuTip>(), "a"));
	Tap(TheOnly<MarketChouQuTip>(), 102);
	// The button takes the market that is already open to its goods tab, and also runs the
	// script's callback.
	CHECK(market->GetSelectedPage() == MarketLayer::kGoods);
	CHECK(Script("return jumped") == "true");
}

TEST_CASE_FIXTURE(MarketTest, "discount shop: the selection follows its box, and the clock runs on") {
	constexpr int kBuyBox = 104, kFirstBox = 500;
	const auto list = [&](std::initializer_list<int> ids) {
		Body body = Body().Byte(4).Byte(1).UInt(90).Byte(int(ids.size()));
		for (int id : ids) body.Word(id).Text("Box " + std::to_string(id)).Text("").Word(40).Word(30).Byte(75).Byte(2).Byte(0).Byte(3).Byte(4).Byte(3).Byte(1).Byte(1).Word(kStone).Byte(5);
		Reply(kMarket, body);
	};
	Game();
	MyHero().DetailData.yuanbao = 50;
	DiscountShopLayer* shop = OpenWindow<DiscountShopLayer>();
	CHECK(Sent(kMarket) == "221: 04");
	list({1, 0x0203});
	Tap(shop, kFirstBox + 1);
	// Box 0x0203, which is 515, moves from the second place to the first, and the selection goes
	// with it.
	list({0x0203, 7, 1});
	CHECK((Says(shop, "Box 515") && Says(shop, "7")));
	Tap(shop, kBuyBox);
	CHECK(Sent(kMarket) == "221: 05 03 00");

	// The list gave 90 seconds, so 60 remain. The answer to the purchase must not restart the
	// clock.
	Leap(30);
	Reply(kMarket, Body().Byte(5).Byte(1).Byte(1).Text("Yours.").Word(0x0203).Byte(1));
	CHECK(Says(shop, "00h01min00s"));
	CHECK(Sent(kMarket) == "");
	// The last byte tells what is left of the box: with 1 the list stays, with 0 the shop asks for
	// a new one.
	Reply(kMarket, Body().Byte(5).Byte(1).Byte(1).Text("Yours.").Word(0x0203).Byte(0));
	CHECK(Sent(kMarket) == "221: 04");

	list({1});
	NameInScripts("shop", shop);
	Script("shop:setIsFinishFirstPay(false)");
	Tap(shop, kBuyBox);
	CHECK(Sent(kMarket) == "");

	// The VIP message lifts the block that the script has set, and the box can be bought.
	Reply(Msg::kVip, Body().Byte(4).Byte(0).UInt(60).Byte(0)); // he has recharged
	Reply(Msg::kHeroValue, Body().Byte(0).Byte(27).UInt(650));
	CHECK(Says(shop, "650"));
	Step(0.5f);
	Tap(shop, kBuyBox);
	CHECK(Sent(kMarket) == "221: 05 01 00");
}
