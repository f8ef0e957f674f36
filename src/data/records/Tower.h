#pragma once
#include "data/records/Hero.h"
#include <string>
#include <vector>

// The floor of the tower that the hero has reached.
struct TowerFloor {
	struct Monster {
		std::string name;
		int model = 0;
	};
	int usedAttempts = 0, attempts = 0; // today
	int floor = 0;
	std::vector<int> awardIds;
	std::vector<Monster> monsters; // this floor's, then the next one's

	int AttemptsLeft() const { return attempts > usedAttempts ? attempts - usedAttempts : 0; }
};

// The seat of a lord of the tower.
struct TowerSeat {
	static constexpr int kCount = 5;
	int floor = 0;
	std::vector<int> awardIds, awardCounts;
	HeroData holder; // id 0: nobody
};
