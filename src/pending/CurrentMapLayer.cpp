/*
 * Yields a null map layer, and hero positions are not recorded.
 */
#include "world/views/CurrentMapLayer.h"
#include "engine/Pending.h"

PENDING CurrentMapLayer* CurrentMapLayer::create() { return nullptr; }
PENDING void CurrentMapLayer::UpdateHeroPos(engine::Point) {}
PENDING void CurrentMapLayer::DisableWorldMap() {}
