/*
 * Yields a null layer, and neither the cost nor the item mode is recorded.
 */
#include "gameUI/social/guild/BangPaiCreateLayer.h"
#include "engine/Pending.h"

PENDING BangPaiCreateLayer* BangPaiCreateLayer::create() { return nullptr; }
PENDING void BangPaiCreateLayer::CreateCost(int) {}
PENDING void BangPaiCreateLayer::SetItemMode() {}
