#include "gameUI/activity/StageGoalLayer.h"
#include "engine/Pending.h"

PENDING void StageGoalLayer::ReLoadUnitList() {}
