/*
 * Hands callers a null layer, so the result must be checked before use.
 */
#include "gameUI/activity/games/AnimaDonateLayer.h"
#include "engine/Pending.h"

PENDING AnimaDonateLayer* AnimaDonateLayer::create() { return nullptr; }
