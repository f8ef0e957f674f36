/*
 * Returns null from create, so callers must handle having no layer.
 */
#include "gameUI/activity/boss/DailyBossLayer.h"
#include "engine/Pending.h"

PENDING DailyBossLayer* DailyBossLayer::create() { return nullptr; }
