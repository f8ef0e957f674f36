// The solo challenge and the tournament. The herald in Jade city opens both.
#include "net/Common.h"
#include "net/activity/Tournament.h"
#include "sample/server/Battles.h"
#include "sample/server/Npcs.h"
#include "sample/server/World.h"

namespace sample {

namespace {

// Runs two contests for a hero over Msg::kTournament, and keeps what must be remembered of both in
// the hero's Contestant state. The solo half offers rivals from the crowd, starts battles against
// them, and sells new draws, extra challenges and an end to the cooldown. The tournament half
// stores no bracket: who meets whom and who has won are worked out from a page and a node number
// whenever they are asked for. Bets alone are kept, and they change the state that a node shows.
// The table at the end ties the requests to these functions.
constexpr int kGroup = 3, kRivals = 5, kMostChallenges = 5, kChallengePrice = 15, kCooldown = 90;
// Pages 0 and 1 are the two halves of the bracket; kFinal is the page after them.
constexpr int kFinal = 2, kStake = 1000;

struct Contestant {
	// Set by ShowGroup. From then on Invite goes straight to the group and no longer sends
	// kOpenSolo.
	bool hasSignedUp = false;
	int score = 120, challenges = 4;
	double restsUntil = 0;
	int draws = 0; // of new rivals; the first is free
	// A key appears once the stake is paid, and its presence turns the node's state from 2 to 3.
	std::map<std::pair<int, int>, int> picks; // by page and node
};

void Send(Hero& hero, int op, const Body& body = {}) { hero.Send(Msg::kTournament, Body().Byte(op).Add(body)); }

// Wraps round the crowd, so a large number still finds a hero, provided the crowd isn't empty. In
// a crowd of 10, number 12 gives index 2.
const Hero& Someone(Hero& hero, size_t number) {
	const std::vector<Hero*> crowd = Crowd(*hero.server);
	return *crowd[number % crowd.size()];
}

bool PayIngots(Hero& hero, int price) {
	const bool isPaid = Pay(hero, kIngots, price);
	if (!isPaid) hero.Tip("You lack the ingots.");
	return isPaid;
}

// ---- The solo challenge

void ShowGroup(Hero& hero) {
	Contestant& me = hero.State<Contestant>();
	me.hasSignedUp = true;
	Body body;
	body.UInt(kGroup).UInt(me.score).UInt(6).UInt(1).Text("Bronze box|For ranks 5 to 8|5000 coins\n20 bound ingots|Sent by mail|when the contest ends");
	body.Byte(me.draws > 0).UInt(me.challenges).UInt(kMostChallenges).UInt(kChallengePrice).UInt(hero.server->SecondsUntil(me.restsUntil));
	// Each draw moves the window of rivals on by one: after two draws, places 0 to 4 show the
	// crowd's numbers 2 to 6. Challenge adds the same shift, so the two must change together.
	for (int place = 0; place < kRivals; ++place) {
		const Hero& rival = Someone(hero, size_t(place + me.draws));
		body.UInt(rival.id).Text(rival.name).UInt(rival.level).UInt(rival.profession).UInt(rival.sex);
		body.UInt(0).UInt(0).UInt(0).UInt(0).UInt(StatsOf(rival).power).UInt(300 - 40 * place);
	}
	Send(hero, TournamentOp::kGroup, body);
}

void ShowRanking(Hero& hero, qov_Stream& request) {
	constexpr int kRows = 8;
	const uint32_t group = request.ReadUInt();
	Body body = Body().UInt(group).UInt(kRows);
	for (int row = 0; row < kRows; ++row) body.UInt(row + 1).Text(Someone(hero, group + size_t(row)).name).UInt(300 - 35 * row);
	Send(hero, TournamentOp::kGroupRanking, body);
}

void Challenge(Hero& hero, qov_Stream& request) {
	Contestant& me = hero.State<Contestant>();
	// The request counts rivals from 1. After two draws, rival 3 becomes 3 - 1 + 2 = 4, the hero
	// that ShowGroup put at place 2.
	Battle battle{{FighterOf(Someone(hero, request.ReadUInt() - 1 + size_t(me.draws)))}, "Solo challenge"};
	// Runs when the battle is over, so it fetches the state anew from the fighter it is handed.
	battle.onEnd = [](Hero& fighter, const Outcome& outcome) {
		if (outcome.IsWon()) fighter.State<Contestant>().score += 30;
	};
	// The count is tested first, so no battle starts without a challenge left. A battle that
	// doesn't start costs neither a challenge nor a cooldown.
	if (me.challenges == 0 || !StartBattle(hero, battle)) return;
	me.restsUntil = hero.server->Seconds() + kCooldown;
	Send(hero, TournamentOp::kBuyChallenge, Body().UInt(--me.challenges).UInt(0).UInt(kChallengePrice));
	Send(hero, TournamentOp::kEndCooldown, Body().UInt(kCooldown));
}

void DrawRivals(Hero& hero, qov_Stream&) {
	int& draws = hero.State<Contestant>().draws;
	// Payment comes before the count, so a hero who can't pay keeps his present rivals.
	if (draws > 0 && !PayIngots(hero, 20)) return;
	++draws;
	ShowGroup(hero);
}

void BuyChallenge(Hero& hero, qov_Stream&) {
	int& challenges = hero.State<Contestant>().challenges;
	// At the limit the second test isn't reached, and no ingots are taken.
	if (challenges < kMostChallenges && PayIngots(hero, kChallengePrice))
		Send(hero, TournamentOp::kBuyChallenge, Body().UInt(++challenges).UInt(0).UInt(kChallengePrice));
}

void EndCooldown(Hero& hero, qov_Stream&) {
	if (!PayIngots(hero, 10)) return;
	hero.State<Contestant>().restsUntil = 0;
	Send(hero, TournamentOp::kEndCooldown, Body().UInt(0));
}

// ---- The tournament. The first half is over, the second has played one round, and the upper player always wins.

constexpr int kEntrants = 16, kFirstId = 900;
const char* const kNames[kEntrants] = {"Bai", "Chun", "Dong", "Fei", "Gang", "Hua", "Jin", "Kang", "Lei", "Ming", "Ning", "Ping", "Qing", "Rong", "Shu", "Ting"};

// Slots 0 to 15 hold the entrants, and slot 15 + n holds the winner of node n, whose players sit
// in slots 2n - 2 and 2n - 1. A winner's slot leads back to the upper player's: slot 25 (node 10)
// goes to 18, then to 4, so entrant 4 wins that node.
int EntrantIn(int slot) { return slot < kEntrants ? slot : EntrantIn(2 * (slot - kEntrants)); }
// Both halves use the same names, so the page keeps the ids apart: entrant 4 of page 1 is 900 + 16
// + 4 = 920.
int IdOf(int page, int entrant) { return kFirstId + kEntrants * page + entrant; }
bool IsDecided(int page, int node) { return page == 0 || (page == 1 && node <= 8); }

// On page 1, nodes 1 to 8 are decided (1), 9 to 12 take a bet (2) or have the hero's (3), and
// those above 12 are still too early (4).
int StateOf(Hero& hero, int page, int node) {
	if (IsDecided(page, node)) return 1;
	if (node > 12) return 4;
	return hero.State<Contestant>().picks.count({page, node}) ? 3 : 2;
}

Body Player(int page, int entrant) { return Body().UInt(IdOf(page, entrant)).Text(kNames[entrant]).Byte(1 + entrant % 2).Byte(page % 2); }

Body Half(Hero& hero, int page) {
	Body body = Body().Byte(page == 0 ? 5 : 2).Byte(kEntrants);
	for (int entrant = 0; entrant < kEntrants; ++entrant) body.UInt(IdOf(page, entrant)).Text(kNames[entrant]);
	// Numbering runs on through the rounds: 1 to 8, 9 to 12, 13 and 14. The loops leave node at
	// 15, the last match of the half, which the return below relies on.
	int node = 1;
	for (int count : {8, 4, 2}) {
		body.Byte(count);
		for (int match = 0; match < count; ++match, ++node)
			body.Byte(StateOf(hero, page, node)).UInt(IsDecided(page, node) ? IdOf(page, EntrantIn(kEntrants + node - 1)) : 0);
	}
	return page == 0 ? body.Byte(2).Add(Player(page, 0)) : body.Byte(1).Byte(StateOf(hero, page, node)).UInt(0);
}

// The operation is a template argument, so one body serves both bracket requests and answers each
// under its own operation.
template <int Op> void ShowPage(Hero& hero, qov_Stream& request) {
	const int page = request.ReadByte();
	if (page != kFinal) return Send(hero, Op, Body().Byte(page).Add(Half(hero, page)));
	Send(hero, Op, Body().Byte(page).Add(Player(0, 0)).UInt(5).UInt(48200).UInt(0).Byte(4).UInt(0));
}

template <int Op> void ShowMatch(Hero& hero, qov_Stream& request) {
	const int page = request.ReadByte(), node = request.ReadByte();
	Body body = Body().Byte(page).Byte(node);
	if (page >= kFinal || node < 1 || node >= kEntrants) return Send(hero, Op, body.Byte(Result::kFailed).Text("This match isn't drawn yet."));
	const int upper = EntrantIn(2 * node - 2), lower = EntrantIn(2 * node - 1);
	const bool isDecided = IsDecided(page, node);
	const auto& picks = hero.State<Contestant>().picks;
	// The count comes first because at() throws on a missing key; 0 stands for no bet.
	const int pick = picks.count({page, node}) ? picks.at({page, node}) : 0;
	body.Byte(Result::kDone).UInt(isDecided ? IdOf(page, upper) : 0).UInt(pick).Byte(!isDecided && !pick).UInt(kStake);
	body.Add(Player(page, upper)).UInt(isDecided ? 2 : 0).UInt(250000).UInt(150);
	Send(hero, Op, body.Add(Player(page, lower)).UInt(isDecided).UInt(129000).UInt(290));
}

void Bet(Hero& hero, qov_Stream& request) {
	const int page = request.ReadByte(), node = request.ReadByte(), pick = int(request.ReadUInt());
	Body body = Body().Byte(page).Byte(node).UInt(pick);
	// The state is tested before the payment, so a bet on a closed node costs nothing. A bet that
	// was taken moves the node to state 3, which refuses a second one.
	if (StateOf(hero, page, node) != 2 || !Pay(hero, kCoins, kStake)) return Send(hero, TournamentOp::kBet, body.Byte(Result::kFailed).Text("Your bet wasn't taken."));
	hero.State<Contestant>().picks[{page, node}] = pick;
	Send(hero, TournamentOp::kBet, body.Byte(Result::kDone).UInt(0).UInt(251000).UInt(0).UInt(130000));
}

void Invite(Hero& hero) { hero.State<Contestant>().hasSignedUp ? ShowGroup(hero) : Send(hero, TournamentOp::kOpenSolo); }
void OpenBracket(Hero& hero) { Send(hero, TournamentOp::kBracket, Body().Byte(0)); }

const Npcs kHerald{{1140, 11, 640, 900, 1, "Herald Xuan", "The best of all servers meet here.", {{"The solo challenge.", Invite}, {"The tournament.", OpenBracket}, {"Later."}}}};

const Answers kContest{
	{Msg::kTournament, TournamentOp::kOpen, [](Hero& hero, qov_Stream&) { Invite(hero); }},
	{Msg::kTournament, TournamentOp::kOpenSolo, [](Hero& hero, qov_Stream&) { ShowGroup(hero); }},
	{Msg::kTournament, TournamentOp::kGroupRanking, ShowRanking},
	{Msg::kTournament, TournamentOp::kRival, Challenge},
	{Msg::kTournament, TournamentOp::kNewRivals, DrawRivals},
	{Msg::kTournament, TournamentOp::kBuyChallenge, BuyChallenge},
	{Msg::kTournament, TournamentOp::kEndCooldown, EndCooldown},
	{Msg::kTournament, TournamentOp::kBracket, ShowPage<TournamentOp::kBracket>},
	{Msg::kTournament, TournamentOp::kLaterBracket, ShowPage<TournamentOp::kLaterBracket>},
	{Msg::kTournament, TournamentOp::kNode, ShowMatch<TournamentOp::kNode>},
	{Msg::kTournament, TournamentOp::kLaterNode, ShowMatch<TournamentOp::kLaterNode>},
	{Msg::kTournament, TournamentOp::kBet, Bet},
	{Msg::kTournament, TournamentOp::kWatch, [](Hero& hero, qov_Stream&) { Send(hero, TournamentOp::kWatch, Body().Byte(Result::kFailed).Text("You aren't among the last 32.")); }},
};

}

}
