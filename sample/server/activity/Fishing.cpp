// The Lotus lake. Its rooms differ only in their numbers; the crowd fishes in each.
#include "net/activity/Fishing.h"
#include "net/Common.h"
#include "sample/server/World.h"
#include <algorithm>

namespace sample {

namespace {

// Lets a hero fish in one of several rooms that share a single scene. Enter stores the room and
// moves the hero; the answer follows from TellRoom once the scene is shown. Cast starts a chain of
// timers that fill the basket, and TakeHome or another hero's Snatch empties it. The cast counter
// in Angler ties the chain together: raising it ends whatever timer is pending.
constexpr int kLake = 54, kIslandX = 1070, kIslandY = 700;
constexpr int kRooms = 7, kBiteSeconds = 10, kFirstFish = 580;
constexpr size_t kBasketSize = 4;

struct Angler {
	int room = 1;
	// Raised by Cast, Stop and each scene shown. A timer that holds an older number does nothing.
	int casts = 0; // a bite belongs to the last one
	int bites = 0;
	std::vector<int> basket;
};

void Send(Hero& hero, int op, const Body& body = {}) { hero.Send(Msg::kFishing, Body().Byte(op).Add(body)); }

// A hero without a peer gets three fish whenever his basket is found empty, so there is something
// to look at and to snatch. Read baskets through here, or that refill is missed.
std::vector<int>& BasketOf(Hero& hero) {
	Angler& angler = hero.State<Angler>();
	if (!hero.peer && angler.basket.empty()) angler.basket = {kFirstFish + 2, kFirstFish, kFirstFish + 1};
	return angler.basket;
}

void ListRooms(Hero& hero, qov_Stream&) {
	Body body = Body().UInt(kRooms);
	for (int room = 1; room <= kRooms; ++room) body.UInt(room).Byte(room == 2 ? 25 : 7);
	Send(hero, FishingOp::kRooms, body);
}

void TellRoom(Hero& hero) {
	// Raised in whatever scene is shown, so leaving the lake ends the fishing as well.
	++hero.State<Angler>().casts;
	if (hero.scene == kLake) Send(hero, FishingOp::kEnter, Body().Byte(Result::kDone).UInt(hero.State<Angler>().room));
}

void Enter(Hero& hero, qov_Stream& request) {
	// Must be stored before the move, because TellRoom reads it when the scene is shown. Numbers
	// outside 1 to 7 are brought to the nearest room.
	hero.State<Angler>().room = std::clamp(int(request.ReadUInt()), 1, kRooms);
	MoveTo(hero, kLake, kIslandX, kIslandY);
}

void ListAnglers(Hero& hero, qov_Stream&) {
	std::vector<Hero*> anglers = Crowd(*hero.server);
	anglers.insert(anglers.begin(), &hero);
	Body body = Body().Byte(int(anglers.size()));
	for (const Hero* angler : anglers) body.UInt(angler->id).Text(angler->name);
	Send(hero, FishingOp::kPlayers, body);
}

void ShowBasket(Hero& hero, qov_Stream& request) {
	Hero* owner = FindHero(*hero.server, request.ReadUInt());
	if (!owner) return;
	Body body = Body().UInt(owner->id).Byte(int(BasketOf(*owner).size()));
	for (int fish : BasketOf(*owner)) body.UInt(fish);
	Send(hero, FishingOp::kBasket, body);
}

void AwaitBite(Hero& hero) {
	// The cast number is copied when the timer is set and compared when it fires. If the hero cast
	// again meanwhile, 4 has become 5 and the old timer stops; otherwise the timer sets itself
	// again.
	hero.server->After(kBiteSeconds, [&hero, cast = hero.State<Angler>().casts] {
		Angler& angler = hero.State<Angler>();
		if (cast != angler.casts) return;
		// Fish 580, 581 and 582 come in turn. With four in the basket the bite adds nothing and
		// the turn doesn't advance, though the timer goes on.
		if (angler.basket.size() < kBasketSize) angler.basket.push_back(kFirstFish + angler.bites++ % 3);
		Send(hero, FishingOp::kTime, Body().Byte(Result::kDone).UInt(kBiteSeconds));
		AwaitBite(hero);
	});
}

void Cast(Hero& hero, qov_Stream&) {
	// Raised before AwaitBite copies it, so the new timer is valid and an earlier one isn't.
	++hero.State<Angler>().casts;
	Send(hero, FishingOp::kCast, Body().Byte(Result::kDone).UInt(kBiteSeconds));
	AwaitBite(hero);
}

void Stop(Hero& hero, qov_Stream&) {
	++hero.State<Angler>().casts;
	Send(hero, FishingOp::kStop, Body().Byte(Result::kDone));
}

void TakeHome(Hero& hero, qov_Stream&) {
	// Goes from the back and removes a fish once it has been given. The first that can't be given
	// ends the loop and stays in the basket with the rest.
	std::vector<int>& basket = BasketOf(hero);
	while (!basket.empty() && GiveItem(hero, basket.back())) basket.pop_back();
	Send(hero, FishingOp::kCatch, Body().Byte(Result::kDone));
}

void Snatch(Hero& hero, qov_Stream& request) {
	Hero* owner = FindHero(*hero.server, request.ReadUInt());
	const size_t slot = request.ReadByte();
	// The slot is checked before it is used, and the fish leaves the owner's basket after the
	// taker has received it, so a failed gift loses nothing.
	if (!owner || slot >= BasketOf(*owner).size() || !GiveItem(hero, BasketOf(*owner)[slot])) return;
	BasketOf(*owner).erase(BasketOf(*owner).begin() + long(slot));
	hero.Tip("The fish is yours.");
}

const On<SceneShown> kOnArrival{TellRoom};

const Answers kFishing{
	{Msg::kFishing, FishingOp::kRooms, ListRooms},
	{Msg::kFishing, FishingOp::kEnter, Enter},
	{Msg::kFishing, FishingOp::kPlayers, ListAnglers},
	{Msg::kFishing, FishingOp::kBasket, ShowBasket},
	{Msg::kFishing, FishingOp::kCast, Cast},
	{Msg::kFishing, FishingOp::kStop, Stop},
	{Msg::kFishing, FishingOp::kCatch, TakeHome},
	{Msg::kFishing, FishingOp::kOtherBasket, Snatch},
};

}

}
