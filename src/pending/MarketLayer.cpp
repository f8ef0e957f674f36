/*
 * Returns null for the market window and ignores currency updates.
 */
#include "gameUI/shop/market/MarketLayer.h"
#include "engine/Pending.h"

PENDING void MarketLayer::UpdateTongBao() {}
PENDING MarketLayer* MarketLayer::create() { return nullptr; }
