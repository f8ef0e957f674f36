// The opening events: two races, awards for pets and gear, two ladders, the daily gift and the festival's packs.
#include "data/records/Reward.h"
#include "net/Common.h"
#include "net/shop/OpeningEvents.h"
#include "net/shop/Welfare.h"
#include "sample/server/Records.h"
#include "sample/server/Server.h"
#include <algorithm>
#include <iterator>
#include <set>

namespace sample {

namespace {

// Three days, five hours and 42 minutes make 279720 seconds. The races, the goals and the festival
// all send this same number.
constexpr int kSecondsLeft = 3 * 86400 + 5 * 3600 + 42 * 60;
constexpr int kWhetstone = 851, kSpiritStone = 611, kChime = 2378;
constexpr int kPrizePet = 6;

struct Opening {
	// Goals, ladder rungs and the daily gift share this one set. The event in the key keeps them
	// apart: row 0 of one ladder can be taken without touching row 0 of the other.
	std::set<std::pair<int, int>> claimed; // event and row
	// One count for each pack, in the order of kPrices. The packs are counted by kPrices and then
	// looked up here, so both must have the same length.
	int packsLeft[3] = {3, 2, 1};
	// A moment on the server's clock, not a duration. Starting at 0 makes the free pack ready
	// without a first wait.
	double nextFreePack = 0;
};

bool IsClaimed(Hero& hero, int event, int row) { return hero.State<Opening>().claimed.count({event, row}); }
// Tests and marks in one step: insert reports true only for a key that wasn't there. Since a
// success already leaves the mark, call it after all other conditions have held.
bool Claim(Hero& hero, int event, int row) { return hero.State<Opening>().claimed.insert({event, row}).second; }
Body Refusal(const char* why = "You can't claim this.") { return Body().Byte(Result::kFailed).Text(why); }
// Puts the event in front of the body, so the handlers build only what follows it.
void Send(Hero& hero, int event, const Body& body) { hero.Send(Msg::kWelfare, Body().Byte(event).Add(body)); }

// ---- Races

template <int Event> void Race(Hero& hero, qov_Stream&) {
	const char* const names[] = {"Lin the Swift", "Old Wu", "Mei", hero.name.c_str(), "Iron Bao", "Little Yun"};
	// Must be the place of the hero's name in the array above, as the id, level and power of the
	// rows are all set by their distance from it.
	constexpr int kOwnRow = 3;
	Body body = Body().UInt(kSecondsLeft).Byte(int(std::size(names)));
	for (int row = 0; row < int(std::size(names)); ++row) {
		body.UInt(row == kOwnRow ? hero.id : uint32_t(9000 + row));
		// The rivals are made up around the hero, so he is always fourth. At level 30 the rows
		// show 33, 32, 31, 30, 29 and 28; at power 1000 they fall from 1120 to 920 in steps of 40.
		Event == WelfareEvent::kLevelRace ? body.Word(hero.level + kOwnRow - row) : body.UInt(StatsOf(hero).power + 40 * (kOwnRow - row));
		body.Text(names[row]).UInt(1200 / (row + 1));
	}
	Send(hero, Event, body);
}

// ---- Pets and gear

constexpr int kGoals = 5;

// Counts the pets with enough stars or, for any other event, the worn pieces with enough
// m_qhLevel. Empty places among the worn things have id 0 and are left out.
int Progress(const Hero& hero, int event, int requirement) {
	if (event == WelfareEvent::kPetRace) return int(std::count_if(hero.pets.begin(), hero.pets.end(), [=](const PetData& pet) { return pet.Property.qualityStar >= requirement; }));
	return int(std::count_if(std::begin(hero.worn), std::end(hero.worn), [=](const PItem& item) { return item.m_id && item.m_qhLevel >= requirement; }));
}

template <int Event> void ListGoals(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(OpeningOp::kList).UInt(kSecondsLeft).Byte(kGoals);
	for (int row = 0; row < kGoals; ++row) {
		// The step is both how many are needed and how good each must be: goal 3 asks for three
		// pets of at least three stars, or three worn pieces of at least level 3.
		const int step = row + 1;
		body.Byte(step).Byte(Progress(hero, Event, step)).Byte(step).Byte(IsClaimed(hero, Event, row));
		// These amounts are written out again in TakeGoal, so change both together. Goal 3
		// promises 6 whetstones, 3 spirit stones and 1 chime.
		body.Word(kWhetstone).Word(2 * step).Word(kSpiritStone).Word(step).Word(kChime).Word(1);
	}
	Send(hero, Event, body);
}

template <int Event> void TakeGoal(Hero& hero, qov_Stream& request) {
	// The request counts rows from 0, though the list numbers them from 1.
	const int row = request.ReadByte(), step = row + 1;
	Body body = Body().Byte(OpeningOp::kTake);
	// The order matters: Claim comes last because it leaves a mark, and a hero who hasn't reached
	// the goal must still be able to claim it later.
	if (row >= kGoals || Progress(hero, Event, step) < step || !Claim(hero, Event, row)) return Send(hero, Event, body.Add(Refusal()));
	GiveItem(hero, kWhetstone, 2 * step);
	GiveItem(hero, kSpiritStone, step);
	GiveItem(hero, kChime);
	Send(hero, Event, body.Byte(Result::kDone).Byte(row));
}

// ---- Ladders and the daily gift. Nobody pays real money here: a veteran counts as one who has.

constexpr int kThresholds[] = {100, 500, 2000, 5000};
// Both ladders measure by this. 680 passes the thresholds of 100 and 500 but not 2000, so a
// veteran can take two rungs on each and others none.
int Total(const Hero& hero) { return hero.isVeteran ? 680 : 0; }

// Only describes the gifts; GiveGifts hands them over and must keep the same amounts. Size 2 means
// 2 spirit stones, 2000 coins and the pet. Coins and the pet stand as Reward codes where the stone
// has its item id, and the pet is followed by a whole record instead of a number.
Body Gifts(int size) {
	Body body = Body().Byte(3).UInt(kSpiritStone).UInt(size).UInt(Reward::kCoins).UInt(1000 * size);
	return body.UInt(Reward::kPet).Add(PetRecord(MakePet(kPrizePet)));
}

void GiveGifts(Hero& hero, int size) {
	GiveItem(hero, kSpiritStone, size);
	Give(hero, kCoins, 1000 * size);
	GivePet(hero, MakePet(kPrizePet));
}

template <int Event> void ListRungs(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(LadderOp::kList).UInt(Total(hero)).Text("The first seven days").Byte(int(std::size(kThresholds)));
	for (int row = 0; row < int(std::size(kThresholds)); ++row) body.Byte(row + 1).UInt(kThresholds[row]).Byte(IsClaimed(hero, Event, row)).Add(Gifts(row + 1));
	Send(hero, Event, body);
}

template <int Event> void TakeRung(Hero& hero, qov_Stream& request) {
	// Rungs are counted from 1 in the request, unlike the goals. A 0 becomes -1, which the range
	// test below turns away before the table is read.
	const int row = request.ReadByte() - 1;
	Body body = Body().Byte(LadderOp::kTake).Byte(row);
	const bool isReached = row >= 0 && row < int(std::size(kThresholds)) && Total(hero) >= kThresholds[row];
	if (!isReached || !Claim(hero, Event, row)) return Send(hero, Event, body.Add(Refusal()));
	GiveGifts(hero, row + 1);
	Send(hero, Event, body.Byte(Result::kDone));
}

// Used for both showing and giving: 5 spirit stones, 5000 coins and the pet.
constexpr int kDailySize = 5;

void ShowDailyGift(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(OpeningOp::kList).Byte(Result::kDone).Byte(hero.isVeteran).Byte(IsClaimed(hero, WelfareEvent::kDayRecharge, 0));
	Send(hero, WelfareEvent::kDayRecharge, body.Add(Gifts(kDailySize)));
}

void TakeDailyGift(Hero& hero, qov_Stream&) {
	// Claim runs only for a veteran, so the attempt of another hero leaves no mark behind.
	const bool isGiven = hero.isVeteran && Claim(hero, WelfareEvent::kDayRecharge, 0);
	if (isGiven) GiveGifts(hero, kDailySize);
	Send(hero, WelfareEvent::kDayRecharge, Body().Byte(OpeningOp::kTake).Add(isGiven ? Body().Byte(Result::kDone) : Refusal()));
}

// ---- The festival

constexpr int kPrices[] = {0, 88, 288};
constexpr int kMoonFestival = 13, kCoolDown = 90;

int CoolDownLeft(Hero& hero) { return hero.server->SecondsUntil(hero.State<Opening>().nextFreePack); }

void ListPacks(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(OpeningOp::kList).Byte(Result::kDone).UInt(kMoonFestival).UInt(kSecondsLeft).Byte(int(std::size(kPrices)));
	for (int pack = 0; pack < int(std::size(kPrices)); ++pack) {
		// Only the first pack, the free one, has a waiting time; the paid ones send 0.
		body.Byte(pack + 1).UInt(pack == 0 ? CoolDownLeft(hero) : 0).UInt(kPrices[pack]).Byte(hero.State<Opening>().packsLeft[pack]);
		// Counted from 0, the packs hold 1, 6 and 11 whetstones with 500, 5500 and 10500 coins.
		// TakePack repeats both formulas, so they must change together.
		body.Byte(2).UInt(kWhetstone).UInt(1 + 5 * pack).UInt(Reward::kCoins).UInt(500 + 5000 * pack);
	}
	Send(hero, WelfareEvent::kFestivalGift, body);
}

void TakePack(Hero& hero, qov_Stream& request) {
	Opening& state = hero.State<Opening>();
	const int pack = request.ReadByte() - 1;
	Body body = Body().Byte(OpeningOp::kTake).Byte(pack + 1);
	const bool isOffered = pack >= 0 && pack < int(std::size(kPrices)) && state.packsLeft[pack] > 0;
	// The free pack is tested against the clock and the others are paid for here. As Pay takes the
	// ingots, it runs only once the pack is known to exist and to be left.
	const bool isPaid = isOffered && (pack == 0 ? CoolDownLeft(hero) <= 0 : Pay(hero, kIngots, kPrices[pack]));
	if (!isPaid) return Send(hero, WelfareEvent::kFestivalGift, body.Add(Refusal("This pack isn't to be had now.")));
	--state.packsLeft[pack];
	// The wait starts when the pack is taken, so the three free packs are at least 90 seconds
	// apart.
	if (pack == 0) state.nextFreePack = hero.server->Seconds() + kCoolDown;
	GiveItem(hero, kWhetstone, 1 + 5 * pack);
	Give(hero, kCoins, 500 + 5000 * pack);
	Send(hero, WelfareEvent::kFestivalGift, body.Byte(Result::kDone));
}

// The races have one row each, since they only show; the other events split into showing and
// taking by the operation behind the event. Each template is entered once per event, and its
// argument must agree with the event in the key.
const Answers kOpening{
	{Msg::kWelfare, WelfareEvent::kLevelRace, Race<WelfareEvent::kLevelRace>},
	{Msg::kWelfare, WelfareEvent::kPowerRace, Race<WelfareEvent::kPowerRace>},
	{Msg::kWelfare, WelfareEvent::kPetRace, OpeningOp::kList, ListGoals<WelfareEvent::kPetRace>},
	{Msg::kWelfare, WelfareEvent::kPetRace, OpeningOp::kTake, TakeGoal<WelfareEvent::kPetRace>},
	{Msg::kWelfare, WelfareEvent::kEquipRace, OpeningOp::kList, ListGoals<WelfareEvent::kEquipRace>},
	{Msg::kWelfare, WelfareEvent::kEquipRace, OpeningOp::kTake, TakeGoal<WelfareEvent::kEquipRace>},
	{Msg::kWelfare, WelfareEvent::kTotalRecharge, LadderOp::kList, ListRungs<WelfareEvent::kTotalRecharge>},
	{Msg::kWelfare, WelfareEvent::kTotalRecharge, LadderOp::kTake, TakeRung<WelfareEvent::kTotalRecharge>},
	{Msg::kWelfare, WelfareEvent::kTotalCost, LadderOp::kList, ListRungs<WelfareEvent::kTotalCost>},
	{Msg::kWelfare, WelfareEvent::kTotalCost, LadderOp::kTake, TakeRung<WelfareEvent::kTotalCost>},
	{Msg::kWelfare, WelfareEvent::kDayRecharge, OpeningOp::kList, ShowDailyGift},
	{Msg::kWelfare, WelfareEvent::kDayRecharge, OpeningOp::kTake, TakeDailyGift},
	{Msg::kWelfare, WelfareEvent::kFestivalGift, OpeningOp::kList, ListPacks},
	{Msg::kWelfare, WelfareEvent::kFestivalGift, OpeningOp::kTake, TakePack},
};

}

}
