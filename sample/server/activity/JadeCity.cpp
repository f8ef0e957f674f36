// Jade city: the escort of a divine beast through it, the statues of the three best, and their likenesses in the champions' court.
#include "net/Common.h"
#include "net/activity/Champions.h"
#include "net/activity/Escort.h"
#include "net/activity/Worship.h"
#include "sample/server/Npcs.h"
#include "sample/server/World.h"
#include "sample/server/activity/Daily.h"
#include <algorithm>
#include <deque>

namespace sample {

namespace {

// ---- The escort

constexpr int kCity = 11, kKeeper = 23, kWarden = 1101;
// Qualities run from 0 to 4. The price is in coins.
constexpr int kBestQuality = 4, kDrawPrice = 500;

// Kept per hero from the first draw to the delivery, which puts a fresh one in its place.
struct Escort {
	int quality = 0, draws = 0;
	bool isUnderWay = false;
};

// Grows by 1000 with each step of quality: 1000 for quality 0, 5000 for quality 4.
int AwardOf(const Escort& escort) { return 1000 * (1 + escort.quality); }
// The first draw is free and later ones cost 500. Delivery resets the count, so the next escort
// starts with a free draw again.
int PriceOf(const Escort& escort) { return escort.draws == 0 ? 0 : kDrawPrice; }
void Send(Hero& hero, int op, const Body& body) { hero.Send(Msg::kEscort, Body().Byte(op).Add(body)); }

// The page, the draw and the way all send this block, so a change in the order of its fields
// changes all three messages. Plays used are derived as the day's total less those left.
Body TaskOf(Hero& hero) {
	const Escort& escort = hero.State<Escort>();
	const int total = PlaysPerDay(Daily::kEscort);
	return Body().Byte(escort.quality).Byte(total).Byte(total - PlaysLeft(hero, Daily::kEscort)).ULongInt(AwardOf(escort));
}

void ShowBeasts(Hero& hero) {
	const Escort& escort = hero.State<Escort>();
	Send(hero, EscortOp::kPage, TaskOf(hero).UInt(PriceOf(escort)).Byte(0).Text("Set out with this beast?"));
}

void Draw(Hero& hero, qov_Stream& request) {
	Escort& escort = hero.State<Escort>();
	// The upper bound is one past the best quality because at quality 4 the lower bound is 5, and
	// std::clamp needs its bounds in order. The loop below cuts the result back to 4.
	const int wanted = std::clamp<int>(request.ReadByte(), escort.quality + 1, kBestQuality + 1);
	const int before = escort.quality;
	// One pass is one draw. Pay stands last, so coins are taken just for a step that will happen,
	// and the price is worked out anew as draws grows. From quality 1 with no draws yet, a wish
	// for 4 costs 0 + 500 + 500. If the coins run out midway, the steps already bought stay.
	for (; !escort.isUnderWay && escort.quality < std::min(wanted, kBestQuality) && Pay(hero, kCoins, PriceOf(escort)); ++escort.draws) ++escort.quality;
	// Quality is unchanged when an escort is under way, the beast is already the best, or the
	// first payment fails.
	if (escort.quality == before) return Send(hero, EscortOp::kQuality, Body().Byte(Result::kFailed).Text("No better beast comes."));
	Send(hero, EscortOp::kQuality, Body().Byte(Result::kDone).Text("A better beast!").Add(TaskOf(hero)).UInt(PriceOf(escort)));
}

void SetOut(Hero& hero, qov_Stream&) {
	Escort& escort = hero.State<Escort>();
	// An escort under way skips UsePlay, so accepting twice costs one play and just repeats the
	// directions.
	if (!escort.isUnderWay && !UsePlay(hero, Daily::kEscort)) return Send(hero, EscortOp::kAccept, Body().Byte(Result::kFailed).Text("The beasts rest until tomorrow."));
	escort.isUnderWay = true;
	// Mirrors isUnderWay among the hero's values; the delivery takes it off again with Pay.
	hero.values[kEscorting] = 1;
	Send(hero, EscortOp::kAccept, Body().Byte(Result::kDone).Text("Lead it to the gate's warden.").Word(kCity).Word(kWarden));
}

void TellWay(Hero& hero, qov_Stream&) {
	if (hero.State<Escort>().isUnderWay) Send(hero, EscortOp::kNote, TaskOf(hero).Word(kCity).Word(kWarden));
}

void TellState(Hero& hero, qov_Stream&) {
	const Escort& escort = hero.State<Escort>();
	if (escort.isUnderWay) Send(hero, EscortOp::kState, Body().Byte(1).Byte(escort.quality));
}

// The exchange empties the state before the award is given, so talking to the warden again finds
// no escort and pays nothing. A beast of quality 2 brings 3000 experience.
const On<Talking> kDelivers{[](Hero& hero, Talk& talk) {
	if (talk.npc.id != kWarden || !hero.State<Escort>().isUnderWay) return;
	GiveExp(hero, AwardOf(std::exchange(hero.State<Escort>(), {})));
	Pay(hero, kEscorting, 1);
	talk.text = "The beast is safe with me. Thank you!";
}};

const Npcs kPeople{
	{kKeeper, kCity, 2058, 940, 4, "Beast keeper Lan", "Will you lead a divine beast\nto the west gate?", {{"Show me the beasts.", ShowBeasts}, {"Not now."}}},
	{kWarden, kCity, 420, 880, 5, "Warden Tie", "This is Jade city. The statues of\nthe best stand in the north.", {{"Farewell."}}},
};

// ---- The statues

constexpr uint32_t kStatues = 3;

// One per rank, not per hero: visits and counts stay with the place when another hero takes the
// rank.
struct Statue {
	int praised = 12, despised = 3;
	std::deque<std::pair<uint32_t, std::string>> visits; // the newest first
};
struct Square {
	Statue statues[kStatues];
};

// Rank 1 is the highest level, and the crowd must hold at least as many heroes as the rank asked
// for. The vector holds pointers, so the returned reference outlives it. Heroes of equal level may
// come in any order, as std::sort isn't stable.
const Hero& HeroOfRank(Server& server, uint32_t rank) {
	std::vector<Hero*> crowd = Crowd(server);
	std::sort(crowd.begin(), crowd.end(), [](const Hero* one, const Hero* other) { return one->level > other->level; });
	return *crowd[rank - 1];
}

Body Looks(const Hero& hero) { return Body().UInt(hero.id).Byte(0).Text(hero.name).Byte(hero.profession).Word(hero.level).Byte(hero.sex); }

void ListStatues(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(WorshipOp::kStatues).Byte(kStatues);
	for (uint32_t rank = 1; rank <= kStatues; ++rank) body.UInt(rank).Add(Looks(HeroOfRank(*hero.server, rank))).Byte(1).Text("").Byte(0);
	hero.Send(Msg::kWorship, body);
}

void ShowStatue(Hero& hero, qov_Stream& request) {
	// Keeps the index within the array: a rank of 0 becomes 1, and 9 becomes 3.
	const uint32_t rank = std::clamp<uint32_t>(request.ReadUInt(), 1, kStatues);
	Statue& statue = hero.server->State<Square>().statues[rank - 1];
	// A statue without visits gets one bow from each of the crowd. They are stored, so later pages
	// show the same list.
	if (statue.visits.empty())
		for (const Hero* visitor : Crowd(*hero.server)) statue.visits.emplace_back(visitor->id, visitor->name + " has bowed.");
	Body body = Body().Byte(WorshipOp::kPage).UInt(rank).Add(Looks(HeroOfRank(*hero.server, rank))).Text("");
	// The last byte counts the visits that the loop below writes, so the two must agree.
	body.UInt(statue.praised).UInt(statue.despised).Zeros(3).UInt(0).Byte(int(statue.visits.size()));
	for (const auto& [id, text] : statue.visits) body.UInt(id).Text(text);
	hero.Send(Msg::kWorship, body);
}

// Op picks the text and the counter, and also goes out as the reply's operation; the answers table
// instantiates it for praise and for scorn.
template <int Op> void Visit(Hero& hero, qov_Stream& request) {
	constexpr size_t kMostVisits = 10;
	const uint32_t rank = std::clamp<uint32_t>(request.ReadUInt(), 1, kStatues);
	Statue& statue = hero.server->State<Square>().statues[rank - 1];
	const std::string text = hero.name + (Op == WorshipOp::kPraise ? " has bowed." : " has sneered.");
	statue.visits.emplace_front(hero.id, text);
	// One visit comes in and at most one goes out, so a list of ten stays at ten and loses its
	// oldest.
	if (statue.visits.size() > kMostVisits) statue.visits.pop_back();
	Body body = Body().Byte(Op).UInt(rank).UInt(HeroOfRank(*hero.server, rank).id).Byte(0).Byte(Result::kDone);
	// The counter is raised before it is written, so the first praise of a statue reports 13.
	hero.Send(Msg::kWorship, body.UInt(++(Op == WorshipOp::kPraise ? statue.praised : statue.despised)).UInt(hero.id).Text(text).Text("The statue says nothing."));
}

// ---- The champions' court

constexpr int kCourt = 70;

// Hears the same talk as kDelivers, but adds its choice whether or not an escort is under way.
const On<Talking> kShowsCourt{[](Hero&, Talk& talk) {
	if (talk.npc.id == kWarden) talk.Offer({"Take me to the champions.", [](Hero& hero) { MoveTo(hero, kCourt, 1150, 960); }});
}};

// No rank is written here: a champion's place in the list stands for it.
void ListChampions(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(ChampionsOp::kList).Byte(Result::kDone).Byte(kStatues);
	for (uint32_t rank = 1; rank <= kStatues; ++rank) {
		const Hero& champion = HeroOfRank(*hero.server, rank);
		body.UInt(champion.id).Byte(0).Text(champion.name).Byte(champion.profession).Byte(champion.sex).Byte(0).Byte(1);
	}
	hero.Send(Msg::kChampions, body);
}

void TellContestTime(Hero& hero, qov_Stream& request) {
	constexpr int kHour = 3600;
	hero.Send(Msg::kChampions, Body().Byte(ChampionsOp::kTimer).Byte(request.ReadByte()).Text("Next contest").UInt(hero.server->LeftOf(kHour)));
}

const Answers kCityAnswers{
	{Msg::kEscort, EscortOp::kQuality, Draw},
	{Msg::kEscort, EscortOp::kAccept, SetOut},
	{Msg::kEscort, EscortOp::kNote, TellWay},
	{Msg::kEscort, EscortOp::kState, TellState},
	{Msg::kChampions, ChampionsOp::kList, ListChampions},
	{Msg::kChampions, ChampionsOp::kTimer, TellContestTime},
	{Msg::kWorship, WorshipOp::kStatues, ListStatues},
	{Msg::kWorship, WorshipOp::kPage, ShowStatue},
	{Msg::kWorship, WorshipOp::kDespise, Visit<WorshipOp::kDespise>},
	{Msg::kWorship, WorshipOp::kPraise, Visit<WorshipOp::kPraise>},
};

}

}
