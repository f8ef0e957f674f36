#include "gameUI/main/TaskTrackFactionLayer.h"
#include "engine/Pending.h"

PENDING TaskTrackFactionLayer* TaskTrackFactionLayer::create() { return nullptr; }
