/*
 * Returns null for the layer and reloads no units.
 */
#include "gameUI/activity/goals/StageGoalLayer.h"
#include "engine/Pending.h"

PENDING void StageGoalLayer::ReLoadUnitList() {}
PENDING StageGoalLayer* StageGoalLayer::create() { return nullptr; }
