#pragma once
#include "data/records/Item.h"
#include "data/records/Pet.h"
#include "net/hero/HeroValues.h"
#include "sample/server/Body.h"
#include "sample/server/States.h"
#include "shell/link/Messages.h"

namespace sample {

class Server;
struct Peer;

// What a hero has an amount of, by the number that the game knows it under. Other such numbers serve as well.
enum Value {
	kPrestige = HeroValue::kPrestige,
	kPotential = HeroValue::kPotential, // pays for skills
	kCoins = HeroValue::kCoins,
	kIngots = HeroValue::kIngots,
	kStamina = HeroValue::kStamina,
	kBoundIngots = HeroValue::kBoundIngots,
	kBoundCoins = HeroValue::kBoundCoins,
	kShopPoints = HeroValue::kShopPoints,
	kContribution = HeroValue::kContribution // to the guild
};

struct Membership {
	int id = 0; // 0: none
	std::string name;
	int post = 0; // 1 leads it
};

// What all features know of a hero. What only one knows, it keeps to itself: hero.State<Mailbox>().
struct Hero : States {
	static constexpr int kFirstLevel = 20; // above it, the game travels to far scenes without walking
	static constexpr int kWornSlots = 10;

	uint32_t id = 0;
	std::string name;
	int sex = 0;
	int profession = 0;
	int scene = 1;
	int x = 0, y = 0; // from the map's upper left corner
	int level = kFirstLevel;
	int64_t exp = 0; // towards the next level
	std::map<Value, int64_t> values{{kCoins, 5000}, {kIngots, 100}, {kStamina, 100}};
	std::vector<PItem> bag = std::vector<PItem>(40); // its open slots. The server's items have no m_item.
	PItem worn[kWornSlots];
	std::vector<PetData> pets; // a pet's position is its index
	Membership guild;
	bool isVeteran = false;
	int vipLevel = 0; // nobody pays real money here: a veteran has one

	Server* server = nullptr;
	Peer* peer = nullptr; // null while nobody plays it; it hears nothing then

	void Send(int id, const Body& body = {}) const;
	void Tip(const std::string& text) const; // in the middle of the screen
};

// ---- Each of these changes the hero and tells the game.

int64_t Amount(const Hero& hero, Value value);
void Give(Hero& hero, Value value, int64_t amount);
bool Pay(Hero& hero, Value value, int64_t amount); // false, and nothing is taken, when there isn't enough
void GiveExp(Hero& hero, int amount); // with the levels that it brings

PItem MakeItem(int id, int count = 1); // as the item table has it; an empty one for an unknown id
int CountItems(const Hero& hero, int id);
bool GiveItem(Hero& hero, int id, int count = 1); // false, and nothing is given, when the bag is too full
bool GiveItem(Hero& hero, const PItem& item); // this very one, into an empty slot
bool TakeItem(Hero& hero, int id, int count = 1); // false, and nothing is taken, when there aren't enough
bool TakeFromSlot(Hero& hero, int slot, int count = 1);
PItem* BagItem(Hero& hero, int slot); // null for an empty slot, or none
void TellSlot(const Hero& hero, int slot); // after a change by hand
Body BagList(const Hero& hero);

PetData MakePet(int kind, int level = 1, int quality = 0); // quality 0: that of its kind
void GivePet(Hero& hero, const PetData& pet);
PetData* PetAt(Hero& hero, int position); // null
void TellPets(Hero& hero); // after a change by hand

// They follow from the level and from what is worn.
struct Stats {
	int life, attack, magic, speed, defence, power;
};
Stats StatsOf(const Hero& hero);
void TellStats(const Hero& hero); // after a change of what is worn

}
