/*
 * Ignores both the power change and the delay, so no timer starts.
 */
#include "control/BattleNumChangeAni.h"
#include "engine/Pending.h"

PENDING void BattleNumChangeAni::DelayShowBattlePowerChange(int, float) {}
