/*
 * Creates no reward layer; the null result needs a test.
 */
#include "gameUI/shop/welfare/LevelUpRewardLayer.h"
#include "engine/Pending.h"

PENDING LevelUpRewardLayer* LevelUpRewardLayer::create() { return nullptr; }
