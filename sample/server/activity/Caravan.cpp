// The caravan: a cart of ore is led from one person of Jade city to the next. On the way it can be changed for a better one.
#include "net/activity/Activity.h"
#include "net/activity/Escort.h"
#include "sample/server/Npcs.h"
#include "sample/server/activity/Daily.h"
#include <algorithm>
#include <iterator>

namespace sample {

namespace {

constexpr int kCity = 11, kMaster = 2;
constexpr int kStops[] = {23, 1101}; // NPCs; the last takes the ore
constexpr int kOnTheWay = 1; // the kind of a step; 3 ends them
constexpr int kBestCart = 4, kCoinsPerQuality = 1500;
constexpr int kChangeIt = 1; // the notice's first button

struct Caravan {
	bool isUnderWay = false, isAsked = false;
	size_t stop = 0;
	int quality = 0;

	bool IsOnLastLeg() const { return stop + 1 == std::size(kStops); }
};

void Send(Hero& hero, int op, const Body& body) { hero.Send(Msg::kEscort, Body().Byte(op).Add(body)); }

Body NextStop(Hero& hero) {
	const Npc& npc = *FindNpc(kStops[hero.State<Caravan>().stop]);
	return Body().Word(npc.id).UInt(kOnTheWay).UInt(npc.x).UInt(npc.y);
}

// The game asks for the way when it first hears of a cart.
void TellCart(Hero& hero) {
	const Caravan& caravan = hero.State<Caravan>();
	hero.Send(Msg::kActivity, Body().Word(ActivityOp::kEscortCarts).Byte(caravan.isUnderWay).Byte(caravan.quality));
}

void TellWay(Hero& hero, qov_Stream&) {
	const Caravan& caravan = hero.State<Caravan>();
	if (caravan.isUnderWay) Send(hero, EscortOp::kGoldInfo, NextStop(hero).Text(std::string("Lead the cart to\n") + FindNpc(kStops[caravan.stop])->name + '.'));
}

void SetOut(Hero& hero) {
	Caravan& caravan = hero.State<Caravan>();
	if (caravan.isUnderWay || Amount(hero, kEscorting) > 0) return Say(hero, "One escort at a time!");
	if (!UsePlay(hero, Daily::kCaravan)) return Say(hero, "All of today's ore is gone.");
	caravan.isUnderWay = true;
	TellCart(hero);
}

const On<Talking> kArrives{[](Hero& hero, Talk& talk) {
	Caravan& caravan = hero.State<Caravan>();
	if (!caravan.isUnderWay || talk.npc.id != kStops[caravan.stop]) return;
	talk.isTaken = caravan.isAsked = true;
	if (caravan.IsOnLastLeg())
		Send(hero, EscortOp::kMineOver, Body().Text("Hand the ore over?"));
	else
		Send(hero, EscortOp::kMineStep, NextStop(hero).Text("Will you change your cart\nfor a better one?"));
}};

const On<Answered> kGoesOn{[](Hero& hero, int button) {
	Caravan& caravan = hero.State<Caravan>();
	if (caravan.IsOnLastLeg() || !std::exchange(caravan.isAsked, false)) return;
	if (button == kChangeIt) {
		caravan.quality = std::min(caravan.quality + 1, kBestCart);
		TellCart(hero);
	}
	++caravan.stop;
	Send(hero, EscortOp::kNextMine, NextStop(hero));
}};

void HandOver(Hero& hero, qov_Stream&) {
	Caravan& caravan = hero.State<Caravan>();
	if (!caravan.isAsked || !caravan.IsOnLastLeg()) return;
	const int coins = kCoinsPerQuality * (1 + std::exchange(caravan, {}).quality);
	Give(hero, kCoins, coins);
	hero.Tip("The ore brings " + std::to_string(coins) + " coins.");
	TellCart(hero);
}

// After a login the game knows nothing of it.
const On<SceneShown> kFollows{[](Hero& hero) {
	if (hero.State<Caravan>().isUnderWay) TellCart(hero);
}};

const Npcs kPeople{{kMaster, kCity, 1482, 727, 2, "Caravan master Wu", "This ore must get\nto the west gate.", {{"I will lead the cart.", SetOut}, {"Not now."}}}};

const Answers kCaravan{
	{Msg::kEscort, EscortOp::kGoldInfo, TellWay},
	{Msg::kEscort, EscortOp::kFinish, HandOver},
};

}

}
