#pragma once
#include "data/records/Reward.h"
#include <vector>

// An award for the stars of the daily bosses, or for a level of the contest.
struct StarAward {
	int key = 0; // by which it is claimed
	int plate = 0; // the stars or the level that it takes
	int number = 0; // shown below the reward
	bool isReached = false, isClaimed = false;
	Reward reward = {}; // empty when there is none to show
};

// In what their windows differ. A picture that is null stays as the layout has it.
struct StarAwardLook {
	const char *window, *card; // layouts
	const char* lockedDigits;
	const char *lockedPlate, *reachedPlate;
	const char *lockedButton, *reachedButton;
	void (*claim)(int key);
	bool countsAll = false; // rewards without a picture too; titles, wings and mounts have none
};

constexpr int kAwardsOnPage = 4;
// That of the first award that waits; else the one behind the last page that is wholly claimed.
int FirstAwardPage(const std::vector<StarAward>& awards);
