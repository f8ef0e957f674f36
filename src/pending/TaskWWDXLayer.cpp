#include "gameUI/main/TaskWWDXLayer.h"
#include "engine/Pending.h"

PENDING TaskWWDXLayer* TaskWWDXLayer::create() { return nullptr; }
