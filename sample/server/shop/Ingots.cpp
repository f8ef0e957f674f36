// What ingots cost in real money, and the exchange where players trade them for coins. Its orders are the same for all heroes.
#include "engine/platform/Clock.h"
#include "net/Common.h"
#include "net/shop/IngotExchange.h"
#include "sample/server/Server.h"
#include "sample/server/shop/Vip.h"
#include <algorithm>

namespace sample {
namespace {

// ---- Recharge

constexpr int kPayServer = 9001;
constexpr int kProducts[] = {60, 300, 680, 980, 1280, 1980, 3280, 6480};

void ListProducts(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(Result::kDone).Byte(int(std::size(kProducts)));
	for (int ingots : kProducts) {
		// Packs under 100 have no bonus, larger ones a tenth: 60 gives 0, 300 gives 30 and 6480
		// gives 648.
		const int bonus = ingots < 100 ? 0 : ingots / 10;
		body.UInt(ingots).UInt(bonus).Byte(!hero.isVeteran || ingots > 1000).UInt(ingots).UInt(bonus);
	}
	hero.Send(Msg::kPayPrices, body);
}

// ---- The exchange

constexpr int kReferencePrice = 100, kMostOrders = 10, kSellerLevel = 3;
constexpr int kVillagersOrders = 13;

// The ingots are what is still for sale and go down with each partial purchase. A hero's order
// points to its seller, who is paid through it, so the hero has to live as long as the order
// stands.
struct Order {
	int id, ingots, price;
	Hero* seller; // null: a villager
};

// Starts with thirteen villagers' orders. Both numbers are worked out from lastId before Post
// raises it, which also ends the loop: the first order is 5 ingots at 130, the second 10 at 120
// and the sixth 30 at 80.
struct Exchange {
	Exchange() {
		while (lastId < kVillagersOrders) Post(5 * (lastId % 7 + 1), 130 - 10 * (lastId % 6), nullptr);
	}
	// Numbers only go up and aren't used again, so a late request for a finished order can't hit a
	// newer one.
	void Post(int ingots, int price, Hero* seller) { orders.push_back({++lastId, ingots, price, seller}); }
	std::vector<Order>::iterator Find(int id) {
		return std::find_if(orders.begin(), orders.end(), [=](const Order& order) { return order.id == id; });
	}
	std::vector<Order> orders;
	int lastId = 0;
};

struct Trades {
	using Lines = std::vector<std::pair<int64_t, std::string>>; // with their times
	Lines bought, sold;
};

void Note(Trades::Lines& lines, int ingots, int price) { lines.emplace_back(engine::wallSeconds(), std::to_string(ingots) + " ingots at " + std::to_string(price) + " coins"); }

Body Orders(Hero& hero, bool areOwn) {
	Body list;
	int count = 0;
	// The count is raised inside the condition and is never 0 there, so it doesn't affect the
	// choice. It has to be sent ahead of the orders, which is why they are gathered in a list of
	// their own.
	for (const Order& order : hero.server->State<Exchange>().orders)
		if ((order.seller == &hero) == areOwn && ++count) list.UInt(order.id).UInt(order.id).UInt(order.ingots).UInt(order.price);
	return Body().UInt(count).Add(list);
}

// A null refusal means success. The amounts are read here, after the trade that was passed in has
// been made, so they are the new ones.
Body Outcome(Hero& hero, const char* refusal) {
	return refusal ? Body().Byte(Result::kFailed).Text(refusal) : Body().Byte(Result::kDone).UInt(Amount(hero, kIngots)).UInt(Amount(hero, kBoundCoins));
}

void ListOffers(Hero& hero, qov_Stream&) {
	const char* const kRule = "Tap an order, and say how\nmany of its ingots you want.\nThe fee is 5 in 100.";
	hero.Send(Msg::kIngotExchange, Body().Byte(IngotOp::kOffers).Byte(Result::kDone).Text(kRule).Add(Orders(hero, false)));
}

// Buys part or all of an order and returns null, or the reason why not. One's own orders are
// refused too.
const char* Take(Hero& hero, int id, int ingots) {
	Exchange& exchange = hero.server->State<Exchange>();
	const auto order = exchange.Find(id);
	if (order == exchange.orders.end() || order->seller == &hero || ingots < 1 || ingots > order->ingots) return "Somebody was quicker.";
	// The fee is a twentieth, rounded down, on top of the price: 7 ingots at 130 cost 910 and 45
	// more. The seller gets the 910. Wide numbers keep the product from overflowing.
	const int64_t cost = int64_t(ingots) * order->price;
	if (!Pay(hero, kCoins, cost + cost / 20)) return "You haven't enough coins.";
	Give(hero, kIngots, ingots);
	Note(hero.State<Trades>().bought, ingots, order->price);
	if (order->seller) {
		Give(*order->seller, kCoins, cost);
		Note(order->seller->State<Trades>().sold, ingots, order->price);
	}
	// Erasing ends the iterator, so it comes after everything that reads the order. A partly sold
	// order keeps its number.
	if ((order->ingots -= ingots) == 0) exchange.orders.erase(order);
	return nullptr;
}

void Buy(Hero& hero, qov_Stream& request) {
	const int id = int(request.ReadUInt());
	const int ingots = int(request.ReadUInt());
	// The trade has to be made before the list is built, so that the list shows what is left.
	const Body outcome = Outcome(hero, Take(hero, id, ingots));
	hero.Send(Msg::kIngotExchange, Body().Byte(IngotOp::kBuy).UInt(id).UInt(ingots).Add(outcome).Add(Orders(hero, false)));
}

void ListOwn(Hero& hero, qov_Stream&) {
	const char* const kRule = "Offer your ingots for coins.\nYou may have ten orders,\nand take each one back.";
	hero.Send(Msg::kIngotExchange, Body().Byte(IngotOp::kMyOrders).Byte(Result::kDone).UInt(kReferencePrice).Text(kRule).Add(Orders(hero, true)));
}

// Tests the limits first, then takes the ingots at once. From then on the order holds them, and
// Take can hand them to a buyer without asking the seller for anything.
const char* Post(Hero& hero, int ingots, int price) {
	Exchange& exchange = hero.server->State<Exchange>();
	const auto own = std::count_if(exchange.orders.begin(), exchange.orders.end(), [&](const Order& order) { return order.seller == &hero; });
	if (own >= kMostOrders || hero.vipLevel < kSellerLevel || ingots < 1 || price < 1 || price > 2 * kReferencePrice) return "You can't offer that.";
	if (!Pay(hero, kIngots, ingots)) return "You haven't that many ingots.";
	exchange.Post(ingots, price, &hero);
	return nullptr;
}

void Sell(Hero& hero, qov_Stream& request) {
	const int ingots = int(request.ReadUInt());
	const int price = int(request.ReadUInt());
	const Body outcome = Outcome(hero, Post(hero, ingots, price));
	hero.Send(Msg::kIngotExchange, Body().Byte(IngotOp::kSell).UInt(ingots).UInt(price).Add(outcome).Add(Orders(hero, true)));
}

void Cancel(Hero& hero, qov_Stream& request) {
	const int id = int(request.ReadUInt());
	Exchange& exchange = hero.server->State<Exchange>();
	Body body = Body().Byte(IngotOp::kCancelOrder).UInt(id);
	if (const auto order = exchange.Find(id); order != exchange.orders.end() && order->seller == &hero) {
		// Only the unsold rest goes back: an order of 100 with 30 sold returns 70.
		Give(hero, kIngots, order->ingots);
		exchange.orders.erase(order);
		body.Byte(Result::kDone);
	} else {
		body.Byte(Result::kFailed).Text("It is sold already.");
	}
	hero.Send(Msg::kIngotExchange, body.Add(Orders(hero, true)));
}

void ListTrades(Hero& hero, qov_Stream&) {
	const Trades& trades = hero.State<Trades>();
	Body body = Body().Byte(IngotOp::kRecords).Byte(Result::kDone).UInt(2);
	// The lists are visited by address, which also tells them apart: bought is sent as 0 and sold
	// as 1.
	for (const Trades::Lines* lines : {&trades.bought, &trades.sold}) {
		body.UInt(lines == &trades.sold).UInt(int(lines->size()));
		for (const auto& [time, text] : *lines) body.UInt(time).Text(text);
	}
	hero.Send(Msg::kIngotExchange, body);
}

void GivePast(Hero& hero) {
	Note(hero.State<Trades>().bought, 200, 90);
	Note(hero.State<Trades>().sold, 50, 120);
	// Goes straight to the exchange, so neither the limits for heroes nor the payment of the other
	// Post apply.
	hero.server->State<Exchange>().Post(100, 140, &hero);
}

const Answers kAnswers{
	{Msg::kPayServer, [](Hero& hero, qov_Stream&) { hero.Send(Msg::kPayServer, Body().UInt(kPayServer)); }},
	{Msg::kPayPrices, ListProducts},
	{Msg::kIngotExchange, IngotOp::kOffers, ListOffers},
	{Msg::kIngotExchange, IngotOp::kBuy, Buy},
	{Msg::kIngotExchange, IngotOp::kMyOrders, ListOwn},
	{Msg::kIngotExchange, IngotOp::kSell, Sell},
	{Msg::kIngotExchange, IngotOp::kCancelOrder, Cancel},
	{Msg::kIngotExchange, IngotOp::kRecords, ListTrades},
};
const On<BecameVeteran> kPast{GivePast};

}
}
