/*
 * Returns null from create; test the pointer before adding it.
 */
#include "gameUI/hero/forge/DuanZaoLayer.h"
#include "engine/Pending.h"

PENDING DuanZaoLayer* DuanZaoLayer::create() { return nullptr; }
