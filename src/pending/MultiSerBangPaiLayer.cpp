/*
 * Implements methods of two classes, the layer and its page; neither loads anything, and create
 * returns null.
 */
#include "gameUI/activity/events/MultiSerBangPaiLayer.h"
#include "engine/Pending.h"

PENDING MultiSerBangPaiLayer* MultiSerBangPaiLayer::create() { return nullptr; }
PENDING void MultiSerBangPaiPageLayer::loadMultiSerInfo(const FactionBattleInfo&) {}
PENDING void MultiSerBangPaiLayer::loadLayerByIndex(int) {}
