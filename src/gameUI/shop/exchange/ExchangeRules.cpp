/*
 * Sorts orders by price, then by seq, and derives from a reference price the band in which a
 * seller may ask.
 */
#include "gameUI/shop/exchange/ExchangeRules.h"
#include <algorithm>
#include <tuple>

void SortOrders(std::vector<tradeInfo>& orders) {
	std::stable_sort(orders.begin(), orders.end(), [](const tradeInfo& left, const tradeInfo& right) { return std::tie(left.price, left.seq) < std::tie(right.price, right.seq); });
}

PriceBand PriceBand::Around(int reference) {
	if (reference <= 0) return {};
	// A reference of 155 gives 77 to 232 in steps of 15. The max keeps lowest and step at 1 or
	// more for small references.
	return {std::max(reference / 2, 1), int64_t(reference) * 3 / 2, std::max(reference / 10, 1)};
}

// With that band 160 becomes 150, and 80 becomes 75 and then 77.
int64_t PriceBand::Fit(int64_t typed) const { return IsOpen() ? std::clamp(typed - typed % step, lowest, highest) : 0; }
