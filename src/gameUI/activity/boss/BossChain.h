#pragma once
#include <string>
#include <vector>

// One of the day's bosses.
struct ChainBoss {
	int id = 0;
	int stars = 0; // earned on it, 0 to 3
	int difficulty = 0; // 1 to 4
	int petId = 0; // its picture
	int reward = 0;
	std::string name;
};

// The day's bosses, which are fought one after the other.
struct BossChain {
	static constexpr int kCardWidth = 209, kCardsInSight = 4, kAllStars = 3;
	std::vector<ChainBoss> bosses;
	int current = 0; // the last one within reach

	int LastMastered() const; // with all stars; -1
	int Selection(int before) const;
	int Scroll() const; // how far the row moves to the right
	bool IsDimmed(int index) const { return index < current - 1 || index > current; }
};
