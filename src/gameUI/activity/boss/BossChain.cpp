/*
 * Works out from the bosses' stars which card to select and how far to scroll.
 */
#include "gameUI/activity/boss/BossChain.h"

int BossChain::LastMastered() const {
	// Searches from the end; -1 means that no boss has all stars, or that there are none.
	int index = int(bosses.size()) - 1;
	while (index >= 0 && bosses[size_t(index)].stars < kAllStars) --index;
	return index;
}

int BossChain::Selection(int before) const {
	if (current < int(bosses.size())) return current;
	return LastMastered() >= 0 ? LastMastered() : before;
}

int BossChain::Scroll() const {
	const int lastFirst = int(bosses.size()) - kCardsInSight;
	return -kCardWidth * (lastFirst < LastMastered() ? lastFirst : LastMastered());
}
