/*
 * Works out VIP progress and a level's awards from plain records, without touching the interface.
 */
#include "gameUI/shop/vip/VipRules.h"
#include "control/Page.h"
#include "data/records/Pet.h"
#include "data/records/Welfare.h"
#include <algorithm>
#include <cstdlib>

VipProgress ProgressOf(int level, int points, const std::vector<MCAwardInfo>& levels) {
	constexpr int kTopPoints = 500000; // whatever the top level has cost
	// The list starts at level 1, so index 3, read for a player of level 3, is the cost of level
	// 4; past the end there is no next level.
	if (size_t(level) >= levels.size()) return {true, kTopPoints, kTopPoints, 0, 1};
	const int needed = levels[size_t(level)].CardPrice;
	return {false, points, needed, points >= 0 && points < needed ? needed - points : 0, Ratio(points, needed)};
}

std::vector<Reward> AwardsOf(const MCAwardInfo& level) {
	std::vector<Reward> awards;
	// The shorter list limits the pairs, and the sign of an amount is dropped.
	for (size_t i = 0; i < std::min(level.AwardId.size(), level.AwardNum.size()); ++i) awards.push_back({level.AwardId[i], std::abs(int64_t(level.AwardNum[i]))});
	for (const PetData& pet : level.AwardPet) awards.push_back({Reward::kPet, 1, std::make_shared<PetData>(pet)});
	return awards;
}
