/*
 * Creation yields null, and reloading ignores the field information it is given.
 */
#include "gameUI/main/tracker/TaskTrackFlyFairyLayer.h"
#include "engine/Pending.h"

PENDING TaskTrackFlyFairyLayer* TaskTrackFlyFairyLayer::create() { return nullptr; }
PENDING void TaskTrackFlyFairyLayer::ReloadTaskInfo(const FlyFaryFieldInfo&) {}
