// Dungeons of heroes and of pets: one scene, one fight, and a settlement. And sweeping.
#include "sample/server/Dungeons.h"
#include "net/Common.h"
#include "net/battle/Dungeon.h"
#include "net/battle/PetDungeon.h"
#include "sample/server/Battles.h"
#include "sample/server/World.h"
#include <algorithm>

namespace sample {

// Dungeons of both kinds share this scene and entrance, so the scene number alone doesn't tell
// which one a hero is in; Delving::visited does. Scenes above the last ordinary one are those that
// Leave lets a hero out of.
static constexpr int kScene = 161, kEntranceX = 960, kEntranceY = 640, kLastOrdinaryScene = 14;
static constexpr int kPlays = 5; // of each dungeon; the sample's day never ends
static constexpr int kRoundSeconds = 10, kSweepLevel = 35, kHurryIngots = 10;
static constexpr int kExp = 600, kCoinsWon = 3000;
static constexpr int kCoinsAward = -2, kExpAward = -1; // as the list names them

// The settlement is the operation that reports a win; 0 marks a dungeon that is listed but can't
// be entered. The cost is in coins for one swept round, and a visit doesn't charge it.
struct Dungeon {
	int id, settlement, grade, level, cost;
	const char *name, *description;
	int model; // of its keeper
	int item, count; // that it brings; without one, coins
};
// Delving and the fights' handlers keep pointers to these rows, so the table must stay in place
// for the whole run.
static const Dungeon kDungeons[] = {
	{2, 15, 1, 20, 800, "Stone turtle", "Turtles guard the\nwhetstones here.", 3, 851, 5},
	{3, 16, 2, 20, 500, "Old bear", "A bear sleeps on\na heap of coins.", 4, 0, 0},
	{4, 17, 3, 40, 1200, "Grey wolf", "Wolves have carried\noff the threads.", 1, 508, 6},
	{5, 25, 0, 95, 2000, "Snow fox", "Foxes teach those\nwho find them.", 2, 501, 2},
	{104, 0, 4, 70, 0, "", "Many small dungeons\nfull of materials.", 0, 801, 1},
};

// The kind decides what the cost means: with kind 2 it is the id of an item, one for a visit, and
// otherwise an amount of coins.
struct PetDungeon {
	int id, costKind, cost;
	const char* finds;
};
static const PetDungeon kPetDungeons[] = {{0, 0, 0, "Finds: young pets"}, {1, 0, 7500, "Finds: hardy pets"}, {2, 2, 1534, "Finds: rare pets"},
	{3, 1, 0, "Finds: books"}, {4, 1, 0, "Finds: pills"}, {5, 1, 0, "Finds: crystals"}};
static constexpr int kSweptPetDungeons = 3;
static constexpr struct {
	int id, count;
} kWheelItems[] = {{2370, 60}, {540, 1}, {613, 5}, {2505, 5}, {614, 1}, {541, 1}};

namespace {

// Holds two separate things: the visit, from entering to the fight, and the sweep, which has its
// own dungeon, rounds and clock. Both count their plays in used.
struct Delving {
	std::map<int, int> used, petRoundsUsed; // by the dungeon
	std::map<int, bool> isCleared;
	const Dungeon* visited = nullptr; // null in a pet dungeon
	bool awaitsFight = false;
	// Shared by the wheel and the sweeps of pet dungeons, so either moves the other's next prize
	// on.
	int draws = 0;

	// Stays set after the last round, so the results can still be shown, until the sweep is
	// stopped or another begins.
	const Dungeon* swept = nullptr;
	int roundsLeft = 0;
	// In the server's seconds, set anew at the start of each round.
	double roundEnd = 0;
	std::string lines;
	bool isStateTold = false; // the game then asks what sweeping gives, as it does to open the window
};

}

// Gives a pointer into the table itself, or null for an unknown id, which may come straight from a
// request.
template <class Row, size_t Count> static const Row* Find(const Row (&rows)[Count], int id) {
	const Row* row = std::find_if(rows, rows + Count, [&](const Row& one) { return one.id == id; });
	return row == rows + Count ? nullptr : row;
}

static void Reply(const Hero& hero, int op, const Body& body = {}) { hero.Send(Msg::kDungeon, Body().Byte(op).Add(body)); }

// ---- The list

static std::string AwardsOf(const Dungeon& dungeon) { return std::to_string(kExpAward) + '|' + std::to_string(dungeon.item ? dungeon.item : kCoinsAward) + '|'; }

// Takes the hero by non-const reference because looking up an uncleared dungeon adds a false entry
// to the map.
static bool CanSweep(Hero& hero, const Dungeon& dungeon) { return hero.level >= kSweepLevel && (hero.isVeteran || hero.State<Delving>().isCleared[dungeon.id]); }

static void List(Hero& hero, qov_Stream&) {
	Body body;
	body.Byte(int(std::size(kDungeons)));
	for (const Dungeon& dungeon : kDungeons) {
		// The awards read "-1|851|" for the stone turtle and "-1|-2|" for the old bear, which
		// brings coins.
		body.Word(dungeon.id).Text(dungeon.name).Word(kSweepLevel).Byte(0).Byte(kPlays).Text(AwardsOf(dungeon));
		body.Byte(hero.State<Delving>().used[dungeon.id]).Byte(0).Byte(CanSweep(hero, dungeon)).Byte(hero.level >= dungeon.level ? dungeon.grade : 0);
		body.Text(dungeon.description).UInt(dungeon.cost).Text("From level").Text(std::to_string(dungeon.level));
	}
	Reply(hero, DungeonOp::kList, body.Byte(0).Byte(kSweepLevel));
}

static void TellPlays(Hero& hero, qov_Stream&) {
	Body body;
	body.Byte(int(std::size(kDungeons)));
	// A dungeon that can't be entered, for want of a settlement or of level, reports 0 plays.
	for (const Dungeon& dungeon : kDungeons) body.Word(dungeon.id).Byte(dungeon.settlement && hero.level >= dungeon.level ? kPlays : 0).Byte(hero.State<Delving>().used[dungeon.id]);
	Reply(hero, DungeonOp::kPlayCounts, body);
}

// ---- A visit

static void GiveAwards(Hero& hero, const Dungeon& dungeon) {
	GiveExp(hero, kExp);
	// Item 0 means coins. A win and a swept round both come through here, so they bring the same.
	if (dungeon.item)
		GiveItem(hero, dungeon.item, dungeon.count);
	else
		Give(hero, kCoins, kCoinsWon);
}

static void Settle(Hero& hero, const Dungeon& dungeon) {
	// This is what lets a hero who is no veteran sweep the dungeon later.
	hero.State<Delving>().isCleared[dungeon.id] = true;
	GiveAwards(hero, dungeon);
	// The two layouts differ: an item is sent as 1, id and count, coins as an amount and a 0. The
	// choice must agree with what GiveAwards has just given.
	const Body awards = dungeon.item ? Body().Byte(1).Word(dungeon.item).Byte(dungeon.count) : Body().UInt(kCoinsWon).Byte(0);
	Reply(hero, dungeon.settlement, Body().UInt(kExp).Add(awards));
}

// Goes round the wheel in order, not by chance: the first draw gives 60 of item 2370, and the
// seventh does so again. The item is handed over here, so callers just report it.
static const auto& DrawItem(Hero& hero) {
	const auto& item = kWheelItems[size_t(hero.State<Delving>().draws++) % std::size(kWheelItems)];
	GiveItem(hero, item.id, item.count);
	return item;
}

static void TurnWheel(Hero& hero) {
	constexpr int kPet = 1, kItem = 2;
	Body body;
	const auto& drawn = DrawItem(hero);
	// The drawn item goes first, then the whole wheel: the six items and two pets. The pets are
	// for show, as DrawItem picks from the items.
	body.UInt(0).Byte(kItem).Word(drawn.id).Byte(drawn.count);
	for (const auto& item : kWheelItems) body.Byte(kItem).Word(item.id).Byte(item.count);
	for (int pet : {1, 2}) body.Byte(kPet).Word(pet).Byte(pet);
	Reply(hero, DungeonOp::kDrawAward, body);
}

static void Fight(Hero& hero) {
	const Dungeon* dungeon = hero.State<Delving>().visited;
	// No dungeon means a pet dungeon, where two slimes wait whatever its id.
	const Fighter keeper = dungeon ? Monster(dungeon->model, dungeon->name, dungeon->level) : Monster(10, "Green slime", Hero::kFirstLevel);
	Battle battle{{keeper, keeper}, "The dungeon"};
	battle.canFlee = false;
	// Captures the dungeon itself, so the settlement fits this fight even if visited changes
	// meanwhile.
	battle.onEnd = [dungeon](Hero& fighter, const Outcome& outcome) {
		// Visited stays as it was, so Revive can start the same fight again without taking another
		// play.
		if (!outcome.IsWon()) return Reply(fighter, DungeonOp::kDied, Body().Text("Get up and fight again?"));
		dungeon ? Settle(fighter, *dungeon) : TurnWheel(fighter);
	};
	StartBattle(hero, battle);
}

// The state must be ready before the move, since kKeepersCome starts the fight from it when the
// scene is shown.
static void Descend(Hero& hero, const Dungeon* dungeon) {
	Delving& state = hero.State<Delving>();
	state.visited = dungeon;
	state.awaitsFight = true;
	MoveTo(hero, kScene, kEntranceX, kEntranceY);
}

static void Enter(Hero& hero, qov_Stream& request) {
	const auto refuse = [&](const char* text) { Reply(hero, DungeonOp::kEnter, Body().Byte(Result::kFailed).Byte(0).Text(text)); };
	const Dungeon* dungeon = Find(kDungeons, request.ReadWord());
	if (!dungeon || !dungeon->settlement || hero.level < dungeon->level) return refuse("This dungeon isn't open to you.");
	if (hero.scene == kScene || IsFighting(hero)) return refuse("Not from here.");
	// A reference into the map, so the increment below is stored. The play counts on entering,
	// whether the fight is won or not.
	int& used = hero.State<Delving>().used[dungeon->id];
	if (used >= kPlays) return refuse("No plays are left today.");
	++used;
	Reply(hero, DungeonOp::kEnter, Body().Byte(Result::kDone));
	Descend(hero, dungeon);
}

static void Leave(Hero& hero, qov_Stream&) {
	if (hero.scene <= kLastOrdinaryScene) return;
	// Raised before the hero is placed elsewhere, so listeners still find the old scene.
	Raise<LeftScene>(hero);
	PlaceNewcomer(hero);
	MoveTo(hero, hero.scene, hero.x, hero.y);
}

static void Revive(Hero& hero, qov_Stream& request) {
	const bool wantsTo = request.ReadByte();
	Reply(hero, DungeonOp::kRevive, Body().Byte(wantsTo).Byte(Result::kDone).Text(""));
	// A hero outside the dungeon gets the reply but neither a fight nor a move.
	if (hero.scene != kScene) return;
	wantsTo ? Fight(hero) : Leave(hero, request);
}

static const On<SceneShown> kKeepersCome{[](Hero& hero) {
	// Clearing the flag makes one entry bring one fight, even if the scene is shown again.
	if (hero.scene == kScene && std::exchange(hero.State<Delving>().awaitsFight, false)) Fight(hero);
}};

// ---- Sweeping

static Body SweepOf(const Delving& state) { return Body().Word(state.swept->id).Byte(state.roundsLeft).Word(kRoundSeconds); }

static int SecondsLeft(Hero& hero) { return hero.server->SecondsUntil(hero.State<Delving>().roundEnd); }

// Needs a swept dungeon, as SweepOf reads through the pointer. The flag it sets makes the next
// request in OfferSweep get the offer instead of the state.
static void TellSweep(Hero& hero) {
	Delving& state = hero.State<Delving>();
	state.isStateTold = true;
	Reply(hero, DungeonOp::kSweepState, SweepOf(state).Word(SecondsLeft(hero)).Text(state.lines));
}

static void OfferSweep(Hero& hero, qov_Stream& request) {
	Delving& state = hero.State<Delving>();
	const Dungeon* dungeon = Find(kDungeons, request.ReadWord());
	// While rounds are left, a request about any dungeon concerns the running sweep.
	const bool isAskedFor = state.swept && (state.roundsLeft > 0 || state.swept == dungeon); // one that has ended leaves other dungeons alone
	// The flag is cleared whatever the answer, so answers alternate during a sweep: BeginSweep
	// tells the state, the next request gets the offer, and the one after it the state again.
	if (!std::exchange(state.isStateTold, false) && isAskedFor) return TellSweep(hero);
	if (!dungeon) return;
	Reply(hero, DungeonOp::kSweepInfo, Body().Word(dungeon->id).Byte(kPlays).Byte(state.used[dungeon->id]).Word(kRoundSeconds).Word(0).Byte(0).Text(AwardsOf(*dungeon)));
}

static void BeginSweep(Hero& hero, qov_Stream& request) {
	const auto refuse = [&](const char* text) { Reply(hero, DungeonOp::kSweep, Body().Byte(Result::kFailed).Text(text)); };
	Delving& state = hero.State<Delving>();
	const Dungeon* dungeon = Find(kDungeons, request.ReadWord());
	const int rounds = request.ReadByte();
	if (!dungeon || !CanSweep(hero, *dungeon) || state.roundsLeft > 0) return refuse("This can't be swept now.");
	// With 3 plays used, at most 2 rounds are allowed. The lower limit keeps out 0, which would
	// start a sweep without rounds.
	if (rounds < 1 || rounds > kPlays - state.used[dungeon->id]) return refuse("So many plays aren't left.");
	// All rounds are paid in advance, and after the other checks: three of the stone turtle cost
	// 2400 coins. StopSweep gives back what wasn't swept.
	if (!Pay(hero, kCoins, dungeon->cost * rounds)) return refuse("You have too few coins.");
	state.swept = dungeon;
	state.roundsLeft = rounds;
	state.roundEnd = hero.server->Seconds() + kRoundSeconds;
	state.lines.clear();
	Reply(hero, DungeonOp::kSweep, Body().Byte(Result::kDone).Add(SweepOf(state)).Word(kRoundSeconds));
	TellSweep(hero);
}

// The caller must make sure that a round is left, which also means a dungeon is set. The play
// counts here and not at the start, so stopping early leaves the other plays unused.
static void FinishRound(Hero& hero) {
	Delving& state = hero.State<Delving>();
	const Dungeon& dungeon = *state.swept;
	--state.roundsLeft;
	++state.used[dungeon.id];
	state.roundEnd = hero.server->Seconds() + kRoundSeconds;
	GiveAwards(hero, dungeon);
	// Gives "-1|600  |-5|851|5|" for the stone turtle and "-1|600  |-3|3000|" for the old bear.
	// The state keeps these lines with a comma after each.
	const std::string found = dungeon.item ? "-5|" + std::to_string(dungeon.item) + '|' + std::to_string(dungeon.count) : "-3|" + std::to_string(kCoinsWon);
	const std::string line = "-1|" + std::to_string(kExp) + "  |" + found + '|';
	state.lines += line + ',';
	Reply(hero, DungeonOp::kSweepRound, SweepOf(state).Text(line));
}

// The game's clock may be a little ahead.
static void AskedForRound(Hero& hero, qov_Stream&) {
	// A round ends when the game asks, not by a timer of the server's. A request that comes too
	// early is dropped without a reply.
	if (hero.State<Delving>().roundsLeft > 0 && SecondsLeft(hero) <= 1) FinishRound(hero);
}

static void StopSweep(Hero& hero, qov_Stream&) {
	Delving& state = hero.State<Delving>();
	// Must come before the dungeon and the rounds are cleared. Of three rounds of the stone turtle
	// stopped after one, 1600 coins come back.
	if (state.roundsLeft > 0) Give(hero, kCoins, state.swept->cost * state.roundsLeft);
	state.swept = nullptr;
	state.roundsLeft = 0;
	Reply(hero, DungeonOp::kStopSweep, Body().Byte(Result::kDone));
}

static void Hurry(Hero& hero, qov_Stream&) {
	const Delving& state = hero.State<Delving>();
	// The price is fixed before the loop, in which FinishRound lowers roundsLeft through the same
	// state: 4 rounds cost 40 ingots.
	const bool isPaid = Pay(hero, kIngots, kHurryIngots * state.roundsLeft);
	while (isPaid && state.roundsLeft > 0) FinishRound(hero);
	Reply(hero, DungeonOp::kClearCooldown, Body().Word(0).Byte(isPaid).Text(isPaid ? "" : "You have too few ingots."));
}

static void NameHurryPrice(Hero& hero, qov_Stream&) {
	// Must stay the same sum as Hurry takes.
	const int price = kHurryIngots * hero.State<Delving>().roundsLeft;
	Reply(hero, DungeonOp::kCooldownPrice, Body().Text("Sweep without a wait for " + std::to_string(price) + " ingots?"));
}

// ---- Pet dungeons

static void ListPetDungeons(Hero& hero, qov_Stream&) {
	constexpr int kDotByRule = 255;
	Body body;
	body.Byte(PetDungeonOp::kList).Byte(int(std::size(kPetDungeons)));
	for (const PetDungeon& dungeon : kPetDungeons) {
		// Sweeps are offered for ids 0 to 2 from level 35 on; the others show 0.
		const int rounds = dungeon.id < kSweptPetDungeons && hero.level >= kSweepLevel ? kPlays : 0;
		body.Byte(dungeon.id).Text("").Byte(dungeon.costKind).UInt(dungeon.cost).Text(dungeon.finds).Byte(false).Byte(kDotByRule);
		body.Text("Best quality").Text(std::to_string(dungeon.id + 3)).Byte(rounds).Byte(hero.State<Delving>().petRoundsUsed[dungeon.id]).Byte(0);
	}
	hero.Send(Msg::kPetDungeon, body.Byte(1));
}

// An unknown dungeon counts as unpaid and nothing is taken, so callers may pass on what Find gives
// them. Two visits to dungeon 1 cost 15000 coins, and two to dungeon 2 take two of item 1534.
static bool PayFor(Hero& hero, const PetDungeon* dungeon, int visits) {
	constexpr int kCostsItem = 2;
	return dungeon && (dungeon->costKind == kCostsItem ? TakeItem(hero, dungeon->cost, visits) : Pay(hero, kCoins, dungeon->cost * visits));
}

static void EnterPetDungeon(Hero& hero, qov_Stream& request) {
	const int id = request.ReadByte();
	// Payment comes last, so a hero who is in the dungeon scene or in a fight isn't charged.
	const bool enters = hero.scene != kScene && !IsFighting(hero) && PayFor(hero, Find(kPetDungeons, id), 1);
	// The refusal's text goes out with a success too; the byte before it tells them apart.
	hero.Send(Msg::kPetDungeon, Body().Byte(PetDungeonOp::kEnter).Byte(id).Byte(enters).Text("You can't enter now."));
	// Null leads Fight to the slimes and a win to the wheel.
	if (enters) Descend(hero, nullptr);
}

static void SweepPetDungeon(Hero& hero, qov_Stream& request) {
	const int id = request.ReadByte(), rounds = request.ReadByte();
	int& used = hero.State<Delving>().petRoundsUsed[id];
	Body body;
	body.Byte(PetDungeonOp::kSweep).Byte(id).Byte(rounds);
	// Tested before the payment, so a refusal here takes nothing. With 4 used, 1 more is allowed.
	if (used + rounds > kPlays) return hero.Send(Msg::kPetDungeon, body.Byte(Result::kFailed).Text("So many sweeps aren't left."));
	if (!PayFor(hero, Find(kPetDungeons, id), rounds)) return hero.Send(Msg::kPetDungeon, body.Byte(Result::kFailed).Text("You can't pay for it."));
	used += rounds;
	// The second byte announces how many texts follow, one for each round.
	body.Byte(Result::kDone).Byte(rounds);
	for (int round = 0; round < rounds; ++round) {
		// Draws and hands over the prize in the same step, so this loop must run once a round.
		const auto& drawn = DrawItem(hero);
		body.Text(MsgDealMgr::FormatSweepText("-5|" + std::to_string(drawn.id) + '|' + std::to_string(drawn.count)));
	}
	hero.Send(Msg::kPetDungeon, body);
}

static const Answers kDelving{
	{Msg::kDungeon, DungeonOp::kList, List},
	{Msg::kDungeon, DungeonOp::kPlayCounts, TellPlays},
	{Msg::kDungeon, DungeonOp::kEnter, Enter},
	{Msg::kDungeon, DungeonOp::kExit, Leave},
	{Msg::kDungeon, DungeonOp::kRevive, Revive},
	{Msg::kDungeon, DungeonOp::kSweepInfo, OfferSweep},
	{Msg::kDungeon, DungeonOp::kSweep, BeginSweep},
	{Msg::kDungeon, DungeonOp::kSweepRound, AskedForRound},
	{Msg::kDungeon, DungeonOp::kStopSweep, StopSweep},
	{Msg::kDungeon, DungeonOp::kCooldownPrice, NameHurryPrice},
	{Msg::kDungeon, DungeonOp::kClearCooldown, Hurry},
	{Msg::kPetDungeon, PetDungeonOp::kList, ListPetDungeons},
	{Msg::kPetDungeon, PetDungeonOp::kEnter, EnterPetDungeon},
	{Msg::kPetDungeon, PetDungeonOp::kSweepInfo, [](Hero& hero, qov_Stream& request) { hero.Send(Msg::kPetDungeon, Body().Byte(PetDungeonOp::kSweepInfo).Byte(request.ReadByte())); }},
	{Msg::kPetDungeon, PetDungeonOp::kSweep, SweepPetDungeon},
};

}
