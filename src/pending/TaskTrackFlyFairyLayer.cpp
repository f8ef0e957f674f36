#include "gameUI/main/TaskTrackFlyFairyLayer.h"
#include "engine/Pending.h"

PENDING TaskTrackFlyFairyLayer* TaskTrackFlyFairyLayer::create() { return nullptr; }
