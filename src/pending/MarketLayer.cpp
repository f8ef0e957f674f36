#include "gameUI/shop/MarketLayer.h"
#include "engine/Pending.h"

PENDING MarketLayer* MarketLayer::create() { return nullptr; }
