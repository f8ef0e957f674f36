/*
 * Yields a null layer, and ShowAwardInfo displays nothing.
 */
#include "gameUI/battle/tower/ClimbTowerFirstPassLayer.h"
#include "engine/Pending.h"

PENDING ClimbTowerFirstPassLayer* ClimbTowerFirstPassLayer::create() { return nullptr; }
PENDING void ClimbTowerFirstPassLayer::ShowAwardInfo() {}
