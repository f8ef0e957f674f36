#pragma once
#include "data/records/Trade.h"

constexpr int kMostOwnOrders = 10;
constexpr int64_t kMostOrderTotal = 50000000; // coins
constexpr int kSellerVipLevel = 3;

void SortOrders(std::vector<tradeInfo>& orders); // the cheapest first
inline int64_t FeeOf(int64_t cost) { return cost / 20; } // the buyer's: 5 percent

// What a seller may ask for an ingot.
struct PriceBand {
	int64_t lowest = 0, highest = 0, step = 0;

	static PriceBand Around(int reference); // closed unless that is above 0
	bool IsOpen() const { return step > 0; }
	int64_t Fit(int64_t typed) const; // down to a whole step, and into the band
};
