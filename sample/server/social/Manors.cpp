// The guilds' manors: plots, guards, the tree, the fire and one task. Only who acts hears of a change.
#include "data/records/Plant.h"
#include "net/Common.h"
#include "net/social/Guild.h"
#include "net/social/Manor.h"
#include "sample/server/Records.h"
#include "sample/server/World.h"
#include "sample/server/social/Guilds.h"
#include <algorithm>
#include <numeric>
#include <utility>

namespace sample {

// Runs the guild manors: one Manor per guild in the server's state, and one Farmer per hero that
// remembers which manor he went to. Enter sets that memory, and most later handlers find their
// manor through it, so entering comes first; Summarize is an exception and reads the hero's own
// guild. Requests arrive through the table at the end. Those on a single plot pass through OnPlot,
// which lets Work change the manor and then sends the plot as it now stands.
static constexpr int kScene = 47, kEntryX = 1230, kEntryY = 620;
static constexpr int kAreaCells[] = {18, 6, 8, 12, 16}; // area n opens at guild level n + 1
// Serves as the number of guard posts too: TellManor sends one guard record for each area.
static constexpr int kAreas = int(std::size(kAreaCells));
static constexpr int kCoinVine = 1201, kOreBush = 1202, kOre = 501;
// The time is in seconds. A thief can take at most kFruits - 1 = 2, so the planter's harvest is
// worth at least one fruit, or 200 coins from a vine.
static constexpr int kGrowTime = 120, kFruits = 3, kCoinsPerFruit = 200;
static constexpr int kPrayerPrice = 10;
static constexpr int kWaterTask = 1, kWaterings = 2;

namespace {
struct Plant {
	int seed;
	// A hero's id. Digging and harvesting are allowed to him alone, while tending is open to
	// others.
	uint32_t planter;
	std::string planterName;
	// On the clock of Server::Seconds(). Zero lies in the past, so such a plant is ripe from the
	// start.
	double ripeAt;
	// Bits that Tend clears one at a time. StateOf no longer shows them once the plant is ripe.
	int needs; // PlantCell::State
	int stolen = 0;
};
using Plot = std::pair<int, int>; // area and cell
// What a guild's visitors share. A plot without an entry in plants is empty, and a post without an
// entry in guards is vacant.
struct Manor {
	std::map<Plot, Plant> plants;
	// Ids, not pointers: GuardAt looks the hero up at each use.
	std::map<int, uint32_t> guards; // by post
	// Newest first, since Pray inserts at the front.
	std::vector<std::string> notes;
	int treeLevel = 1, treeExp = 0;
	int harvests = 0;
	bool isBurning = false;
};
struct Manors {
	std::map<int, Manor> byGuild;
};
// Belongs to the hero and not to a manor, so prayers and task progress go with him from one manor
// to the next.
struct Farmer {
	int visits = 0; // the guild whose manor he went to
	int freePrayers = 1, paidPrayers = 3;
	// Stays within 0 and kWaterings, and killing pests counts as well.
	int waterings = 0;
	bool hasAward = false;
};
}

// Creates the manor on first use. One that is new and whose guild has two members or more is
// filled with sample plants, a guard and notes; any other stays as it is. The choice is made once,
// so a guild that grows later keeps its plain manor. The reference stays valid when other guilds
// are added, because a std::map doesn't move its elements.
static Manor& ManorOf(Server& server, int guildId) {
	const auto [place, isNew] = server.State<Manors>().byGuild.try_emplace(guildId);
	Manor& manor = place->second;
	const Guild* guild = FindGuild(server, guildId);
	if (!isNew || !guild || guild->members.size() < 2) return manor;
	const GuildMember& farmer = guild->members.front();
	// Ripe at 0 and without needs, so it can be harvested at once; the bush below has 3000 seconds
	// to go and both needs.
	manor.plants[{0, 1}] = {kCoinVine, farmer.id, farmer.name, 0, 0};
	manor.plants[{0, 5}] = {kOreBush, farmer.id, farmer.name, server.Seconds() + 3000, PlantCell::kNeedsWater | PlantCell::kHasPests};
	manor.guards[0] = Crowd(server)[3]->id;
	manor.notes = {"Old Drum has prayed.", "The tree has grown to [c3]level 4[/c]."};
	manor.treeLevel = 4;
	manor.treeExp = 340;
	manor.harvests = 128;
	return manor;
}

int PlantsOf(Server& server, int guildId) { return int(ManorOf(server, guildId).plants.size()); }

static int VisitedGuild(Hero& hero) { return hero.State<Farmer>().visits; }
static Manor& Visited(Hero& hero) { return ManorOf(*hero.server, VisitedGuild(hero)); }
static bool IsHost(Hero& hero) { return hero.guild.id == VisitedGuild(hero); }
// Starts a reply with the op and the visited guild's id. A handler whose reply has another head
// builds its Body itself.
static Body Begin(Hero& hero, int op) { return Body().Byte(op).UInt(VisitedGuild(hero)); }
static void Say(Hero& hero, int op, const std::string& text) { hero.Send(Msg::kManor, Begin(hero, op).Byte(Result::kDone).Text(text)); }

static int SecondsLeft(const Hero& hero, const Plant& plant) { return hero.server->SecondsUntil(plant.ripeAt); }
// Digging is always offered. Ripeness replaces the needs: a thirsty young plant gives kCanDig |
// kNeedsWater, and the same plant when ripe gives kCanDig | kRipe.
static int StateOf(const Hero& hero, const Plant& plant) { return PlantCell::kCanDig | (SecondsLeft(hero, plant) <= 0 ? int(PlantCell::kRipe) : plant.needs); }
static std::string NameOf(const Plant& plant) { return plant.seed == kCoinVine ? "Coin vine" : "Ore bush"; }

static Body PlantRecord(const Hero& hero, const Plant& plant) {
	constexpr int kCoinsReward = 1, kItemReward = 3;
	const int left = SecondsLeft(hero, plant);
	// Picture 1 is for the first half of growth, 2 for the second, 3 for ripe. With kGrowTime 120,
	// 60 seconds left still give 1, 59 give 2 and 0 gives 3.
	const int picture = left <= 0 ? 3 : 1 + (left < kGrowTime / 2);
	// After the fruits already stolen goes the most that can be, the same limit that Work checks.
	Body body = Body().Word(plant.seed).UInt(plant.planter).Text(plant.planterName).Byte(1).Word(StateOf(hero, plant)).Byte(plant.stolen).Byte(kFruits - 1);
	return body.UInt(left).UInt(0).Text(NameOf(plant)).Word(picture).Byte(plant.seed == kCoinVine ? kCoinsReward : kItemReward).Word(kOre).UInt(0).Byte(1);
}

// Sends the plot as it is at this moment, in one of two forms: a full plant record under
// kCellSown, or a zero word under kCellChanged when nothing grows there.
static void TellPlot(Hero& hero, Plot plot) {
	const auto plant = Visited(hero).plants.find(plot);
	const bool isEmpty = plant == Visited(hero).plants.end();
	Body body = Begin(hero, isEmpty ? ManorOp::kCellChanged : ManorOp::kCellSown).Byte(plot.first).Byte(plot.second);
	hero.Send(Msg::kManor, body.Add(isEmpty ? Body().Word(0) : PlantRecord(hero, plant->second)));
}

static Hero* GuardAt(Hero& hero, int post) {
	const std::map<int, uint32_t>& guards = Visited(hero).guards;
	// The count comes first because at() throws for a vacant post.
	return guards.count(post) ? FindHero(*hero.server, guards.at(post)) : nullptr;
}

// A missing guard is a lone zero id with none of the other fields after it.
static Body BriefRecord(const Hero* guard) {
	if (!guard) return Body().UInt(0);
	return Body().UInt(guard->id).Byte(0).Byte(guard->sex).Text(guard->name).Byte(guard->level).Byte(guard->profession);
}

// ---- Coming

static void Enter(Hero& hero, qov_Stream& request) {
	const Guild* guild = FindGuild(*hero.server, int(request.ReadUInt()));
	if (!guild) return hero.Send(Msg::kGuild, Body().Byte(GuildOp::kEnterManor).Byte(Result::kFailed).Text("There is no such guild."));
	// Set before the move, so that whatever is asked on arrival already finds this manor.
	hero.State<Farmer>().visits = guild->id;
	MoveTo(hero, kScene, kEntryX, kEntryY);
}

// Adds up the areas that the guild's level has opened: level 3 gives 18 + 6 + 8 = 32. Levels above
// kAreas stop at all 60 cells, and an unknown guild has none.
static int OpenCells(Server& server, int guildId) {
	const Guild* guild = FindGuild(server, guildId);
	return guild ? std::accumulate(kAreaCells, kAreaCells + std::min(guild->level, kAreas), 0) : 0;
}

static void Summarize(Hero& hero, qov_Stream&) {
	// The hero's own guild, not the visited one, so this works without entering a manor.
	const Manor& manor = ManorOf(*hero.server, hero.guild.id);
	Body body = Body().Byte(GuildOp::kManorInfo).Byte(manor.treeLevel).UInt(manor.harvests).Byte(int(manor.guards.size())).Byte(OpenCells(*hero.server, hero.guild.id)).Byte(int(manor.plants.size()));
	// The same number again, this time as the length of the list that follows.
	body.Byte(int(manor.plants.size()));
	for (const auto& [plot, plant] : manor.plants) body.Text(NameOf(plant)).Word(StateOf(hero, plant)).UInt(SecondsLeft(hero, plant));
	body.Byte(int(manor.notes.size()));
	for (const std::string& note : manor.notes) body.Text(note);
	hero.Send(Msg::kGuild, body);
}

static void TellManor(Hero& hero, qov_Stream&) {
	const Guild* guild = FindGuild(*hero.server, VisitedGuild(hero));
	// Without a known visited guild there is no answer at all.
	if (!guild) return;
	Body body = Body().Byte(ManorOp::kInfo).UInt(hero.guild.id).UInt(guild->id).Text(guild->name).Byte(guild->level).Byte(kAreas);
	// A closed area reports 0 open cells next to its full size. At level 2 the areas 0 and 1
	// report 18 and 6, the others 0. The area + 1 is the level that opens it.
	for (int area = 0; area < kAreas; ++area) body.Byte(area).Byte(kAreaCells[area]).Byte(area < guild->level ? kAreaCells[area] : 0).Zeros(2).Byte(area + 1).Zeros(2);
	// The fire goes out as 1 for cold and 2 for burning, as in ChangeFire.
	body.Byte(Visited(hero).treeLevel).Byte(1 + Visited(hero).isBurning).Byte(kAreas);
	for (int post = 0; post < kAreas; ++post) body.Add(BriefRecord(GuardAt(hero, post)));
	hero.Send(Msg::kManor, body);
	const Farmer& farmer = hero.State<Farmer>();
	// Once the award is taken the task is no longer listed.
	if (!farmer.hasAward) hero.Send(Msg::kManor, Body().Byte(ManorOp::kTasks).Byte(1).Byte(kWaterTask).Text("Tend plants").Byte(kWaterings).Byte(farmer.waterings).Byte(0));
}

// ---- Plots

static Plot ReadPlot(qov_Stream& request) {
	// Reading advances the request, so the area must be taken before the cell.
	const int area = request.ReadByte();
	return {area, request.ReadByte()};
}

static void TellArea(Hero& hero, qov_Stream& request) {
	// Read only to get past it: the manor is taken from the hero's Farmer.
	request.ReadUInt();
	const int area = request.ReadByte();
	// Gathered apart, because the count has to stand before the cells and is known only after the
	// loop.
	Body cells;
	int count = 0;
	for (const auto& [plot, plant] : Visited(hero).plants) {
		if (plot.first != area) continue;
		cells.Byte(plot.second).Add(PlantRecord(hero, plant));
		++count;
	}
	hero.Send(Msg::kManor, Begin(hero, ManorOp::kCell).Byte(area).Byte(count).Add(cells));
}

static void Sow(Hero& hero, qov_Stream& request) {
	request.ReadUInt();
	const int seed = request.ReadWord();
	const Plot plot = ReadPlot(request);
	// TakeItem stands last because it uses up the seed: a stranger or a taken plot is turned away
	// before anything is lost.
	if (!IsHost(hero) || Visited(hero).plants.count(plot) || !TakeItem(hero, seed)) return hero.Send(Msg::kManor, Begin(hero, ManorOp::kSow).Zeros(2).Text("That can't be sown here."));
	Visited(hero).plants[plot] = {seed, hero.id, hero.name, hero.server->Seconds() + kGrowTime, PlantCell::kNeedsWater};
	TellPlot(hero, plot);
	// Sends the plot again when its look changes. At 61 seconds 59 are left, just under half, so
	// picture 2 is due; an even 60 would still give picture 1. At 120 it is ripe. The plot is
	// captured by value, since the local is gone by then.
	for (float after : {kGrowTime / 2 + 1.f, float(kGrowTime)}) hero.server->After(after, [&hero, plot] { TellPlot(hero, plot); });
}

static void GiveFruit(Hero& hero, const Plant& plant, int count) {
	if (plant.seed == kCoinVine) return Give(hero, kCoins, kCoinsPerFruit * count);
	GiveItem(hero, kOre, count);
}

// Clears one need and counts it towards the task. The bit is gone afterwards, so the same need
// can't be counted twice. The cap keeps the count at kWaterings, which TakeTaskAward compares for
// equality.
static std::string Tend(Hero& hero, Plant& plant, int need) {
	if (!(plant.needs & need)) return "The plant doesn't need that.";
	plant.needs &= ~need;
	Farmer& farmer = hero.State<Farmer>();
	farmer.waterings = std::min(farmer.waterings + 1, kWaterings);
	hero.Send(Msg::kManor, Body().Byte(ManorOp::kTaskProgress).Byte(kWaterTask).Byte(farmer.waterings).Byte(0));
	return "The plant looks better.";
}

static std::string Work(Hero& hero, int op, Plot plot) {
	std::map<Plot, Plant>& plants = Visited(hero).plants;
	// Has to come before the lookup by [], which would plant an empty entry on a free plot.
	if (!plants.count(plot)) return "Nothing grows here.";
	Plant& plant = plants[plot];
	// Tending goes ahead of the ripeness check, since it is growing plants that need it.
	if (op == ManorOp::kWater || op == ManorOp::kKillBugs) return Tend(hero, plant, op == ManorOp::kWater ? PlantCell::kNeedsWater : PlantCell::kHasPests);
	// Digging alone is allowed on an unripe plant.
	if (op != ManorOp::kDig && SecondsLeft(hero, plant) > 0) return "It isn't ripe.";
	if (op == ManorOp::kSteal) {
		if (IsHost(hero)) return "You wouldn't steal from your own guild.";
		// With 3 fruits the third theft is refused, so one is left.
		if (plant.stolen == kFruits - 1) return "Leave something for its planter.";
		++plant.stolen;
		GiveFruit(hero, plant, 1);
		return "Nobody has seen you.";
	}
	// From here on it is harvest or dig, and both clear the plot; digging gives nothing.
	if (plant.planter != hero.id) return "That isn't your plant.";
	if (op == ManorOp::kHarvest) {
		// Fruits stolen earlier are missing: after one theft a vine pays 2 * 200 = 400 coins. This
		// must happen before the erase, which ends the life of plant.
		GiveFruit(hero, plant, kFruits - plant.stolen);
		++Visited(hero).harvests;
	}
	plants.erase(plot);
	return "The plot is free again.";
}

// The op is a template argument so that each one becomes a plain handler for the table. The plot
// is sent even after a refusal, which brings an outdated view up to date.
template <int Op> static void OnPlot(Hero& hero, qov_Stream& request) {
	request.ReadUInt();
	const Plot plot = ReadPlot(request);
	Say(hero, Op, Work(hero, Op, plot));
	TellPlot(hero, plot);
}

static void TakeTaskAward(Hero& hero, qov_Stream&) {
	Farmer& farmer = hero.State<Farmer>();
	// Pays once. The |= below keeps an award that was taken before, so a second try finds the flag
	// still set.
	const bool isEarned = farmer.waterings == kWaterings && !farmer.hasAward;
	if (isEarned) Give(hero, kContribution, 50);
	farmer.hasAward |= isEarned;
	hero.Send(Msg::kManor, Body().Byte(ManorOp::kTakeTaskAward).Byte(kWaterTask).Byte(farmer.hasAward).Text(isEarned ? "The guild thanks you." : "Not yet."));
}

// ---- Guards, fire and tree

static void TellGuard(Hero& hero, qov_Stream& request) {
	request.ReadUInt();
	const int post = request.ReadByte(), form = request.ReadByte();
	const Hero* guard = GuardAt(hero, post);
	// The full record needs both form 2 and a guard; a vacant post gets the zero id in either
	// form.
	hero.Send(Msg::kManor, Begin(hero, ManorOp::kGuard).Byte(post).Byte(form).Add(guard && form == 2 ? HeroDetailRecord(*guard) : BriefRecord(guard)));
}

template <int Op> static void ChangeGuard(Hero& hero, qov_Stream& request) {
	request.ReadUInt();
	const int post = request.ReadByte();
	if (!IsHost(hero)) return Say(hero, Op, "This isn't your manor.");
	// Both ops empty the post first. Setting then puts the acting hero there, in place of whoever
	// held it.
	Visited(hero).guards.erase(post);
	if (Op == ManorOp::kSetGuard) Visited(hero).guards[post] = hero.id;
	hero.Send(Msg::kManor, Begin(hero, ManorOp::kGuardChanged).Byte(post).Add(BriefRecord(GuardAt(hero, post))));
}

template <int Op> static void ChangeFire(Hero& hero, qov_Stream&) {
	constexpr bool kBurns = Op == ManorOp::kLightFire;
	// The exchange stores the wanted state and hands back the old one. If they are equal nothing
	// has changed, and only a refusal goes out.
	if (std::exchange(Visited(hero).isBurning, kBurns) == kBurns) return Say(hero, Op, kBurns ? "It burns already." : "It doesn't burn.");
	hero.Send(Msg::kManor, Begin(hero, ManorOp::kFireChanged).Byte(1 + kBurns));
}

static void TellTree(Hero& hero, qov_Stream&) {
	const Manor& manor = Visited(hero);
	const Farmer& farmer = hero.State<Farmer>();
	Body body = Begin(hero, ManorOp::kTree).UInt(manor.treeExp).UInt(1000).UInt(manor.treeLevel).Zeros(2).UInt(250);
	body.Byte(farmer.paidPrayers).Byte(farmer.freePrayers).Word(kPrayerPrice).Text("The old willow").Text("Blessings a day").Byte(int(manor.notes.size()));
	for (const std::string& note : manor.notes) body.Text(note);
	hero.Send(Msg::kManor, body);
}

static void Pray(Hero& hero, qov_Stream& request) {
	request.ReadUInt();
	const int kind = request.ReadByte();
	// A reference, so that the --left below lowers the counter of the chosen kind.
	int& left = kind == Prayer::kFree ? hero.State<Farmer>().freePrayers : hero.State<Farmer>().paidPrayers;
	Body body = Begin(hero, ManorOp::kPray).Byte(kind);
	// Pay is asked last and only for a paid prayer, so no ingots go when no prayers are left.
	if (left == 0 || (kind != Prayer::kFree && !Pay(hero, kIngots, kPrayerPrice))) return hero.Send(Msg::kManor, body.Byte(Result::kFailed).Text("The tree doesn't listen."));
	Manor& manor = Visited(hero);
	manor.treeExp += 20;
	manor.notes.insert(manor.notes.begin(), hero.name + " has prayed.");
	// Sends what remains after this prayer: the first paid one answers 2.
	body.Byte(Result::kDone).Byte(--left);
	if (kind == Prayer::kPaid) body.Word(kPrayerPrice);
	hero.Send(Msg::kManor, body.Text("The leaves rustle.").Text(manor.notes.front()).UInt(manor.treeLevel));
}

static void RobTree(Hero& hero, qov_Stream&) {
	// Whoever lit the fire, it has to burn in the visited manor; the coins equal one vine fruit.
	if (!Visited(hero).isBurning) return Say(hero, ManorOp::kRobTree, "Light the magic fire first.");
	Give(hero, kCoins, kCoinsPerFruit);
	Say(hero, ManorOp::kRobTree, "Coins fall from the tree.");
}

void GiveSeeds(Hero& hero) {
	for (int seed : {kCoinVine, kOreBush}) GiveItem(hero, seed, 10);
}
// Ties GiveSeeds to the moment when a hero becomes a veteran.
static const On<BecameVeteran> kHasSeeds{GiveSeeds};

// Ties each message and op to its handler. Entering and the summary come as guild messages, the
// rest as manor messages.
static const Answers kManors{
	{Msg::kGuild, GuildOp::kEnterManor, Enter},
	{Msg::kGuild, GuildOp::kManorInfo, Summarize},
	{Msg::kManor, ManorOp::kInfo, TellManor},
	{Msg::kManor, ManorOp::kCell, TellArea},
	{Msg::kManor, ManorOp::kSow, Sow},
	{Msg::kManor, ManorOp::kWater, OnPlot<ManorOp::kWater>},
	{Msg::kManor, ManorOp::kKillBugs, OnPlot<ManorOp::kKillBugs>},
	{Msg::kManor, ManorOp::kDig, OnPlot<ManorOp::kDig>},
	{Msg::kManor, ManorOp::kHarvest, OnPlot<ManorOp::kHarvest>},
	{Msg::kManor, ManorOp::kSteal, OnPlot<ManorOp::kSteal>},
	{Msg::kManor, ManorOp::kGuard, TellGuard},
	{Msg::kManor, ManorOp::kSetGuard, ChangeGuard<ManorOp::kSetGuard>},
	{Msg::kManor, ManorOp::kRemoveGuard, ChangeGuard<ManorOp::kRemoveGuard>},
	{Msg::kManor, ManorOp::kLightFire, ChangeFire<ManorOp::kLightFire>},
	{Msg::kManor, ManorOp::kPutOutFire, ChangeFire<ManorOp::kPutOutFire>},
	{Msg::kManor, ManorOp::kTree, TellTree},
	{Msg::kManor, ManorOp::kPray, Pray},
	{Msg::kManor, ManorOp::kCanRobTree, [](Hero& hero, qov_Stream&) { hero.Send(Msg::kManor, Begin(hero, ManorOp::kCanRobTree).Byte(Visited(hero).isBurning)); }},
	{Msg::kManor, ManorOp::kRobTree, RobTree},
	{Msg::kManor, ManorOp::kTakeTaskAward, TakeTaskAward},
};

}
