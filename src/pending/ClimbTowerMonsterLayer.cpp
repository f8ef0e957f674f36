/*
 * Returns null from create, so callers must test the pointer first.
 */
#include "gameUI/battle/tower/ClimbTowerMonsterLayer.h"
#include "engine/Pending.h"

PENDING ClimbTowerMonsterLayer* ClimbTowerMonsterLayer::create() { return nullptr; }
