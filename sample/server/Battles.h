#pragma once
#include "sample/server/Server.h"

// Battles. Any feature starts one, and hears how it ended:
//   Battle battle{{Monster(1, "Grey wolf", 18), Monster(4, "Old bear", 22)}, "The quarry"};
//   battle.exp = 300;
//   battle.onEnd = [](Hero& hero, const Outcome& outcome) { if (outcome.IsWon()) …; };
//   StartBattle(hero, battle);
namespace sample {

struct Fighter {
	enum Kind {
		kMonster,
		kHero,
		kPet,
		kHolyBeast // stands beside the field: it strikes, and can't be struck
	};
	Kind kind = kMonster;
	uint32_t id = 0; // of a hero; else the model (sample/figures.txt)
	std::string name;
	int level = 1;
	int life = 1, attack = 1;
	int profession = 0, sex = 0; // of a hero
	int skill = 0; // what the others use every third round
	int quality = 0; // colours the name
	int scale = 100; // percent
	bool entersWithShow = false;
};

Fighter Monster(int model, const std::string& name, int level); // a hero of its level beats three of them
Fighter Boss(int model, const std::string& name, int level); // and one of these
Fighter FighterOf(const Hero& hero); // a rival or a friend; the server plays it
Fighter FighterOf(const PetData& pet);

struct Outcome {
	enum Result {
		kWon,
		kLost,
		kFled
	};
	Result result = kLost;
	int rounds = 0;
	int64_t damage = 0; // what the foes have lost
	bool IsWon() const { return result == kWon; }
};

struct Battle {
	std::vector<Fighter> foes; // up to six and a holy beast; the first stands in the middle
	std::string title{};
	std::vector<Fighter> friends{}; // up to five and a holy beast. Without any, the hero's pets come along.
	int type = 0; // 53 a world boss, 67 stars by round, 78 two logos, 200 no levels
	int mostRounds = 30; // then it is lost
	bool canFlee = true;
	bool isDefending = false; // the hero's side has the slots 1 to 6
	bool isAutomatic = false; // and the player can't switch that off
	bool goesOnAsBefore = false; // begins automatic if the last one ended so
	int exp = 0, coins = 0, potential = 0; // what a victory brings: given and shown
	std::vector<int> items{};
	// Called when the server has decided it; the game still shows the last round then. A victory has raised BattleWon for each monster.
	std::function<void(Hero& hero, const Outcome& outcome)> onEnd{};
};

bool StartBattle(Hero& hero, const Battle& battle); // false while the hero is in another
bool IsFighting(Hero& hero);

}
