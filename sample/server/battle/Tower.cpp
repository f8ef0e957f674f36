// The tower: a keeper on each floor, and five lords.
#include "net/battle/Tower.h"
#include "net/Common.h"
#include "sample/server/Battles.h"
#include "sample/server/World.h"

namespace sample {

// Answers the tower's requests from two states: how far a hero has climbed, and who holds the
// lords' seats, which the whole server shares. A fight is started here and finishes in an onEnd
// callback, so a floor is cleared or a seat taken after the victory and not with the request.
// ClimbOn returns to the best floor without a fight, and Reset begins again from below.
static constexpr int kResets = 2, kSeats = 5;
static constexpr int kAwards[] = {2505, 851, 613};
static constexpr const char* kKeepers[] = {"Grey wolf", "Snow fox", "Stone turtle", "Old bear"}; // by the model less 1

namespace {

struct Climb {
	// cleared never exceeds best: ClearFloor raises both together at a new height, and ClimbOn
	// stops at best.
	int cleared = 0, best = 0;
	int resets = 0;
};

struct Lords {
	std::vector<const Hero*> seats;
};

}

// Floor 1 has kind 1, the snow fox with model 2, at level 22. Floor 4 comes round to kind 0, the
// grey wolf, at level 28.
static Fighter KeeperOf(int floor) {
	const int kind = floor % int(std::size(kKeepers));
	return Boss(kind + 1, kKeepers[kind], 20 + 2 * floor);
}

// The crowd holds all but the last.
static std::vector<const Hero*>& Seats(Server& server) {
	std::vector<const Hero*>& seats = server.State<Lords>().seats;
	if (!seats.empty()) return seats;
	const std::vector<Hero*> crowd = Crowd(server);
	// Needs a crowd of at least four. This runs on the first call alone; later calls return the
	// same list, with the seats that were won since.
	seats.assign(crowd.begin(), crowd.begin() + kSeats - 1);
	seats.push_back(nullptr);
	return seats;
}

static Body Attempts(Hero& hero, int op) { return Body().Byte(op).Byte(hero.State<Climb>().resets).Byte(kResets); }

static void TellDone(const Hero& hero, int op) { hero.Send(Msg::kTower, Body().Byte(op).Byte(Result::kDone)); }
static void Refuse(const Hero& hero, int op, const char* text) { hero.Send(Msg::kTower, Body().Byte(op).Byte(Result::kFailed).Text(text)); }

static Body AwardList(int count) {
	Body list;
	list.Byte(int(std::size(kAwards)));
	for (int item : kAwards) list.Word(item).Byte(count);
	return list;
}

// ---- Floors

static void TellFloor(Hero& hero, qov_Stream&) {
	const int floor = hero.State<Climb>().cleared + 1;
	Body body = Attempts(hero, TowerOp::kFloor);
	body.Word(floor).Zeros(2 + 2 + 8 + 1).Byte(int(std::size(kAwards)));
	for (int item : kAwards) body.Word(item);
	body.Byte(2);
	for (const Fighter& keeper : {KeeperOf(floor), KeeperOf(floor + 1)}) body.Text(keeper.name).UInt(keeper.id);
	hero.Send(Msg::kTower, body);
}

static void ClearFloor(Hero& hero, const Outcome& outcome) {
	if (!outcome.IsWon()) return;
	Climb& climb = hero.State<Climb>();
	// Awards are for new heights. With a best of 5, winning floor 1 after a reset counts as
	// cleared but gives nothing.
	if (++climb.cleared > climb.best) {
		climb.best = climb.cleared;
		for (int item : kAwards) GiveItem(hero, item, 2);
		hero.Send(Msg::kTower, Body().Byte(TowerOp::kAwards).Word(climb.best).Add(AwardList(2)));
	}
	TellDone(hero, TowerOp::kChallenge);
}

static void Challenge(Hero& hero, qov_Stream&) {
	Battle battle{{KeeperOf(hero.State<Climb>().cleared + 1)}, "The tower"};
	battle.onEnd = ClearFloor;
	StartBattle(hero, battle);
}

// As far as the hero has been before.
static void ClimbOn(Hero& hero, qov_Stream&) {
	Climb& climb = hero.State<Climb>();
	if (climb.cleared == climb.best) return Refuse(hero, TowerOp::kFloorAction, "You have never been higher.");
	climb.cleared = climb.best;
	TellDone(hero, TowerOp::kFloorAction);
}

static void Reset(Hero& hero, qov_Stream& request) {
	Climb& climb = hero.State<Climb>();
	if (climb.resets == kResets) return Refuse(hero, TowerOp::kReset, "No resets are left today.");
	++climb.resets;
	// best stays, so that ClimbOn can lead back to it and old floors give no second awards.
	climb.cleared = 0;
	TellDone(hero, TowerOp::kReset);
	TellFloor(hero, request);
}

// ---- Lords

static void TellLords(Hero& hero, qov_Stream&) {
	Body body = Attempts(hero, TowerOp::kLords);
	body.Word(0).Byte(kSeats);
	int seat = 0;
	for (const Hero* lord : Seats(*hero.server)) {
		++seat;
		// An empty seat is told as id 0, without the fields of a lord. Seat 3 sends 30 and three
		// of each award.
		body.Word(10 * seat).Add(AwardList(seat)).UInt(lord ? lord->id : 0);
		if (lord) body.Text(lord->name).Byte(lord->sex).Byte(lord->profession).Word(0).Byte(0);
	}
	hero.Send(Msg::kTower, body);
}

static void TakeSeat(Hero& hero, qov_Stream& request) {
	const size_t seat = request.ReadByte();
	// Seats count from 0 here. The number is checked before it is used as an index, and an empty
	// seat is refused like a wrong one.
	const Hero* lord = seat < kSeats ? Seats(*hero.server)[seat] : nullptr;
	if (!lord || lord == &hero) return Refuse(hero, TowerOp::kTakeSeat, "There is nobody to fight.");
	Battle battle{{FighterOf(*lord)}, "A lord's seat"};
	// The seat is captured by value, because this runs after TakeSeat has returned.
	battle.onEnd = [seat](Hero& fighter, const Outcome& outcome) {
		if (!outcome.IsWon()) return;
		Seats(*fighter.server)[seat] = &fighter;
		fighter.Send(Msg::kTower, Body().Byte(TowerOp::kLordsChanged).Byte(int(seat)));
	};
	StartBattle(hero, battle);
}

static const Answers kTower{
	{Msg::kTower, TowerOp::kFloor, TellFloor},
	{Msg::kTower, TowerOp::kChallenge, Challenge},
	{Msg::kTower, TowerOp::kFloorAction, ClimbOn},
	{Msg::kTower, TowerOp::kReset, Reset},
	{Msg::kTower, TowerOp::kLords, TellLords},
	{Msg::kTower, TowerOp::kTakeSeat, TakeSeat},
};

}
