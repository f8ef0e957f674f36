#include "gameUI/activity/FishControlLayer.h"
#include "engine/Pending.h"

PENDING FishControlLayer* FishControlLayer::create() { return nullptr; }
