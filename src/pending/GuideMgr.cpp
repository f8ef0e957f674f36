#include "gameUI/main/GuideMgr.h"
#include "engine/Pending.h"

PENDING void GuideMgr::setLayerTarget(engine::Node*) {}
