/*
 * The create call yields null, so its result needs a test before use.
 */
#include "gameUI/main/tracker/TaskTrackFactionLayer.h"
#include "engine/Pending.h"

PENDING TaskTrackFactionLayer* TaskTrackFactionLayer::create() { return nullptr; }
