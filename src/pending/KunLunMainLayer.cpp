#include "gameUI/activity/events/KunLunMainLayer.h"
#include "engine/Pending.h"

PENDING KunLunMainLayer* KunLunMainLayer::create() { return nullptr; }
