/*
 * Creation yields null, and an update leaves its stream unread.
 */
#include "gameUI/shop/welfare/WelFareExchangeLayer.h"
#include "engine/Pending.h"

PENDING WelFareExchangeLayer* WelFareExchangeLayer::create() { return nullptr; }
PENDING void WelFareExchangeLayer::UpdateLayerInfo(qov_Stream&) {}
