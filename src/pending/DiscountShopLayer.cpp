#include "gameUI/shop/DiscountShopLayer.h"
#include "engine/Pending.h"

PENDING DiscountShopLayer* DiscountShopLayer::create() { return nullptr; }
