/*
 * Returns null from create, so callers need a path without it.
 */
#include "gameUI/shop/market/DiscountShopLayer.h"
#include "engine/Pending.h"

PENDING DiscountShopLayer* DiscountShopLayer::create() { return nullptr; }
