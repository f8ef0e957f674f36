// The daily bosses and their star awards, the contest's awards, and an example of the bosses between servers.
#include "net/Common.h"
#include "net/activity/DailyBoss.h"
#include "net/activity/ServerBoss.h"
#include "net/activity/Tournament.h"
#include "sample/server/Battles.h"
#include "sample/server/Records.h"
#include <algorithm>
#include <numeric>
#include <set>

namespace sample {
namespace {

constexpr int kBosses = 6, kAllStars = 3, kAttemptPrice = 20, kPrize = 612;
const char* const kNames[kBosses] = {"Grey wolf", "Marsh slime", "Fire fox", "Old bear", "Fire bird", "Jade dragon"};
constexpr int kFigures[kBosses] = {1, 10, 35, 4, 6, 7};

// ---- The daily bosses. A boss's id is its place, from 1.

struct Hunt {
	// Best result for each boss, 0 while unbeaten. The first two begin with 3, so a new hero has 6
	// stars and can fight the third boss, but not the fourth.
	int stars[kBosses] = {3, 3};
	int attempts = 3;
	// Star awards count from 0, contest awards from 1; the first of each is claimed from the
	// start.
	std::set<int> starAwards{0}, contestAwards{1}; // those claimed

	int Stars() const { return std::accumulate(stars, stars + kBosses, 0); }
	// The place counts from 0 here. The first boss is open to everyone, and testing for it first
	// also keeps the index from becoming -1.
	bool Reaches(int place) const { return place == 0 || stars[place - 1] > 0; }
};

void Send(Hero& hero, int op, const Body& body) { hero.Send(Msg::kDailyBoss, Body().Byte(op).Add(body)); }
Body Conditions(bool areMet) { return Body().Text("").Byte(1).Text("").Byte(areMet); }
// From 500 for the first boss to 3000 for the sixth.
int ExpOf(int place) { return 500 * (place + 1); }

void ListBosses(Hero& hero, qov_Stream&) {
	const Hunt& hunt = hero.State<Hunt>();
	Body body = Body().Byte(1).Byte(hunt.attempts).Byte(hunt.Stars()).Zeros(7).Byte(kBosses);
	for (int i = 0; i < kBosses; ++i) body.Byte(i + 1).Byte(hunt.stars[i]).Byte(i % 4 + 1).Word(kFigures[i]).UInt(ExpOf(i)).Add(Conditions(hunt.Reaches(i))).Text(kNames[i]);
	Send(hero, DailyBossOp::kTask1, body.Byte(0));
}

// Settles a victory: only here is an attempt used up, so a defeat costs none.
void Beat(Hero& hero, int place, int rounds) {
	constexpr int kOnlyShown = 1, kRoundsForStar = 5;
	Hunt& hunt = hero.State<Hunt>();
	// Whole division: up to 4 rounds earn three stars, 5 to 9 earn two, and more still earn one.
	// At least one star matters, since Reaches opens the next boss by it.
	const int stars = std::max(1, kAllStars - rounds / kRoundsForStar);
	// A slower victory later doesn't lower what was reached before.
	hunt.stars[place] = std::max(hunt.stars[place], stars);
	--hunt.attempts;
	Send(hero, DailyBossOp::kFight, Body().Byte(0).UInt(ExpOf(place)).Byte(stars).Byte(kOnlyShown).Byte(rounds).Byte(0));
	// After the result, the boss's row is renewed with the best stars, not those of this fight.
	// The place becomes an id again by adding 1.
	Send(hero, DailyBossOp::kTask2, Body().Byte(hunt.Stars()).Byte(place + 1).Byte(hunt.attempts).Byte(hunt.stars[place]).Add(Conditions(true)));
}

void Fight(Hero& hero, qov_Stream& request) {
	const Hunt& hunt = hero.State<Hunt>();
	const int place = request.ReadByte() - 1;
	// The range is checked before Reaches, which uses the place as an index.
	if (place < 0 || place >= kBosses || !hunt.Reaches(place)) return hero.Tip("Beat the one before it first.");
	if (hunt.attempts < 1) return hero.Tip("No attempts are left today.");
	Battle battle{{Boss(kFigures[place], kNames[place], hero.level)}, "The daily boss"};
	battle.exp = ExpOf(place);
	// Runs when the battle is over, so it keeps the place by value and fetches the hero's state
	// anew in Beat.
	battle.onEnd = [place](Hero& fighter, const Outcome& outcome) {
		if (outcome.IsWon()) Beat(fighter, place, outcome.rounds);
	};
	StartBattle(hero, battle);
}

void BuyAttempt(Hero& hero, qov_Stream&) {
	if (!Pay(hero, kIngots, kAttemptPrice)) return Send(hero, DailyBossOp::kBuyAttempts, Body().Byte(Result::kFailed).Byte(0).Text("Too few ingots."));
	// The attempt is added while the reply is written, so the game gets the new number.
	Send(hero, DailyBossOp::kBuyAttempts, Body().Byte(Result::kDone).Byte(++hero.State<Hunt>().attempts));
}

// ---- Awards

constexpr int kStarAwards = 5, kPetAward = 2;
constexpr int kContestAwards = 4, kReachedInContest = 2, kLevelsApart = 5;

// 3, 6, 9, 12 and 15 stars. The 6 of a new hero are enough for the second award, which is still
// unclaimed.
int StarsFor(int award) { return 3 * (award + 1); }
// The refusal decides the result: null means granted, and an empty text is sent. The key repeats
// what the game asked for.
Body Granted(int key, const char* refusal) { return Body().Byte(key).Byte(refusal ? Result::kFailed : Result::kDone).Text(refusal ? refusal : ""); }

void ListStarAwards(Hero& hero, qov_Stream&) {
	const Hunt& hunt = hero.State<Hunt>();
	Body body = Body().Byte(hunt.Stars()).Byte(kStarAwards);
	for (int i = 0; i < kStarAwards; ++i) {
		body.Byte(StarsFor(i)).Word(50 * (i + 1)).Byte(int(hunt.starAwards.count(i))).Byte(1);
		// The third award is a pet, written as a whole record; the others are a number of the
		// prize that grows with the row. GiveStarAward must hand out the same.
		body.Add(i == kPetAward ? Body().Byte(2).Add(PetRecord(MakePet(1))) : Body().Byte(1).Word(kPrize).Byte(i + 1));
	}
	Send(hero, DailyBossOp::kAwards, body);
}

// These two say why not; nothing when it is given.
const char* GiveStarAward(Hero& hero, int award) {
	Hunt& hunt = hero.State<Hunt>();
	if (award >= kStarAwards || hunt.Stars() < StarsFor(award) || hunt.starAwards.count(award)) return "There is nothing to claim.";
	// Handing over comes before the mark below, so a full bag leaves the award unclaimed and the
	// hero can try again.
	if (award != kPetAward && !GiveItem(hero, kPrize, award + 1)) return "Your bag is full.";
	if (award == kPetAward) GivePet(hero, MakePet(1));
	hunt.starAwards.insert(award);
	return nullptr;
}

const char* GiveContestAward(Hero& hero, int award) {
	std::set<int>& claimed = hero.State<Hunt>().contestAwards;
	// Only the first two awards count as reached, and the first is already claimed, so a new hero
	// can get just the second.
	if (award < 1 || award > kReachedInContest || claimed.count(award)) return "There is nothing to claim.";
	if (!GiveItem(hero, kPrize, award)) return "Your bag is full.";
	claimed.insert(award);
	return nullptr;
}

void ClaimStarAward(Hero& hero, qov_Stream& request) {
	const int award = request.ReadByte();
	Send(hero, DailyBossOp::kTakeAward, Granted(award, GiveStarAward(hero, award)));
}

void ListContestAwards(Hero& hero, qov_Stream&) {
	constexpr int kLocked = 0, kClaimed = 1, kWaits = 2;
	const Hunt& hunt = hero.State<Hunt>();
	Body body = Body().Byte(TournamentAwardOp::kList).Byte(hunt.Stars()).Byte(kContestAwards);
	for (int i = 1; i <= kContestAwards; ++i) {
		// Each row is named by its level, 5, 10, 15 and 20, which is also what the game sends back
		// to claim it.
		body.Byte(kLevelsApart * i).Add(i < kContestAwards ? Body().UInt(kPrize).UInt(i) : Body().UInt(60000).UInt(5000)).UInt(100 * i);
		// Whether it is reached comes first, then whether it is claimed: at the start the rows are
		// claimed, waiting, locked and locked.
		body.Byte(i > kReachedInContest ? kLocked : (hunt.contestAwards.count(i) ? kClaimed : kWaits));
	}
	hero.Send(Msg::kTournamentAwards, body);
}

void ClaimContestAward(Hero& hero, qov_Stream& request) {
	const int level = request.ReadByte();
	// Level 10 becomes award 2, while the reply repeats the level, by which the game knows the
	// row. Anything below 5 becomes 0 and is refused.
	hero.Send(Msg::kTournamentAwards, Body().Byte(TournamentAwardOp::kTake).Add(Granted(level, GiveContestAward(hero, level / kLevelsApart))));
}

// ---- Between servers

void ListServerBosses(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(ServerBossOp::kBosses);
	// Three fixed examples that reuse the first daily bosses. The byte at the end of a row tells
	// whether one more word follows, as it does only for the second.
	for (int i = 0; i < 3; ++i) body.UInt(kFigures[i]).Text("").UInt(2 - i).Text(kNames[i]).UInt(60000).UInt(60006).UInt(kPrize).Add(i == 1 ? Body().Byte(1).Word(1002) : Body().Byte(0));
	hero.Send(Msg::kCrossServerBoss, body);
}

void RefuseServerBoss(Hero& hero, qov_Stream&) { hero.Send(Msg::kCrossServerBoss, Body().Byte(ServerBossOp::kJoin).Byte(Result::kFailed).Text("The sample has one server only.")); }

// The claiming functions read the award or level as their first byte, since the operation has been
// read to choose the row.
const Answers kBossAnswers{
	{Msg::kDailyBoss, DailyBossOp::kList, ListBosses},
	{Msg::kDailyBoss, DailyBossOp::kFight, Fight},
	{Msg::kDailyBoss, DailyBossOp::kBuyAttempts, BuyAttempt},
	{Msg::kDailyBoss, DailyBossOp::kAwards, ListStarAwards},
	{Msg::kDailyBoss, DailyBossOp::kTakeAward, ClaimStarAward},
	{Msg::kTournamentAwards, TournamentAwardOp::kList, ListContestAwards},
	{Msg::kTournamentAwards, TournamentAwardOp::kTake, ClaimContestAward},
	{Msg::kCrossServerBoss, ServerBossOp::kBosses, ListServerBosses},
	{Msg::kCrossServerBoss, ServerBossOp::kJoin, RefuseServerBoss},
};

}
}
