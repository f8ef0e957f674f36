// The arena, whose rivals are the crowd; the ring; and an example of the guild war between servers.
#include "net/activity/Arena.h"
#include "boot/device/gameShareShowLayer.h"
#include "gameUI/activity/arena/ArenaRules.h"
#include "net/Common.h"
#include "net/activity/LeiTai.h"
#include "net/social/GuildBattle.h"
#include "sample/server/Battles.h"
#include "sample/server/Npcs.h"
#include "sample/server/World.h"
#include "sample/server/shop/Vip.h"
#include <algorithm>

namespace sample {
namespace {

constexpr int kCoolSeconds = 300, kPrice = 10;
constexpr int kVipWithoutWaiting = 4; // as the game says when it offers to end a wait
constexpr int kRing = 51, kRingSeconds = 2700, kBoutPoints = 20;

// One hero's own view of the arena: its victories move it among the crowd in its own ranking and
// leave the other players' rankings alone.
struct Ladder {
	int challenges = 5;
	double readyAt = 0;
	// Counts from 0, so 4 means rank 5, and 0 the champion.
	size_t place = 4; // among the crowd
	std::vector<std::pair<double, std::string>> fights; // when and how; the last one first
	bool hasShared = false;
};

void Send(Hero& hero, int op, const Body& body) { hero.Send(Msg::kArena, Body().Byte(op).Add(body)); }

// The crowd in its fixed order with the hero put in at its place, built anew at each call. The
// limit keeps the insertion within the list when the place exceeds the crowd's size.
std::vector<Hero*> Ranking(Hero& hero) {
	std::vector<Hero*> all = Crowd(*hero.server);
	all.insert(all.begin() + std::ptrdiff_t(std::min(hero.State<Ladder>().place, all.size())), &hero);
	return all;
}

// Seconds still to wait. From VIP level 4 on it is 0; below that it turns negative once the time
// has passed, so whoever calculates with it must limit it, as Reset does.
int CoolDown(Hero& hero) { return hero.vipLevel < kVipWithoutWaiting ? hero.server->SecondsUntil(hero.State<Ladder>().readyAt) : 0; }

void ListRivals(Hero& hero, qov_Stream&) {
	const Ladder& ladder = hero.State<Ladder>();
	Body body = Body().Byte(1).Byte(Result::kDone).Byte(int(Ranking(hero).size()));
	int rank = 0;
	// The rank sent is the position in the list, counted from 1: a new hero at place 4 is written
	// as 5.
	for (const Hero* one : Ranking(hero)) body.Text(one->name).UInt(one->id).Byte(0).Word(one->level).Byte(one->profession).UInt(++rank).UInt(StatsOf(*one).power).Byte(one->sex);
	Send(hero, ArenaOp::kOpen, body.UInt(CoolDown(hero)).UInt(0).Byte(ladder.challenges).Zeros(6));
}

void ListHeroes(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(Result::kDone).Byte(int(Ranking(hero).size()));
	for (const Hero* one : Ranking(hero)) body.Text(one->name).UInt(one->id).Byte(0).Word(one->level).Byte(0).Byte(one->profession).UInt(StatsOf(*one).power).Zeros(2).Byte(one->vipLevel);
	Send(hero, ArenaOp::kHeroes, body);
}

void ListRecords(Hero& hero, qov_Stream&) {
	const auto& fights = hero.State<Ladder>().fights;
	Body body = Body().Byte(Result::kDone).Byte(int(fights.size()));
	// Fights are stored by server time but sent as their age in seconds, so the list is right only
	// for the moment it is sent.
	for (const auto& [time, text] : fights) body.Text(text).UInt(0).UInt(int64_t(hero.server->Seconds() - time));
	Send(hero, ArenaOp::kRecords, body.Byte(1).Text(Ranking(hero).front()->name + " is the champion.").Zeros(8));
}

void Note(Hero& hero, const std::string& text) {
	constexpr size_t kMostFights = 20;
	auto& fights = hero.State<Ladder>().fights;
	// The newest goes to the front, so dropping the last entry loses the oldest: the 21st fight
	// pushes out the first.
	fights.emplace(fights.begin(), hero.server->Seconds(), text);
	if (fights.size() > kMostFights) fights.pop_back();
}

// Spends a challenge and starts the battle; the result is settled later in onEnd, after this
// function has returned. So the callback keeps the rival's pointer, which lasts as long as the
// server, and its place by value.
void Challenge(Hero& hero, qov_Stream& request) {
	Ladder& ladder = hero.State<Ladder>();
	Hero* rival = FindHero(*hero.server, request.ReadUInt());
	if (!rival || ladder.challenges < 1 || IsFighting(hero)) return Send(hero, ArenaOp::kChallenge, Body().Zeros(2).Text("You can't fight now."));
	const std::vector<Hero*> all = Ranking(hero);
	Battle battle{{FighterOf(*rival)}, "The arena"};
	battle.onEnd = [rival, place = size_t(std::find(all.begin(), all.end(), rival) - all.begin())](Hero& fighter, const Outcome& outcome) {
		size_t& own = fighter.State<Ladder>().place;
		// Winning takes over the rival's place, who slips down one: from place 4, beating place 2
		// gives 2. A rival further down changes nothing, since the smaller number is kept, and a
		// defeat costs no rank.
		if (outcome.IsWon()) own = std::min(own, place);
		Note(fighter, outcome.IsWon() ? "You have beaten " + rival->name + '.' : rival->name + " has beaten you.");
		// The success reply goes out after the fight, won or lost; only a refusal is answered at
		// once.
		Send(fighter, ArenaOp::kChallenge, Body().Byte(Result::kDone));
	};
	// Paid before the battle begins, so a lost one costs a challenge and starts the wait just the
	// same.
	--ladder.challenges;
	ladder.readyAt = hero.server->Seconds() + kCoolSeconds;
	StartBattle(hero, battle);
}

void Reset(Hero& hero, qov_Stream&) {
	// A wait that is over may be negative, and the price must not be worked out from that. Nothing
	// is reset unless the payment succeeds.
	if (!Pay(hero, kIngots, CoolDownPrice(std::max(0, CoolDown(hero))))) return Send(hero, ArenaOp::kClearCooldown, Body().Byte(Result::kFailed).Text("Too few ingots."));
	hero.State<Ladder>().readyAt = 0;
	Send(hero, ArenaOp::kClearCooldown, Body().Byte(Result::kDone));
}

void Buy(Hero& hero, qov_Stream&) {
	// The challenge is added only in the branch where Pay succeeded, and the reply carries the new
	// number.
	Send(hero, ArenaOp::kBuyChallenges, Pay(hero, kIngots, kPrice) ? Body().Byte(Result::kDone).Byte(++hero.State<Ladder>().challenges) : Body().Zeros(2).Text("Too few ingots."));
}

void ThankForSharing(Hero& hero, qov_Stream&) {
	Ladder& ladder = hero.State<Ladder>();
	// exchange returns the old value while setting the flag, so only the first call yields true,
	// which then adds exactly 1 below.
	const bool isFirst = !std::exchange(ladder.hasShared, true);
	ladder.challenges += isFirst;
	hero.Send(Msg::kShareGift, Body().UInt(gameShareShowLayer::kArenaChallenge).Byte(isFirst).Text(isFirst ? "Thank you for sharing: one more challenge." : "Sharing brings one challenge a day.").Byte(ladder.challenges));
}

// ---- The ring

struct Bouts {
	// Starts level with the crowd's fifth fighter in RankRing, who has 100 as well.
	int points = 100;
	size_t fought = 0;
};

// The time is what remains of the current 45 minutes: 6000 seconds after the server began, 600 of
// them are gone and 2100 are left.
void TellRing(Hero& hero) { hero.Send(Msg::kLeiTai, Body().Byte(LeiTaiOp::kState).UInt(hero.State<Bouts>().points).UInt(hero.server->LeftOf(kRingSeconds))); }

void RankRing(Hero& hero, qov_Stream&) {
	// Sorted by points, highest first. Equal keys keep the order of insertion, so the hero, put in
	// first, stands before a crowd member with as many points.
	std::multimap<int, const Hero*, std::greater<>> fighters{{hero.State<Bouts>().points, &hero}};
	int points = 200;
	// Lowered before use, so the crowd gets 180, 160, 140 and so on, in its own order.
	for (const Hero* one : Crowd(*hero.server)) fighters.emplace(points -= kBoutPoints, one);
	Body body = Body().Byte(LeiTaiOp::kRanking).UInt(0).Byte(int(fighters.size()));
	for (const auto& [reached, fighter] : fighters) body.UInt(fighter->id).Text(fighter->name).Word(reached);
	hero.Send(Msg::kLeiTai, body);
}

void FightBout(Hero& hero) {
	const std::vector<Hero*> crowd = Crowd(*hero.server);
	// Opponents come in turn and start over after the last: with six in the crowd, the seventh
	// bout meets the first again. The counter rises as the bout begins, whatever its result. The
	// crowd must not be empty, or the remainder would divide by zero.
	Battle battle{{FighterOf(*crowd[hero.State<Bouts>().fought++ % crowd.size()])}, "The ring"};
	battle.onEnd = [](Hero& fighter, const Outcome& outcome) {
		// A defeat costs no points, but the state is sent either way.
		if (outcome.IsWon()) fighter.State<Bouts>().points += kBoutPoints;
		TellRing(fighter);
	};
	StartBattle(hero, battle);
}

const Npcs kRingmaster{
	{5101, kRing, 1100, 600, 5, "Ringmaster Hu", "Who steps into the ring?\nEach victory brings 20 points for the ranking.", {{"I do!", FightBout}, {"Not now."}}},
};

// An Answerer holds a plain function pointer, which can't carry a value along. The operation is
// therefore a template argument: each one gets a function of its own that repeats it in the reply.
template <int Op> void ListGuildWar(Hero& hero, qov_Stream&) {
	constexpr bool kIsFinal = Op == GuildBattleOp::kCrossList2;
	Body body = Body().Byte(Op).Byte(1).Text("Guild of level 2").Byte(0).Text(kIsFinal ? "First of its group" : "1000 points");
	body.Byte(1).Text(kIsFinal ? "" : "You are level 30").Byte(1).Text(kIsFinal ? "" : "A member for a day").Byte(0).Text("").Text("");
	hero.Send(Msg::kGuildBattle, body.Word(2).UInt(901).Text("Far Peaks").Byte(5).Text("Lan").UInt(2400).Byte(1).UInt(902).Text("East Wind").Byte(4).Text("Shu").UInt(1800).Byte(2));
}

template <int Op> void RefuseGuildWar(Hero& hero, qov_Stream&) { hero.Send(Msg::kGuildBattle, Body().Byte(Op).Byte(Result::kFailed).Text("The sample has one server only.")); }

// EnterWorld raises this event again at each entry while the events are on, so a game that has
// just logged in gets it too.
const On<EventsStarted> kRingOpens{[](Hero& hero) { hero.Send(Msg::kLeiTai, Body().Byte(LeiTaiOp::kButton).Byte(1)); }};

// Gives the list of records an entry before the hero has fought at all.
const On<BecameVeteran> kHasFought{[](Hero& hero) { Note(hero, Crowd(*hero.server).front()->name + " has beaten you."); }};

// The operation byte is already read when a row's function runs, so Challenge starts directly with
// the rival's id.
const Answers kArenaAnswers{
	{Msg::kArena, ArenaOp::kCount, [](Hero& hero, qov_Stream&) { Send(hero, ArenaOp::kCount, Body().Byte(hero.State<Ladder>().challenges)); }},
	{Msg::kArena, ArenaOp::kOpen, ListRivals},
	{Msg::kArena, ArenaOp::kHeroes, ListHeroes},
	{Msg::kArena, ArenaOp::kRecords, ListRecords},
	{Msg::kArena, ArenaOp::kChallenge, Challenge},
	{Msg::kArena, ArenaOp::kRules, [](Hero& hero, qov_Stream&) { Send(hero, ArenaOp::kRules, Body().Text("Beat a better rival to take\nhis rank.|You have five challenges a day.|")); }},
	{Msg::kArena, ArenaOp::kClearCooldown, Reset},
	{Msg::kArena, ArenaOp::kBuyChallenges, Buy},
	{Msg::kShareGift, gameShareShowLayer::kArenaChallenge, ThankForSharing},
	{Msg::kLeiTai, LeiTaiOp::kState, [](Hero& hero, qov_Stream&) { TellRing(hero); }},
	{Msg::kLeiTai, LeiTaiOp::kGoThere, [](Hero& hero, qov_Stream&) { MoveTo(hero, kRing, 960, 640); }},
	{Msg::kLeiTai, LeiTaiOp::kRanking, RankRing},
	{Msg::kGuildBattle, GuildBattleOp::kCrossList, ListGuildWar<GuildBattleOp::kCrossList>},
	{Msg::kGuildBattle, GuildBattleOp::kCrossList2, ListGuildWar<GuildBattleOp::kCrossList2>},
	{Msg::kGuildBattle, GuildBattleOp::kCrossEnter, RefuseGuildWar<GuildBattleOp::kCrossEnter>},
	{Msg::kGuildBattle, GuildBattleOp::kCrossEnter2, RefuseGuildWar<GuildBattleOp::kCrossEnter2>},
};

}
}
