#include "gameUI/activity/LeiTaiLayer.h"
#include "engine/Pending.h"

PENDING LeiTaiLayer* LeiTaiLayer::create() { return nullptr; }
