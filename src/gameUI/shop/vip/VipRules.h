#pragma once
#include "data/records/Reward.h"
#include <vector>

struct MCAwardInfo;

// How far the player is from the next VIP level.
struct VipProgress {
	bool isTop = false; // there is none
	int points = 0, needed = 0, missing = 0;
	float share = 0; // of the bar
};
VipProgress ProgressOf(int level, int points, const std::vector<MCAwardInfo>& levels);

// What a level gives, in the order of its places: the pets stand last.
std::vector<Reward> AwardsOf(const MCAwardInfo& level);
