#pragma once
#include "data/records/Hero.h"
#include <string>
#include <vector>

// The player's group in the solo challenge.
struct GroupInfo {
	static constexpr int kGroups = 8, kRivals = 5;
	struct Rival {
		HeroData hero;
		int score = 0;
	};
	int number = 0; // from 1
	int counters[2] = {}; // only shown
	int box = 0; // which picture the reward has
	std::string reward; // five parts, with bars between them
	bool areNewRivalsFree = false;
	int challengesLeft = 0, challengeLimit = 0;
	int challengePrice = 0; // in ingots
	Deadline cooldown;
	std::vector<Rival> rivals;
};

struct GroupRankInfo {
	int rank = 0;
	std::string name;
	int value = 0;
};
