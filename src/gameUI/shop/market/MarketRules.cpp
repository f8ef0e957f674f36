/*
 * Orders market goods by how soon they leave, and finds the reason why a discount box can't be
 * bought.
 */
#include "gameUI/shop/market/MarketRules.h"
#include <algorithm>
#include <climits>

constexpr int kLongestLimit = 3 * 24 * 3600;

bool IsTimeLimited(const MarketGoodsInfo& goods) { return !goods.end.IsOver() && goods.end.SecondsLeft() <= kLongestLimit; }

void SortLimitTimeGoods(std::vector<MarketGoodsInfo>& goods) {
	// Goods without a near end get the largest key, so they tie behind the others.
	const auto end = [](const MarketGoodsInfo& one) { return IsTimeLimited(one) ? one.end.SecondsLeft() : INT_MAX; };
	std::stable_sort(goods.begin(), goods.end(), [&](const MarketGoodsInfo& left, const MarketGoodsInfo& right) { return end(left) < end(right); });
}

BoxRefusal RefusalOf(const discountShopData& box, bool hasFirstPay, int64_t ingots, int vipLevel) {
	if (!hasFirstPay) return BoxRefusal::NoFirstPay;
	// With a price of 100, 50 ingots and no box left this gives TooFewIngots, not SoldOut; exactly
	// 100 ingots are enough.
	if (ingots < box.price) return BoxRefusal::TooFewIngots;
	if (vipLevel < box.vipLevel) return BoxRefusal::VipTooLow;
	return box.leftNum > 0 ? BoxRefusal::None : BoxRefusal::SoldOut;
}
