#include "gameUI/battle/BattleLayer.h"
#include "engine/Pending.h"

PENDING BattleLayer* BattleLayer::create() { return nullptr; }
PENDING void BattleLayer::OnMyHeroDeath() {}
