#pragma once
#include "net/battle/Battle.h"
#include "sample/server/Battles.h"
#include <random>

namespace sample {

// A battle that is being fought: who stands where, and the rules of a round.
class Field {
public:
	struct Command {
		int kind = BattleAct::kAuto, skill = 0, target = 0;
	};

	Field(const Hero& hero, const Battle& battle, uint32_t seed);

	Body LineUp() const;
	bool Allows(const Command& command) const;
	Command Choose(); // in the player's place
	Body Choice(const Command& command, bool isRefused) const; // what the game is told at once
	Body PlayRound(const Command& command);

	bool IsPlayerStanding() const { return Player().hp > 0; } // else the game goes on without asking him
	bool IsOver() const;
	Outcome Result() const;
	int Rounds() const { return m_rounds; }

private:
	struct Unit : Fighter {
		int slot = 0; // holy beasts count on their own
		bool isFoe = false;
		int hp = 0, anger = 0;
		uint64_t buffs = 0;
		int buffRounds = 0;
	};

	void Place(const std::vector<Fighter>& fighters, bool isFoe, bool isFirstHalf);
	const Unit& Player() const { return m_units.front(); }
	std::vector<Unit*> Standing(bool foes);
	bool AnyStands(bool foes) const;
	bool Chance(int percent) { return int(m_random() % 100) < percent; }
	Command ChoiceOf(const Unit& unit);

	void Act(Body& body, Unit& actor, const Command& command);
	void Attack(Body& body, Unit& actor, Unit& target);
	void UseSkill(Body& body, Unit& actor, int skill, Unit& target);
	bool Strike(Body& body, const Unit& attacker, Unit& target, int percent, bool isSkill);
	void Hurt(Unit& unit, int damage);

	std::vector<Unit> m_units, m_beasts; // in the order in which they act: the player first
	std::string m_title;
	bool m_canFlee;
	int m_mostRounds;
	std::minstd_rand m_random;
	int m_rounds = 0;
	bool m_hasFled = false;
};

}
