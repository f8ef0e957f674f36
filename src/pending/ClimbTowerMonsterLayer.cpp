#include "gameUI/battle/ClimbTowerMonsterLayer.h"
#include "engine/Pending.h"

PENDING ClimbTowerMonsterLayer* ClimbTowerMonsterLayer::create() { return nullptr; }
