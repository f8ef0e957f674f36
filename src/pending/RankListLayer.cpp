/*
 * Returns null for the list and forgets the rank flag.
 */
#include "gameUI/social/rank/RankListLayer.h"
#include "engine/Pending.h"

PENDING RankListLayer* RankListLayer::create() { return nullptr; }
PENDING void RankListLayer::SetIsShowMeiliRank(bool) {}
