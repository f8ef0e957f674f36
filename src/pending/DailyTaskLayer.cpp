/*
 * Returns null from create, which callers must test before showing it.
 */
#include "gameUI/activity/daily/DailyTaskLayer.h"
#include "engine/Pending.h"

PENDING DailyTaskLayer* DailyTaskLayer::create() { return nullptr; }
