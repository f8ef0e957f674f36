#pragma once
#include "control/LayerEx.h"

struct MarketGoodsInfo;

// A shop that takes points: the arena's, or the guild's.
class CompeteMarket : public LayerEx {
public:
	static constexpr int kArenaTag = 110, kGuildTag = 503; // in those windows

	void ReloadGoods(const std::vector<MarketGoodsInfo>& goods);
	void UpdateLabelContent(int points);
};
