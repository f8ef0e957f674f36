/*
 * The create call returns null, so no map layer comes of it.
 */
#include "world/views/WorldMapLayer.h"
#include "engine/Pending.h"

PENDING WorldMapLayer* WorldMapLayer::create() { return nullptr; }
