/*
 * Returns null, so there is no layer to add.
 */
#include "gameUI/social/manor/PlantOprLayer.h"
#include "engine/Pending.h"

PENDING PlantOprLayer* PlantOprLayer::create() { return nullptr; }
