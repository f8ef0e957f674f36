/*
 * The create call gives null, so callers must do without the layer.
 */
#include "gameUI/main/tracker/TaskLunDaoLayer.h"
#include "engine/Pending.h"

PENDING TaskLunDaoLayer* TaskLunDaoLayer::create() { return nullptr; }
