// Everybody's home: a yard with plots and a guard, and a room. sample/lua/home.lua is the scripts' share.
#include "data/records/Plant.h"
#include "data/tables/DataConsts.h"
#include "net/Common.h"
#include "net/social/Home.h"
#include "sample/server/World.h"
#include "world/manor/PlantRules.h"

namespace sample {

// Runs the heroes' homes: crops, a hired guard, storehouses and furniture. Each hero owns one
// Home, and its visits field says whose home he is looking at. Yard, guard and furniture views and
// work on plots use that visited home, while hiring, opening plots, stores and furnishing always
// use the hero's own. Nothing ticks: ripeness and guard time are worked out from stored times
// whenever a request comes.
static constexpr int kVisit = 2, kHire = 36; // operations that only scripts send
static constexpr int kYardScene = 205, kEntryX = 720, kEntryY = 440;
static constexpr int kLevel = 2, kPlots = 12;
static constexpr int kRice = 4101, kPeach = 4102, kBench = 4001;
static constexpr int kRipeFor = 7200, kGuardsFor = 3600; // seconds
static constexpr int kMostStolen = 2, kCoinsPerHarvest = 300;

namespace {
// Seed 0 means an empty plot. Times are on the server's clock, and stolen counts the thefts from
// this one crop, starting anew with the next.
struct Crop {
	int seed = 0;
	double ripeAt = 0;
	int stolen = 0;
};
struct Piece {
	int id = 0;
	bool isTurned = false;
};
struct Home {
	int openPlots = 4;
	// The rice is ripe from the start, the peach when the server's clock reaches 3000.
	Crop crops[kPlots] = {{kRice, 0}, {kPeach, 3000}};
	// The lengths are the numbers of slots, two in the yard and three in the room. Furnish
	// replaces pieces but never resizes, so an empty slot is a Piece with id 0.
	std::vector<Piece> furniture[2] = {{{kBench}, {}}, {{}, {kBench}, {}}}; // of the yard and the room, by slot
	std::map<int, int> stores[HomeStore::kLists] = {{{kRice, 8}, {kPeach, 3}}, {}, {{kBench, 2}}}; // counts by item; none leaves, so each keeps its slot
	uint32_t guard = 0;
	double guardedUntil = 0;
	uint32_t visits = 0; // whose home its owner went to
};
}

// Falls back on the hero himself when he has visited nobody or the host is no longer found, so
// there is always a home to show.
static Hero& Host(Hero& hero) {
	Hero* host = FindHero(*hero.server, hero.State<Home>().visits);
	return host ? *host : hero;
}

static Home& Visited(Hero& hero) { return Host(hero).State<Home>(); }
static int Until(const Hero& hero, double time) { return hero.server->SecondsUntil(time); }

static void TellStore(Hero& hero, int type) {
	const std::map<int, int>& store = hero.State<Home>().stores[type];
	Body body = Body().Byte(HomeOp::kStorehouse).Byte(type).Byte(int(store.size()));
	int slot = 0;
	for (const auto& [id, count] : store) body.Byte(slot++).Word(id).Byte(count);
	hero.Send(Msg::kHome, body);
}

static bool ChangeStore(Hero& hero, int type, int id, int by) {
	std::map<int, int>& store = hero.State<Home>().stores[type];
	// count comes first, because store[id] would add an unknown item and shift the slots behind
	// it. A store only holds items it started with, and a count may fall to 0 but not below.
	if (!store.count(id) || store[id] + by < 0) return false;
	store[id] += by;
	TellStore(hero, type);
	return true;
}

static void Visit(Hero& hero, qov_Stream& request) {
	const Hero* host = FindHero(*hero.server, request.ReadUInt());
	if (!host) return hero.Tip("Nobody is at home there.");
	hero.State<Home>().visits = host->id;
	MoveTo(hero, kYardScene, kEntryX, kEntryY);
}

// ---- The yard

static Body CropRecord(Hero& hero, int plot) {
	const Crop& crop = Visited(hero).crops[plot];
	Body body = Body().Byte(plot).Word(crop.seed);
	// An empty plot ends after its seed 0. For the peach at clock 1000 the two times are 2000 and,
	// kRipeFor later, 9200.
	if (crop.seed != 0) body.Byte(0).UInt(Until(hero, crop.ripeAt)).UInt(Until(hero, crop.ripeAt + kRipeFor)).Byte(kMostStolen).Byte(crop.stolen);
	return body;
}

// The id stays in the home after the time is up, so ask here whether there is a guard and don't
// read the field alone.
static const Hero* GuardOf(Hero& hero) { return Until(hero, Visited(hero).guardedUntil) > 0 ? FindHero(*hero.server, Visited(hero).guard) : nullptr; }

static void TellYard(Hero& hero, qov_Stream&) {
	const Home& home = Visited(hero);
	Body body = Body().Byte(HomeOp::kYard).UInt(Host(hero).id).Byte(kLevel).Text(Host(hero).name + "'s").Byte(home.openPlots).Byte(0).Byte(kPlots);
	for (int plot = 0; plot < kPlots; ++plot) body.Add(CropRecord(hero, plot));
	hero.Send(Msg::kHome, body.UInt(GuardOf(hero) ? home.guard : 0).UInt(Until(hero, home.guardedUntil)).UInt(0));
}

static void TellGuard(Hero& hero, qov_Stream&) {
	const Hero* guard = GuardOf(hero);
	Body body = Body().Byte(HomeOp::kGuard).UInt(guard ? guard->id : 0);
	if (guard) body.Text(guard->name).Byte(guard->sex).Byte(guard->profession).Byte(guard->level).UInt(StatsOf(*guard).power).UInt(Until(hero, Visited(hero).guardedUntil));
	hero.Send(Msg::kHome, body);
}

static void Hire(Hero& hero, qov_Stream& request) {
	Home& home = hero.State<Home>();
	// 1 hires villager 2, any other number villager 3, so the crowd must have at least four.
	home.guard = Crowd(*hero.server)[request.ReadUInt() == 1 ? 2 : 3]->id;
	home.guardedUntil = hero.server->Seconds() + kGuardsFor;
	TellGuard(hero, request);
}

static void OpenPlot(Hero& hero, qov_Stream&) {
	Home& home = hero.State<Home>();
	const std::optional<PlotPrice> price = NextPlotPrice(home.openPlots);
	// An empty price is caught before it is read. Plots open in order, so the count of open ones
	// is enough to find the price and is also the index of the next.
	if (!price || !Pay(hero, price->isIngots ? kIngots : kCoins, price->amount)) return hero.Tip("You can't afford it.");
	hero.Send(Msg::kHome, Body().Byte(HomeOp::kOpenPlot).Byte(Result::kDone).Byte(++home.openPlots));
}

static void Work(Hero& hero, int op, Crop& crop, qov_Stream& request) {
	const bool isRipe = crop.seed != 0 && Until(hero, crop.ripeAt) <= 0;
	if (op == HomeOp::kSow) {
		const int seed = request.ReadWord();
		// The plot is tested before the store, so sowing on an occupied one costs no seed; without
		// a seed in store the plot stays empty.
		if (crop.seed == 0 && ChangeStore(hero, HomeStore::kSeeds, seed, -1)) crop = {seed, hero.server->Seconds() + DataConsts::GetInstance()->GetJiaYuanSeedInfo(seed).growTime};
	} else if (op == HomeOp::kSpeedUp) {
		const int hours = request.ReadByte();
		// Six hours cost 9 ingots, three cost 5, anything else 2. The time never goes behind the
		// present: ripeAt 5000 less three hours at clock 2000 gives 2000, ripe now.
		if (Pay(hero, kIngots, hours == 6 ? 9 : hours == 3 ? 5
														   : 2)) crop.ripeAt = std::max(crop.ripeAt - 3600 * hours, hero.server->Seconds());
	} else if (op == HomeOp::kSteal) {
		if (!isRipe || crop.stolen == kMostStolen) return;
		++crop.stolen;
		// A thief gets 100 coins, and at most two thefts succeed per crop. The owner's harvest
		// isn't reduced by them.
		Give(hero, kCoins, kCoinsPerHarvest / 3);
	} else {
		// Digging ends here too: the plot is emptied either way, but only the harvest of a ripe
		// crop pays.
		if (op == HomeOp::kHarvest && isRipe) Give(hero, kCoins, kCoinsPerHarvest);
		crop = {};
	}
}

template <int Op> static void OnPlot(Hero& hero, qov_Stream& request) {
	const int plot = request.ReadByte();
	const bool isOwner = &Host(hero) == &hero;
	// The open plots of the visited home bound the index. The owner may do everything but steal, a
	// visitor nothing but steal.
	if (plot >= Visited(hero).openPlots || isOwner == (Op == HomeOp::kSteal)) return;
	Work(hero, Op, Visited(hero).crops[plot], request);
	hero.Send(Msg::kHome, Body().Byte(HomeOp::kCell).Add(CropRecord(hero, plot)));
}

// ---- Furniture

static void TellFurniture(Hero& hero, qov_Stream& request) {
	const int part = request.ReadByte() != 0;
	const std::vector<Piece>& pieces = Visited(hero).furniture[part];
	Body body = Body().Byte(HomeOp::kDecoration).Byte(part).UInt(Host(hero).id).Byte(kLevel).Byte(int(pieces.size()));
	for (size_t slot = 0; slot < pieces.size(); ++slot) body.Byte(int(slot)).Word(pieces[slot].id).Byte(pieces[slot].isTurned);
	hero.Send(Msg::kHome, body.UInt(0));
}

template <int Op> static void Furnish(Hero& hero, qov_Stream& request) {
	const int part = request.ReadByte() != 0;
	// Only placing sends an item, and it comes between part and slot, so the order of these reads
	// matters.
	const int id = Op == HomeOp::kPlaceFurniture ? request.ReadWord() : 0;
	const size_t slot = request.ReadByte();
	std::vector<Piece>& pieces = hero.State<Home>().furniture[part];
	// The slot is checked first, so a wrong one costs no furniture.
	if (slot >= pieces.size() || (id != 0 && !ChangeStore(hero, HomeStore::kFurniture, id, -1))) return;
	Piece& piece = pieces[slot];
	if (Op == HomeOp::kTurnFurniture) {
		piece.isTurned = request.ReadByte();
	} else {
		// The old piece goes back to the store. An empty slot has id 0, which no store holds, so
		// then nothing happens. Removing runs the same lines with id 0, which leaves the slot
		// empty.
		ChangeStore(hero, HomeStore::kFurniture, piece.id, 1);
		piece = {id};
	}
	hero.Send(Msg::kHome, Body().Byte(HomeOp::kFurnitureChanged).Byte(part).Byte(int(slot)).Word(piece.id).Byte(piece.isTurned));
}

static const Answers kHomes{
	{Msg::kHome, kVisit, Visit},
	{Msg::kHome, kHire, Hire},
	{Msg::kHome, HomeOp::kStorehouse, [](Hero& hero, qov_Stream& request) { TellStore(hero, request.ReadByte() % HomeStore::kLists); }},
	{Msg::kHome, HomeOp::kYard, TellYard},
	{Msg::kHome, HomeOp::kGuard, TellGuard},
	{Msg::kHome, HomeOp::kOpenPlot, OpenPlot},
	{Msg::kHome, HomeOp::kSow, OnPlot<HomeOp::kSow>},
	{Msg::kHome, HomeOp::kSpeedUp, OnPlot<HomeOp::kSpeedUp>},
	{Msg::kHome, HomeOp::kDig, OnPlot<HomeOp::kDig>},
	{Msg::kHome, HomeOp::kHarvest, OnPlot<HomeOp::kHarvest>},
	{Msg::kHome, HomeOp::kSteal, OnPlot<HomeOp::kSteal>},
	{Msg::kHome, HomeOp::kDecoration, TellFurniture},
	{Msg::kHome, HomeOp::kPlaceFurniture, Furnish<HomeOp::kPlaceFurniture>},
	{Msg::kHome, HomeOp::kRemoveFurniture, Furnish<HomeOp::kRemoveFurniture>},
	{Msg::kHome, HomeOp::kTurnFurniture, Furnish<HomeOp::kTurnFurniture>},
};

}
