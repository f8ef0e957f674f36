#include "gameUI/activity/DailyBossLayer.h"
#include "engine/Pending.h"

PENDING DailyBossLayer* DailyBossLayer::create() { return nullptr; }
