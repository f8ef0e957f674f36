/*
 * Checks the trader's shop window: choosing goods, setting the quantity by buttons or keypad, and
 * the purchase message 13 that results. Offer() plays the server's list, which opens the window or
 * refreshes the one that is there, and the tests then tap and compare bytes. The first test goes
 * through the trader and the sample's server instead.
 */
#include "control/kit/Money.h"
#include "gameUI/shop/npc/ShopLayer.h"
#include "tests/gameUI/shop/npc/Trader.h"

using namespace engine;

namespace {

enum {
	kLess = 101,
	kKeypad,
	kMore,
	kBuy
};

struct ShopTest : HeroTest {
	struct Goods {
		int item, currency, price;
	};
	ShopLayer* Offer(const std::vector<Goods>& list, int selected = 0, int type = 1) {
		Game();
		// Two open slots let a test fill the bag with two items.
		MyHero().PackageOpenNum = 2;
		Body body = Body().Byte(4).Byte(type).Byte(int(list.size()));
		for (const Goods& goods : list) body.Add(sample::ItemRecord(sample::MakeItem(goods.item))).Byte(goods.currency).UInt(goods.price);
		// The list ends with the item number to select, not its place; 0 selects none.
		Reply(13, body.Word(selected));
		return FindWindow<ShopLayer>();
	}
	static ObjGridScrollView* Grid() { return FindChild<ObjGridScrollView>(FindWindow<ShopLayer>(), ShopLayer::kGridTag); }
	void Choose(int index) { Tap(Grid()->getCellByIndex(index)->children().front()); }
	// On the keypad as the shop has set it up.
	void Type(std::initializer_list<int> digits) {
		Tap(FindWindow<ShopLayer>(), kKeypad);
		InputNumDialog* keypad = TheOnly<InputNumDialog>();
		// The key for 0 has tag 110, the others 100 plus their digit, and 112 confirms.
		for (int digit : digits) Tap(keypad, digit == 0 ? 110 : 100 + digit);
		Tap(keypad, 112);
	}
	// Both arguments are hexadecimal bytes: the place in the list, counted from 0, and the
	// quantity.
	static std::string Buys(const char* position, const char* count) { return std::string("13: 01 03 00 00 00 00 00 00 ") + position + " 00 00 00 00 " + count + " 00 00 00"; }
};

}

TEST_CASE_FIXTURE(ShopTest, "NPC shop: a newcomer buys potions from the trader") {
	sample::Hero& hero = Play();
	const int64_t coins = Amount(hero, sample::kCoins);
	const int potions = CountItems(hero, 1901);
	TellTrader(*this, "Show me your goods.");
	ShopLayer* shop = FindWindow<ShopLayer>();
	REQUIRE(shop);
	Choose(0);
	Tap(shop, kMore);
	Tap(shop, kBuy);
	Settle();
	CHECK(DataMgr::GetInstance()->GetEquip().CountItemNumById(1901) == potions + 2);
	CHECK(Says(shop, std::to_string(coins - 60)));
}

TEST_CASE_FIXTURE(ShopTest, "NPC shop: buttons and keypad buy what is shown") {
	ShopLayer* shop = Offer({{1901, 1, 30}, {611, 2, 7}});
	Tap(shop, kMore);
	Tap(shop, kBuy);
	CHECK(Tipped(11646));
	CHECK(Sent(13) == "");

	MyHero().DetailData.yuanbao = 321;
	Choose(1);
	CHECK(Says(shop, "321"));
	// From 1 the quantity goes 1, 2, 3, 4, 3, as it can't fall below 1. Three at 7 cost 21.
	for (int button : {kLess, kMore, kMore, kMore, kLess}) Tap(shop, button);
	CHECK(Says(shop, "21"));
	Tap(shop, kBuy);
	CHECK(Sent(13) == Buys("01", "03"));
	const auto pay = [&] { // the next purchase waits for it
		Reply(Msg::kHeroValue, Body().Byte(0).Byte(HeroValue::kIngots).UInt(Ingots() - 7));
		Step(0.5f);
	};

	pay();
	Type({0});
	CHECK(Sent(13) == "");
	// Confirming the keypad buys at once. 99 is cut to 50, which is 0x32, and kMore below can't
	// exceed that either.
	Type({9, 9});
	CHECK(Sent(13) == Buys("01", "32"));
	pay();
	Tap(shop, kMore);
	Tap(shop, kBuy);
	CHECK(Sent(13) == Buys("01", "32"));

	// Both slots are taken now, so the purchase ends in a tip and nothing is sent.
	Bag().assign(2, sample::MakeItem(1001));
	Tap(shop, kBuy);
	CHECK(Tipped(11635));
	CHECK(Sent(13) == "");
}

TEST_CASE_FIXTURE(ShopTest, "NPC shop: a second reply keeps the selection only among the same goods") {
	ShopLayer* shop = Offer({{1901, 1, 30}, {1902, 1, 40}}, 1902);
	Tap(shop, kMore);
	// The goods are the same, so item 1902 and the quantity 2 survive, although this reply selects
	// nothing and has another type.
	Offer({{1901, 1, 30}, {1902, 1, 40}}, 0, 7);
	CHECK(Says(shop, Str(27739)));
	Tap(shop, kBuy);
	CHECK(Sent(13) == Buys("01", "02"));

	Tap(shop, kKeypad);
	// Other goods arrive while the keypad is open. It has to close and the selection has to go, or
	// the player would pay 4000 for what he chose at 40.
	Offer({{1901, 1, 30}, {1902, 1, 4000}, {611, 2, 7}}, 0, 6);
	CHECK(All<InputNumDialog>().empty());
	CHECK(Says(shop, Str(27743)));
	CHECK(Grid()->getCellNum() == 3);
	CHECK(!Says(shop, "40"));
	Tap(shop, kBuy);
	CHECK(Sent(13) == "");
}

TEST_CASE_FIXTURE(ShopTest, "NPC shop: goods beyond the fourth row are brought into sight, once") {
	std::vector<Goods> list;
	for (int item = 1031; item < 1061; item += 2) list.push_back({item, 1, item});
	// Item 1053 has index 11 and is still in sight; 1055, at index 12, begins the fifth row.
	// Offering it twice must leave the offset at 255, not add to it.
	Offer(list, 1053);
	CHECK(Grid()->Offset() == 0);
	Offer(list, 1055);
	ShopLayer* shop = Offer(list, 1055);
	CHECK(Grid()->Offset() == 255);
	CHECK(Says(shop, "【Jade necklace】"));
}
