#pragma once
#include "control/kit/Gates.h"
#include <string>

struct HeroData;

// What a team is published for, which is also the finder's list that it stands in.
struct TeamTarget {
	static constexpr int kCount = 4;
	int tab, name; // texts
	bool wantsNearLevels;

	static const TeamTarget& Of(int target); // of any number
	std::string Levels(int level) const; // that it is open to
};

std::string NameWithServer(const HeroData& player); // "s3.Plum" for one of another server
