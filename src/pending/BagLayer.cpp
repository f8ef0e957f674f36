/*
 * Returns no bag layer, and a package update changes no state.
 */
#include "gameUI/hero/bag/BagLayer.h"
#include "engine/Pending.h"

PENDING BagLayer* BagLayer::create() { return nullptr; }
PENDING void BagLayer::UpdatePackageData(int) {}
