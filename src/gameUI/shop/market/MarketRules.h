#pragma once
#include "data/records/Shop.h"
#include <cstdint>

// Goods that leave the shop within three days show how long they stay.
bool IsTimeLimited(const MarketGoodsInfo& goods);
void SortLimitTimeGoods(std::vector<MarketGoodsInfo>& goods); // those first, by their end; the others keep their order

// Why a box of the discount shop isn't bought. The first that holds is said.
enum class BoxRefusal {
	None,
	NoFirstPay,
	TooFewIngots,
	VipTooLow,
	SoldOut
};
BoxRefusal RefusalOf(const discountShopData& box, bool hasFirstPay, int64_t ingots, int vipLevel);
