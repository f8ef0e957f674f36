#include "gameUI/battle/BattleStatTips.h"
#include "engine/Pending.h"

PENDING void BattleStatTips::StartPlay() {}
