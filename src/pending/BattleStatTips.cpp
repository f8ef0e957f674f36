/*
 * Yields null tips, and StartPlay and Clear need no particular order.
 */
#include "gameUI/battle/fight/BattleStatTips.h"
#include "engine/Pending.h"

PENDING BattleStatTips* BattleStatTips::create() { return nullptr; }
PENDING void BattleStatTips::StartPlay() {}
PENDING void BattleStatTips::Clear() {}
