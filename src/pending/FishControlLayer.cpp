/*
 * Returns null from create, so fishing controls need a null check.
 */
#include "gameUI/activity/fishing/FishControlLayer.h"
#include "engine/Pending.h"

PENDING FishControlLayer* FishControlLayer::create() { return nullptr; }
