// A few players that nobody plays: they walk about the village, leave, and come back.
#include "sample/server/World.h"
#include <random>

static constexpr int kScene = 1;
static constexpr int kLegs = 12; // before one of them leaves for a while
static constexpr int kRest = 8; // ticks between two legs

struct Walker {
	// This is a hero without a peer, so whatever is sent to it goes nowhere.
	Hero hero;
	int ticks = 0;
	int legs = 0;
	bool isHere = true;
};

static constexpr struct {
	int x, y;
} kPlaces[] = {{960, 620}, {1180, 760}, {1420, 700}, {1620, 820}, {1340, 960}, {1060, 900}};

static std::vector<Walker>& Walkers() {
	static std::vector<Walker> walkers = [] {
		static const char* const kNames[] = {"Little Fox", "云中鹤", "Plum", "Old Drum", "青竹", "Nine"};
		static const int kProfessions[] = {5, 1, 2};
		std::vector<Walker> made;
		for (int i = 0; i < 6; ++i) {
			Walker walker;
			walker.hero = {uint32_t(501 + i), kNames[i], i % 2, kProfessions[i % 3], kScene, kPlaces[i].x, kPlaces[i].y};
			// Uneven starts keep them from moving in step: the first acts on the eighth tick, the
			// last on the third.
			walker.ticks = i;
			made.push_back(walker);
		}
		return made;
	}();
	return walkers;
}

const std::vector<Hero*>& Crowd() {
	static std::vector<Hero*> here;
	// The list is shared and refilled by each call, so a caller that keeps the reference sees it
	// change. The heroes themselves stay where they are.
	here.clear();
	for (Walker& walker : Walkers())
		if (walker.isHere) here.push_back(&walker.hero);
	return here;
}

void WalkCrowd(Server& server) {
	static std::mt19937 random(7);
	for (Walker& walker : Walkers()) {
		if (++walker.ticks < kRest) continue;
		// Starting again at 0 to 3 makes the next pause 8 to 5 ticks long.
		walker.ticks = int(random() % 4);
		Hero& hero = walker.hero;
		// One who is away returns after a single pause. One who is here walks 12 legs and leaves
		// in place of the thirteenth.
		if (!walker.isHere || ++walker.legs > kLegs) {
			walker.isHere = !walker.isHere;
			walker.legs = 0;
			(walker.isHere ? TellArrival : TellLeaving)(server, hero, nullptr);
			continue;
		}
		const auto& place = kPlaces[random() % std::size(kPlaces)];
		// The remainder is 0 to 60, so each lands within 30 of the place in either direction.
		hero.x = place.x + int(random() % 61) - 30;
		hero.y = place.y + int(random() % 61) - 30;
		TellScene(server, kScene, Msg::kMove, Body().UInt(hero.id).Word(hero.x).Word(hero.y));
	}
}
