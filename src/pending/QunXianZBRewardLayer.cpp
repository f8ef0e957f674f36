/*
 * Makes no reward layer, so callers receive null.
 */
#include "gameUI/activity/boss/QunXianZBRewardLayer.h"
#include "engine/Pending.h"

PENDING QunXianZBRewardLayer* QunXianZBRewardLayer::create() { return nullptr; }
