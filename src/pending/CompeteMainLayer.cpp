/*
 * Returns null from create, so there is no arena layer to attach.
 */
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "engine/Pending.h"

PENDING CompeteMainLayer* CompeteMainLayer::create() { return nullptr; }
