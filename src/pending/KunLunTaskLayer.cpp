/*
 * Returns null from create and ignores the task list.
 */
#include "gameUI/activity/events/KunLunTaskLayer.h"
#include "engine/Pending.h"

PENDING KunLunTaskLayer* KunLunTaskLayer::create() { return nullptr; }
PENDING void KunLunTaskLayer::LoadTask(const Tasks&) {}
