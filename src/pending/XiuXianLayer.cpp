/*
 * No layer is made, and whoever calls create receives null.
 */
#include "gameUI/activity/daily/XiuXianLayer.h"
#include "engine/Pending.h"

PENDING XiuXianLayer* XiuXianLayer::create() { return nullptr; }
