// The village's trader: he sells, buys anything, and gives pills for spare pets and ore.
#include "net/Common.h"
#include "net/main/NpcTalk.h"
#include "net/pet/PetOperations.h"
#include "net/shop/Market.h"
#include "net/shop/NpcShop.h"
#include "net/shop/PetExchange.h"
#include "sample/server/Npcs.h"
#include "sample/server/Records.h"
#include "sample/server/pet/Pets.h"

namespace sample {
namespace {

// ---- His shop

constexpr int kGeneralStore = 5, kMostAtOnce = 50, kPriceOfAnything = 10;
// A row's position is what the client sends back when it buys, so the order here is part of the
// exchange. Rows without a third value cost coins.
constexpr struct {
	int item, price;
	Value currency = kCoins;
} kGoods[] = {
	{1901, 30}, {1902, 30}, {1701, 50}, {501, 120}, {851, 200}, {1031, 400}, {1037, 300},
	{1043, 300}, {1049, 300}, {1055, 900}, {1061, 900}, {611, 5, kIngots}, {2815, 10, kIngots}, {2928, 20, kIngots},
	{2919, 30, kIngots}};

void OpenShop(Hero& hero) {
	Body body = Body().Byte(NpcOp::kShop).Byte(kGeneralStore).Byte(int(std::size(kGoods)));
	// The currency is sent as 1 for coins and 2 for anything else, which in this table is ingots.
	for (const auto& goods : kGoods) body.Add(ItemRecord(MakeItem(goods.item))).Byte(goods.currency == kCoins ? 1 : 2).UInt(goods.price);
	hero.Send(Msg::kNpcTalk, body.Word(0));
}

void Buy(Hero& hero, size_t position, int count) {
	// Deal casts the position to size_t, so a negative one becomes huge and fails here as well.
	// The cap on the count also keeps the cost small: 50 pieces at 900 make 45000, well inside an
	// int.
	if (position >= std::size(kGoods) || count > kMostAtOnce) return;
	const auto& goods = kGoods[position];
	const int cost = goods.price * count;
	if (Amount(hero, goods.currency) < cost) return hero.Tip("You can't pay for that.");
	// The goods are handed over before the payment, so a full bag costs nothing. The balance was
	// tested above, before anything moved.
	if (!GiveItem(hero, goods.item, count)) return hero.Tip("Your bag has no room for that.");
	Pay(hero, goods.currency, cost);
	hero.Tip("Thank you!");
}

// Typed texts come under the same operation, with fewer values.
void Deal(Hero& hero, qov_Stream& request) {
	int values[3];
	// The first byte tells how many values follow. A typed text brings fewer than three, and is
	// left alone here without an answer.
	if (request.ReadByte() != int(std::size(values))) return;
	for (int& value : values) {
		// A byte stands before each value. It isn't used, but it must be read, or the number after
		// it would be taken from the wrong place.
		request.ReadByte();
		value = int(request.ReadUInt());
	}
	const auto [kind, position, count] = values;
	// Stops 0 and negative counts for both kinds of deal; a negative one would turn the cost or
	// the payment around.
	if (count < 1) return;
	if (kind == NpcDeal::kBuy) Buy(hero, size_t(position), count);
	// The coins follow only when the things have really left the slot. Three pieces bring 30
	// coins, whatever they are.
	if (kind == NpcDeal::kSell && TakeFromSlot(hero, position, count)) Give(hero, kCoins, kPriceOfAnything * count);
}

// ---- What he takes in exchange

constexpr int kPill = 2505, kPillsForItem = 2, kPillsForQuality = 3;
constexpr int kWantedItems[] = {501, 502, 611, 613, 851, 1901};

void ListExchanges(Hero& hero) {
	// The offers are collected first, as their number has to be sent before them. Pets in a
	// formation are passed over, and TakePet tests the same again, because the formation may
	// change after the list was sent. A spare pet of 4 stars is worth 12 pills.
	Body offers;
	int count = 0;
	for (int position = 0; position < int(hero.pets.size()); ++position)
		if (!IsInFormation(hero, position) && ++count)
			offers.Byte(ExchangeKind::kPet).Byte(position).Word(kPill).Word(kPillsForQuality * PetAt(hero, position)->Property.qualityStar);
	for (int item : kWantedItems)
		if (const int owned = CountItems(hero, item); owned > 0 && ++count)
			offers.Byte(ExchangeKind::kItem).Word(item).UInt(owned).Byte(1).Word(kPill).Word(kPillsForItem);
	hero.Send(Msg::kMarket, Body().Byte(MarketOp::kExchangeList).Byte(count).Add(offers));
}

Body Outcome(bool isDone) { return Body().Byte(isDone).Text(isDone ? "Here are your pills." : "That can't be handed in now."); }

void TakePet(Hero& hero, qov_Stream& request) {
	const int position = request.ReadByte();
	const PetData* pet = PetAt(hero, position);
	// The tests run from left to right: the pet must exist before its place and stars are looked
	// at, and the pills go into the bag last. When they don't fit, the pet stays.
	const bool isDone = pet && !IsInFormation(hero, position) && GiveItem(hero, kPill, kPillsForQuality * pet->Property.qualityStar);
	if (isDone) {
		// The pet goes only after its stars have set the number of pills. The client then hears of
		// the loss, then of the formations, and last of the outcome.
		UseUpPets(hero, {position}, 0);
		hero.Send(Msg::kPet, Body().Byte(PetOp::kLost).Byte(position));
		TellFormations(hero);
	}
	hero.Send(Msg::kMarket, Body().Byte(MarketOp::kExchange).Byte(ExchangeKind::kPet).Byte(position).Add(Outcome(isDone)));
}

void TakeItems(Hero& hero, qov_Stream& request) {
	const int item = request.ReadWord();
	const int count = request.ReadByte();
	// The pills come before the items are taken, so a full bag leaves the hero his things. Three
	// pieces bring 6 pills. A count of 0 needs its own test, since owning at least 0 of something
	// is always true.
	const bool isDone = count > 0 && CountItems(hero, item) >= count && GiveItem(hero, kPill, kPillsForItem * count) && TakeItem(hero, item, count);
	hero.Send(Msg::kMarket, Body().Byte(MarketOp::kExchange).Byte(ExchangeKind::kItem).Word(item).Byte(count).Add(Outcome(isDone)));
}

const Npcs kTrader{
	{104, 1, 1100, 900, 2, "Trader Qian", "Potions, tools and clothes.\nHave a look!",
		{{"Show me your goods.", OpenShop}, {"I have things to hand in.", ListExchanges}, {"Not now."}}},
};
// The lambda drops the request, because ListExchanges is also called from the trader's menu, which
// has none to give.
const Answers kAnswers{
	{Msg::kNpcTalk, NpcOp::kSay, Deal},
	{Msg::kMarket, MarketOp::kExchangeList, [](Hero& hero, qov_Stream&) { ListExchanges(hero); }},
	{Msg::kMarket, MarketOp::kExchange, ExchangeKind::kPet, TakePet},
	{Msg::kMarket, MarketOp::kExchange, ExchangeKind::kItem, TakeItems},
};

}
}
