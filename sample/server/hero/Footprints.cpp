// Footprints: one for each currency, one that runs out, and one that everybody has.
#include "sample/server/hero/Footprints.h"
#include "net/Common.h"
#include "net/shop/Market.h"
#include "sample/server/Hero.h"
#include "sample/server/Server.h"
#include <set>

namespace sample {

// Sells footprints from a fixed table and keeps, for each hero, which he owns and which he wears.
// The handlers are reached through the market message, one for each of its footprint operations.
// All of them go through the hero's Trail: buying adds an id to it, and only an id found there can
// be worn or taken off. WornFootprint gives the worn id to other code.
static constexpr struct Footprint {
	int id;
	const char* name;
	int currency; // as the game numbers them here
	Value paidWith;
	int price;
	int seconds; // -1: for ever
	const char* description;
} kFootprints[] = {
	{1, "Fox paws", 3, kCoins, 0, -1, "Small and quick, as after a night of snow."},
	{2, "Plum petals", 3, kCoins, 3000, 7 * 24 * 3600, "Spring follows you for a week."},
	{3, "Bamboo leaves", 2, kBoundIngots, 200, -1, "They rustle a little."},
	{4, "Fallen stars", 1, kIngots, 99000, -1, "For those who have everything else."},
};

namespace {
struct Trail {
	// Id 1 is owned from the start, so Buy never charges for it.
	std::set<int> owned{1};
	int worn = 0;
};
}

int WornFootprint(Hero& hero) { return hero.State<Trail>().worn; }

static void List(Hero& hero, qov_Stream&) {
	enum {
		kForSale = 1,
		kForATime,
		kForEver
	};
	const Trail& trail = hero.State<Trail>();
	Body body = Body().Byte(MarketOp::kFootprints).Word(int(std::size(kFootprints)));
	for (const Footprint& foot : kFootprints) {
		// Plum petals, once owned, have 604800 seconds and give kForATime; an owned pair with -1
		// gives kForEver.
		const int state = !trail.owned.count(foot.id) ? kForSale : (foot.seconds > 0 ? kForATime : kForEver);
		body.UInt(foot.id).Text(foot.name).Byte(foot.currency).UInt(foot.price).Byte(state).UInt(foot.seconds).Byte(trail.worn == foot.id).Text(foot.description);
	}
	hero.Send(Msg::kMarket, body);
}

static void Buy(Hero& hero, qov_Stream& request) {
	const int id = int(request.ReadUInt());
	Trail& trail = hero.State<Trail>();
	bool isBought = false;
	// Pay is reached only for an id in the table that isn't owned yet, so asking twice costs
	// nothing more.
	for (const Footprint& foot : kFootprints)
		if (foot.id == id && !trail.owned.count(id)) isBought = Pay(hero, foot.paidWith, foot.price);
	if (isBought) trail.owned.insert(id);
	hero.Send(Msg::kMarket, Body().Byte(MarketOp::kBuyFootprint).UInt(id).Byte(isBought).Text(isBought ? "They are yours." : "You can't afford them."));
}

template <int Op> static void Wear(Hero& hero, qov_Stream& request) {
	const int id = int(request.ReadUInt());
	Trail& trail = hero.State<Trail>();
	Body body = Body().Byte(Op).UInt(id);
	if (!trail.owned.count(id)) return hero.Send(Msg::kMarket, body.Byte(Result::kFailed).Text("They aren't yours."));
	// One template serves both operations; 0 stands for no footprint, as no id in the table is 0.
	trail.worn = Op == MarketOp::kWearFootprint ? id : 0;
	hero.Send(Msg::kMarket, body.Byte(Result::kDone));
}

static const Answers kTrails{
	{Msg::kMarket, MarketOp::kFootprints, List},
	{Msg::kMarket, MarketOp::kBuyFootprint, Buy},
	{Msg::kMarket, MarketOp::kWearFootprint, Wear<MarketOp::kWearFootprint>},
	{Msg::kMarket, MarketOp::kTakeOffFootprint, Wear<MarketOp::kTakeOffFootprint>},
};

}
