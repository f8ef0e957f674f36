/*
 * Creates nothing; callers get null and must allow for it.
 */
#include "gameUI/shop/welfare/SevenDayLogLayer.h"
#include "engine/Pending.h"

PENDING SevenDayLogLayer* SevenDayLogLayer::create() { return nullptr; }
