// A few players that nobody plays: they walk about the village, leave, and come back.
#include "sample/server/World.h"
#include "sample/server/social/Teams.h"
#include <random>

namespace sample {

// Moves six heroes without players about one scene. Walkers fills the Village state on first use,
// and Crowd hands out pointers to those same heroes. At each Tick, Walk lets a walker rest, go to
// a new place, leave, or come back, and sends word of it.
static constexpr int kScene = 1;
static constexpr int kLegs = 12; // before one of them leaves for a while
static constexpr int kRest = 8; // ticks between two legs
static constexpr uint32_t kFirstId = 501;

static constexpr struct {
	const char* name;
	int sex, profession, level;
	int x, y; // they visit each other's places
} kPeople[] = {
	{"Little Fox", 0, 5, 24, 960, 620},
	{"云中鹤", 1, 1, 88, 1180, 760},
	{"Plum", 0, 2, 35, 1420, 700},
	{"Old Drum", 1, 5, 97, 1620, 820},
	{"青竹", 0, 1, 61, 1340, 960},
	{"Nine", 1, 2, 49, 1060, 900},
};

namespace {
struct Walker {
	Hero hero;
	int ticks = 0;
	int legs = 0;
};
struct Village {
	std::vector<Walker> walkers;
	std::mt19937 random{7};
};
}

static std::vector<Walker>& Walkers(Server& server) {
	std::vector<Walker>& walkers = server.State<Village>().walkers;
	// Runs just on the first call, as the list is full afterwards. It must not grow later, or the
	// pointers given out by Crowd would dangle.
	for (size_t i = walkers.size(); i < std::size(kPeople); ++i) {
		Walker& walker = walkers.emplace_back();
		// Starting counts of 0 to 5 keep them from all setting off in the same tick.
		walker.ticks = int(i);
		Hero& hero = walker.hero;
		hero.server = &server;
		hero.id = kFirstId + uint32_t(i);
		hero.name = kPeople[i].name;
		hero.sex = kPeople[i].sex;
		hero.profession = kPeople[i].profession;
		hero.level = kPeople[i].level;
		hero.scene = kScene;
		hero.x = kPeople[i].x;
		hero.y = kPeople[i].y;
	}
	return walkers;
}

std::vector<Hero*> Crowd(Server& server) {
	std::vector<Hero*> heroes;
	for (Walker& walker : Walkers(server)) heroes.push_back(&walker.hero);
	return heroes;
}

static void Walk(Walker& walker, std::mt19937& random) {
	// Whoever is in a team stays put, and the ticks don't count meanwhile.
	if (TeamOf(walker.hero) != 0 || ++walker.ticks < kRest) return;
	// Starting from 0 to 3 makes the next rest 8 to 5 ticks long.
	walker.ticks = int(random() % 4);
	Hero& hero = walker.hero;
	if (hero.scene == kNowhere) {
		hero.scene = kScene;
		walker.legs = 0;
		TellArrival(hero);
	} else if (++walker.legs > kLegs) {
		// Sent while the hero still has its scene; on the way back the scene is set before
		// TellArrival.
		TellLeaving(hero);
		hero.scene = kNowhere;
	} else {
		const auto& place = kPeople[random() % std::size(kPeople)];
		// Up to 30 to either side, so that two visitors seldom stand on the same spot.
		hero.x = place.x + int(random() % 61) - 30;
		hero.y = place.y + int(random() % 61) - 30;
		TellScene(hero, Msg::kMove, Body().UInt(hero.id).Word(hero.x).Word(hero.y));
	}
}

static const On<Tick> kWalks{[](Server& server) {
	for (Walker& walker : Walkers(server)) Walk(walker, server.State<Village>().random);
}};

}
