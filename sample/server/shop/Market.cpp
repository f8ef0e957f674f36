// The market: goods for ingots and bound ingots, two limited offers, the mystery shop and the discount shop.
#include "net/shop/Market.h"
#include "net/Common.h"
#include "sample/server/Records.h"
#include "sample/server/pet/Pets.h"
#include "sample/server/shop/Vip.h"
#include <algorithm>

namespace sample {
namespace {

constexpr int kHour = 3600;

// The shop column files each row: the same item can stand in several shops at its own price, as
// 612 does for 8 ingots and for 20 contribution. Within one shop an item may stand once, since the
// buying loops run on after a match and a second row would sell it again.
constexpr struct Goods {
	int shop, item, price;
	int oldPrice = 0;
	bool isHot = false;
	int seconds = 0; // until it leaves the shop
} kGoods[] = {
	{ShopType::kLimited, 2372, 55},
	{ShopType::kLimited, 2581, 60},
	{ShopType::kIngots, 1901, 2},
	{ShopType::kIngots, 612, 8, 0, true},
	{ShopType::kIngots, 2376, 20},
	{ShopType::kIngots, 2377, 90},
	{ShopType::kIngots, 2378, 800, 900},
	{ShopType::kIngots, 2369, 5},
	{ShopType::kIngots, 2595, 12},
	{ShopType::kIngots, 2815, 10},
	{ShopType::kIngots, 2928, 15},
	{ShopType::kIngots, 2929, 6},
	{ShopType::kIngots, 1071, 120},
	{ShopType::kIngots, 2319, 18, 0, false, 5 * kHour},
	{ShopType::kGuild, 612, 20},
	{ShopType::kGuild, 1901, 5},
	{ShopType::kGuild, 1201, 5},
	{ShopType::kGuild, 1202, 5},
	{ShopType::kBoundIngots, 1902, 2},
	{ShopType::kBoundIngots, 851, 10},
	{ShopType::kBoundIngots, 1701, 4},
	{ShopType::kBoundIngots, 2505, 6},
};
// This counts pieces for each hero and limited item, not purchases: one order of 50 uses it up.
constexpr int kLimitedStock = 50;

// A slot's place in the table is its number in requests, its key in Purchases::mysteries and a
// factor in its price, so reordering the rows changes all three.
constexpr struct Slot {
	int item, price, vipLevel;
} kMysteries[] = {{610, 9, 0}, {611, 6, 0}, {2506, 14, 0}, {614, 22, 0}, {541, 60, 0}, {2596, 30, 0}, {2372, 75, 2}, {2507, 40, 4}, {2697, 150, 8}};
constexpr int kMysteryStock = 2, kRefreshPrice = 20;

// Unused places in items stay {0, 0}, and item 0 means nothing there. Contents and BuyBox both
// skip such places, which lets a box hold fewer than three items or, with a pet, none.
constexpr struct Box {
	const char *name, *description;
	int oldPrice, price, vipLevel;
	std::pair<int, int> items[3]; // with their counts
	int pet = 0; // in their place
} kBoxes[] = {
	{"Traveller's box", "For the first miles.", 40, 20, 0, {{1901, 10}, {1902, 10}}},
	{"Smith's box", "All that the forge\nasks for.", 200, 140, 0, {{852, 10}, {612, 10}}},
	{"Keeper's box", "Pets grow on it.", 300, 180, 0, {{2506, 10}, {613, 20}, {834, 2}}},
	{"Fire bird", "Tame, and warm.", 2000, 1600, 3, {}, 6},
	{"Jeweller's box", "One of each colour.", 600, 480, 0, {{2597, 1}, {2607, 1}, {2697, 1}}},
	{"Moon unicorn", "Few have seen one.", 9000, 5400, 8, {}, 8},
};
constexpr int kBoxStock = 2;

// What the hero has bought, by item, slot and box.
struct Purchases {
	// These count what was bought, and stock is worked out as a limit minus the count. A key that
	// isn't there yet reads as 0 through operator[], so a new hero finds full stock without any
	// setup. The keys differ: item id for limited, slot for mysteries, place in kBoxes for boxes.
	std::map<int, int> limited, mysteries, boxes;
	int refreshes = 0; // each moves the mysteries' prices
};

// The head comes by value and already holds the operation and, where needed, the shop, so the
// failure byte and the reason land behind them, where a success would put its own result.
Body Refusal(Body head, const std::string& why) { return head.Byte(Result::kFailed).Text(why); }

// Says why not; nothing when it is done.
const char* Sell(Hero& hero, Value currency, int price, int item, int count) {
	// One factor is widened before multiplying, so the cost is compared in 64 bits. Twelve pieces
	// at 800 need 9600 of the currency.
	if (Amount(hero, currency) < int64_t(price) * count) return currency == kContribution ? "You haven't contributed enough." : "You haven't enough ingots.";
	// The goods go into the bag before the payment: when they don't fit, the hero has paid nothing
	// and there is nothing to give back.
	if (!GiveItem(hero, item, count)) return "Your bag is full.";
	Pay(hero, currency, int64_t(price) * count);
	return nullptr;
}

// ---- Goods

std::vector<Goods> GoodsOf(int shop) {
	// The rows keep their order from kGoods. ListStocks depends on that, because it sends bare
	// stocks that can be matched to the offers only by position.
	std::vector<Goods> goods;
	std::copy_if(std::begin(kGoods), std::end(kGoods), std::back_inserter(goods), [=](const Goods& one) { return one.shop == shop; });
	return goods;
}

// With 12 bought, 38 are left. Buy compares the wanted count with this before it sells, which
// keeps the result from going below 0.
int StockOf(Hero& hero, const Goods& offer) { return kLimitedStock - hero.State<Purchases>().limited[offer.item]; }

template <int Shop> void List(Hero& hero, qov_Stream&) {
	// The limited offers travel with the ingot shop's list; for the other shops the vector is
	// empty and their count is sent as 0.
	const std::vector<Goods> goods = GoodsOf(Shop), offers = Shop == ShopType::kIngots ? GoodsOf(ShopType::kLimited) : std::vector<Goods>();
	Body body = Body().Byte(MarketOp::kGoods).Byte(Shop).Byte(int(offers.size())).Byte(int(goods.size()));
	for (const Goods& offer : offers) body.UInt(offer.item).UInt(offer.price).UInt(0).UInt(StockOf(hero, offer)).UInt(hero.server->LeftOf(2 * kHour)).UInt(1);
	// Goods without a time of their own send 0 here; the one with 5 * kHour sends what is left of
	// 18000 seconds.
	for (const Goods& one : goods) body.UInt(one.item).UInt(one.price).UInt(one.oldPrice).UInt(one.isHot).UInt(one.seconds ? hero.server->LeftOf(one.seconds) : 0);
	hero.Send(Msg::kMarket, body);
}

void ListStocks(Hero& hero, qov_Stream&) {
	const std::vector<Goods> offers = GoodsOf(ShopType::kLimited);
	Body body = Body().Byte(MarketOp::kLimitedStock).Byte(int(offers.size()));
	for (const Goods& offer : offers) body.UInt(StockOf(hero, offer));
	hero.Send(Msg::kMarket, body);
}

void ListPaidGoods(Hero& hero, qov_Stream&) { hero.Send(Msg::kMarket, Body().Byte(MarketOp::kPaidGoods).UInt(2).UInt(12).UInt(2377).UInt(2).UInt(108).UInt(2581).UInt(20)); }

template <int Shop> void Buy(Hero& hero, qov_Stream& request) {
	const int item = int(request.ReadUInt());
	const int count = request.ReadByte();
	// This answer stands unless a row matches: an unknown item, an item of another shop and a
	// count of 0 all end here. A sale that succeeds replaces it with null, which is why null means
	// done below.
	const char* refusal = "That isn't for sale.";
	for (const Goods& goods : GoodsOf(Shop)) {
		if (goods.item != item || count == 0) continue;
		const bool isLimited = Shop == ShopType::kLimited;
		// Stock is tested before Sell, as Sell already hands over goods and takes payment. Limited
		// offers cost ordinary ingots; only the bound shop takes bound ones.
		refusal = isLimited && count > StockOf(hero, goods) ? "So many aren't left." : Sell(hero, Shop == ShopType::kBoundIngots ? kBoundIngots : kIngots, goods.price, item, count);
		// Counted only after a sale that went through, so a refused order leaves the stock as it
		// was.
		if (isLimited && !refusal) hero.State<Purchases>().limited[item] += count;
	}
	Body body = Body().Byte(MarketOp::kBuy).Byte(Shop);
	hero.Send(Msg::kMarket, refusal ? Refusal(body, refusal) : body.Byte(Result::kDone).UInt(Amount(hero, kIngots)).UInt(Amount(hero, kBoundIngots)));
}

// Apart from Buy because the guild shop is paid in contribution and its success reports that one
// balance instead of the two kinds of ingots.
void BuyInGuild(Hero& hero, qov_Stream& request) {
	const int item = int(request.ReadUInt());
	const int count = request.ReadByte();
	const char* refusal = "That isn't for sale.";
	for (const Goods& goods : GoodsOf(ShopType::kGuild))
		if (goods.item == item && count > 0) refusal = Sell(hero, kContribution, goods.price, item, count);
	Body body = Body().Byte(MarketOp::kBuy).Byte(ShopType::kGuild);
	hero.Send(Msg::kMarket, refusal ? Refusal(body, refusal) : body.Byte(Result::kDone).UInt(Amount(hero, kContribution)));
}

// ---- The mystery shop

int MysteryPrice(Hero& hero, int slot) { return kMysteries[slot].price + (hero.State<Purchases>().refreshes * (slot + 1)) % 5; }

void ListMysteries(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(MarketOp::kMysteryShop).UInt(hero.server->LeftOf(3 * kHour)).Byte(int(std::size(kMysteries)));
	for (int slot = 0; slot < int(std::size(kMysteries)); ++slot) {
		const Slot& goods = kMysteries[slot];
		// A slot above the hero's level sends only the level it needs, and an open one starts with
		// 0 and goes on with its goods. The first byte thus tells how long the entry is: at level
		// 1, slot 6 is the single byte 2.
		if (goods.vipLevel > hero.vipLevel)
			body.Byte(goods.vipLevel);
		else
			body.Byte(0).Word(goods.item).Word(goods.item).Byte(kMysteryStock - hero.State<Purchases>().mysteries[slot]).Word(MysteryPrice(hero, slot));
	}
	hero.Send(Msg::kMarket, body);
}

void BuyMystery(Hero& hero, qov_Stream& request) {
	const int item = request.ReadWord();
	const int slot = request.ReadByte();
	int& bought = hero.State<Purchases>().mysteries[slot];
	// The range test must stay first, as the later ones index the table; the cast turns a negative
	// slot into a huge number that fails it too. The item must match the slot, so a request that
	// names other goods is refused.
	const bool isOffered = size_t(slot) < std::size(kMysteries) && kMysteries[slot].item == item && kMysteries[slot].vipLevel <= hero.vipLevel && bought < kMysteryStock;
	Body body = Body().Byte(MarketOp::kBuyMystery);
	if (const char* refusal = isOffered ? Sell(hero, kIngots, MysteryPrice(hero, slot), item, 1) : "It is sold out.") return hero.Send(Msg::kMarket, Refusal(body, refusal));
	// The purchase is counted inside this line, after Sell has succeeded: the first one sends 1 as
	// what is left, the second 0.
	hero.Send(Msg::kMarket, body.Byte(Result::kDone).Text("It is yours.").Text("").Byte(slot).Byte(kMysteryStock - ++bought));
}

void RefreshMysteries(Hero& hero, qov_Stream& request) {
	Body body = Body().Byte(MarketOp::kRefreshMystery);
	// Pay both tests and takes the price, so it comes before anything changes; on failure stock
	// and prices stay as they were.
	if (!Pay(hero, kIngots, kRefreshPrice)) return hero.Send(Msg::kMarket, Refusal(body, "You haven't enough ingots."));
	// Dropping the counts fills every slot again to kMysteryStock. The refresh count lives outside
	// this map and goes on rising, which moves the prices.
	hero.State<Purchases>().mysteries.clear();
	++hero.State<Purchases>().refreshes;
	hero.Send(Msg::kMarket, body.Byte(Result::kDone));
	// The new list follows the result at once. The request is passed on only to fit the signature;
	// ListMysteries reads nothing from it.
	ListMysteries(hero, request);
}

// ---- The discount shop. A box's id is its place.

enum {
	kItemContent = 1,
	kPetContent
};

Body Contents(const Box& box) {
	if (box.pet != 0) return Body().Byte(1).Byte(kPetContent).Add(PetRecord(TrainedPet(box.pet, 1)));
	// The items are gathered apart because their number has to stand in front of them. The Smith's
	// box fills two of its three places, so it sends 2 and then two entries.
	Body items;
	int count = 0;
	for (const auto& [item, amount] : box.items)
		if (item != 0 && ++count) items.Byte(kItemContent).Word(item).Byte(amount);
	return Body().Byte(count).Add(items);
}

void ListBoxes(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(MarketOp::kDiscountShop).Byte(1).UInt(hero.server->LeftOf(26 * kHour)).Byte(int(std::size(kBoxes)));
	for (int id = 0; id < int(std::size(kBoxes)); ++id) {
		const Box& box = kBoxes[id];
		// The last byte is the price in percent of the old one: 100 * 140 / 200 = 70. Multiplying
		// first matters, since 140 / 200 alone is 0 in integers, and each box needs an old price
		// above 0.
		body.Word(id).Text(box.name).Text(box.description).Word(box.oldPrice).Word(box.price).Byte(100 * box.price / box.oldPrice);
		body.Byte(kBoxStock - hero.State<Purchases>().boxes[id]).Byte(box.vipLevel).Add(Contents(box));
	}
	hero.Send(Msg::kMarket, body);
}

void BuyBox(Hero& hero, qov_Stream& request) {
	const int id = request.ReadWord();
	int& bought = hero.State<Purchases>().boxes[id];
	Body body = Body().Byte(MarketOp::kBuyDiscountBox);
	if (size_t(id) >= std::size(kBoxes) || bought >= kBoxStock || kBoxes[id].vipLevel > hero.vipLevel) return hero.Send(Msg::kMarket, Refusal(body, "That isn't for sale."));
	const Box& box = kBoxes[id];
	const auto emptySlots = std::count_if(hero.bag.begin(), hero.bag.end(), [](const PItem& slot) { return slot.m_id == 0; });
	// Three empty slots are asked of every box, even one with two items or a pet, so the test
	// needs no look at the contents.
	if (size_t(emptySlots) < std::size(box.items)) return hero.Send(Msg::kMarket, Refusal(body, "Your bag is full."));
	// Payment is the last test, because it takes the ingots: nothing after it refuses.
	if (!Pay(hero, kIngots, box.price)) return hero.Send(Msg::kMarket, Refusal(body, "You haven't enough ingots."));

	body.Byte(Result::kDone).Byte(box.pet != 0 ? kPetContent : kItemContent);
	if (box.pet != 0) {
		AddPet(hero, TrainedPet(box.pet, 1));
		// The record is read back from the hero's last pet, which relies on AddPet putting the new
		// one at the end.
		body.Add(PetRecord(hero.pets.back()));
	}
	for (const auto& [item, amount] : box.items)
		if (item != 0) GiveItem(hero, item, amount);
	hero.Send(Msg::kMarket, body.Text("The box is yours.").Word(id).Byte(kBoxStock - ++bought));
}

// Limited goods have a row for buying but none for listing, as List<ShopType::kIngots> brings them
// along. The shop is part of the key for goods, and the handlers read only what comes after it.
const Answers kMarket{
	{Msg::kMarket, MarketOp::kGoods, ShopType::kIngots, List<ShopType::kIngots>},
	{Msg::kMarket, MarketOp::kGoods, ShopType::kGuild, List<ShopType::kGuild>},
	{Msg::kMarket, MarketOp::kGoods, ShopType::kBoundIngots, List<ShopType::kBoundIngots>},
	{Msg::kMarket, MarketOp::kBuy, ShopType::kLimited, Buy<ShopType::kLimited>},
	{Msg::kMarket, MarketOp::kBuy, ShopType::kIngots, Buy<ShopType::kIngots>},
	{Msg::kMarket, MarketOp::kBuy, ShopType::kBoundIngots, Buy<ShopType::kBoundIngots>},
	{Msg::kMarket, MarketOp::kBuy, ShopType::kGuild, BuyInGuild},
	{Msg::kMarket, MarketOp::kLimitedStock, ListStocks},
	{Msg::kMarket, MarketOp::kPaidGoods, ListPaidGoods},
	{Msg::kMarket, MarketOp::kMysteryShop, ListMysteries},
	{Msg::kMarket, MarketOp::kBuyMystery, BuyMystery},
	{Msg::kMarket, MarketOp::kRefreshMystery, RefreshMysteries},
	{Msg::kMarket, MarketOp::kDiscountShop, ListBoxes},
	{Msg::kMarket, MarketOp::kBuyDiscountBox, BuyBox},
};

}
}
