/*
 * Returns null from create, so the exchange layer needs a null check.
 */
#include "gameUI/shop/exchange/ExchangeLayer.h"
#include "engine/Pending.h"

PENDING ExchangeLayer* ExchangeLayer::create() { return nullptr; }
