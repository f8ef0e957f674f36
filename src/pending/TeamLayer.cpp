/*
 * Asking for the layer gives null, so there is nothing to add.
 */
#include "gameUI/social/team/TeamLayer.h"
#include "engine/Pending.h"

PENDING TeamLayer* TeamLayer::create() { return nullptr; }
