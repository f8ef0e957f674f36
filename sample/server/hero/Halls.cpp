// The halls of the professions. The game sends a hero there who has too few skill points; a bout earns some.
#include "sample/server/Battles.h"
#include "sample/server/Npcs.h"

namespace sample {

static void Practise(Hero& hero) {
	constexpr int kBear = 4, kPoints = 400;
	Battle battle{{Monster(kBear, "Practice bear", hero.level)}, "A bout"};
	battle.potential = kPoints;
	StartBattle(hero, battle);
}

static const char kGreeting[] = "Skill comes from practice.\nWill you try a bout?";
static const std::vector<Choice> kOffers{{"I am ready.", Practise}, {"Not now."}};

// Each stands where the game looks for him.
static const Npcs kMasters{
	{55, 12, 997, 186, 5, "Sword master Lei", kGreeting, kOffers},
	{56, 13, 1043, 245, 1, "Staff master Yu", kGreeting, kOffers},
	{57, 14, 265, 296, 2, "Dagger master Xi", kGreeting, kOffers},
};

}
