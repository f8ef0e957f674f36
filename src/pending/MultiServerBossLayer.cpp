/*
 * Returns null from create and leaves the boss list unread.
 */
#include "gameUI/activity/boss/MultiServerBossLayer.h"
#include "engine/Pending.h"

PENDING MultiServerBossLayer* MultiServerBossLayer::create() { return nullptr; }
PENDING void MultiServerBossLayer::LoadBossList(qov_Stream&) {}
