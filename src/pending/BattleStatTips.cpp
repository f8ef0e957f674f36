#include "gameUI/battle/BattleStatTips.h"
#include "engine/Pending.h"

PENDING BattleStatTips* BattleStatTips::create() { return nullptr; }
PENDING void BattleStatTips::StartPlay() {}
