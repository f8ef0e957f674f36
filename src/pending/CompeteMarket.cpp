/*
 * Keeps neither the goods list nor the label number it is given.
 */
#include "gameUI/activity/arena/CompeteMarket.h"
#include "engine/Pending.h"

PENDING void CompeteMarket::ReloadGoods(const std::vector<MarketGoodsInfo>&) {}
PENDING void CompeteMarket::UpdateLabelContent(int) {}
