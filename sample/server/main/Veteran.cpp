// The short way to everything: a villager makes the hero a veteran, and starts what has its hours.
#include "sample/server/Npcs.h"
#include "sample/server/World.h"

namespace sample {

// Turns a hero into a veteran with level, guild, goods and pets, and opens the timed events.
// MakeVeteran takes a connected player out of the world, changes the hero and lets him in again.
// Both MakeVeteran and StartEvents raise an event through which other parts can add their share,
// and AreEventsOn and IsTooYoung answer questions about the result.
static constexpr int kLevel = 90, kVipLevel = 5;
static constexpr int kBagSlots = 100;
static constexpr int kFightingPets = 3;
static constexpr int kPetKinds = 8;
static constexpr std::pair<Value, int> kAmounts[] = {{kCoins, 2000000}, {kBoundCoins, 500000}, {kIngots, 50000}, {kBoundIngots, 8000},
	{kPotential, 300000}, {kPrestige, 1200}, {kShopPoints, 4000}, {kContribution, 6000}};
static constexpr struct {
	int id, count;
} kItems[] = {{1901, 20}, {1902, 20}, {1903, 3}, {501, 40}, {540, 1}, {541, 1}, {610, 30}, {611, 99}, {612, 60}, {613, 80}, {614, 20},
	{1701, 25}, {2505, 50}, {2506, 20}, {2595, 9}, {2605, 9}, {1011, 1}, {1018, 1}, {1015, 1}, {1031, 1}, {1061, 1}};

namespace {
struct TimedEvents {
	bool areOn = false;
};
}

static void Equip(Hero& hero) {
	for (const auto& [value, amount] : kAmounts) Give(hero, value, amount);
	// Done before the items are given, so that there is room for them. The larger size wins, so a
	// bag is never cut short.
	hero.bag.resize(std::max<size_t>(hero.bag.size(), kBagSlots));
	for (const auto& item : kItems) GiveItem(hero, item.id, item.count);
	for (int kind = 1; kind <= kPetKinds; ++kind) {
		// The second argument rises from 15 for the first kind to 50 for the eighth.
		PetData pet = MakePet(kind, 10 + 5 * kind);
		// The first three fight, at the positions 0, 1 and 2.
		if (kind <= kFightingPets) {
			pet.state = PetData::kFight;
			pet.fightPos = kind - 1;
		}
		GivePet(hero, pet);
	}
}

void MakeVeteran(Hero& hero) {
	// Sets the mark as it asks for it, so the gifts come once; later calls end here.
	if (std::exchange(hero.isVeteran, true)) return hero.Tip("You have seen it all.");
	hero.vipLevel = kVipLevel;
	Peer* peer = hero.peer;
	// The hero leaves before he is changed and enters again at the end. One without a peer gets
	// the same goods but skips both steps.
	if (peer) LeaveWorld(*peer);
	// A hero above 90 keeps his level, and below, one who has a guild stays in it.
	hero.level = std::max(hero.level, kLevel);
	if (hero.guild.id == 0) hero.guild = {1, "Willow Wardens", 1};
	Equip(hero);
	Raise<BecameVeteran>(hero);
	if (!peer) return;
	PlaceNewcomer(hero); // away from here, so that the game builds the scene and its menu anew
	EnterWorld(*peer, hero);
}

void StartEvents(Hero& hero) {
	// Set before the event is raised, so that its listeners already find AreEventsOn true.
	hero.State<TimedEvents>().areOn = true;
	Raise<EventsStarted>(hero);
}

bool AreEventsOn(Hero& hero) { return hero.State<TimedEvents>().areOn; }

// Returns true when the hero is below the level, and has then told him so already; at exactly that
// level he may go on.
bool IsTooYoung(Hero& hero, int level) {
	if (hero.level >= level) return false;
	Say(hero, "Come again at level " + std::to_string(level) + ", or let\nStoryteller Gao make you a veteran.");
	return true;
}

// Tells the hero first, so the notice comes before whatever the listeners of EventsStarted send.
static void RingBell(Hero& hero) {
	hero.Tip("The bell rings: all events are open.");
	StartEvents(hero);
}

static const Npcs kStoryteller{
	{100, 1, 940, 800, 1, "Storyteller Gao", "No time for the long road?\nI can tell your story from its middle.",
		{{"Make me a veteran.", MakeVeteran}, {"Start the timed events.", RingBell}, {"I like long roads."}}},
};

}
