#include "gameUI/activity/boss/MultiServerBossLayer.h"
#include "engine/Pending.h"

PENDING MultiServerBossLayer* MultiServerBossLayer::create() { return nullptr; }
