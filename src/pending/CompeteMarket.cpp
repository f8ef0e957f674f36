#include "gameUI/activity/arena/CompeteMarket.h"
#include "engine/Pending.h"

PENDING CompeteMarket* CompeteMarket::create() { return nullptr; }
PENDING void CompeteMarket::SetMarketType(int) {}
PENDING void CompeteMarket::ReloadGoods(const std::vector<MarketGoodsInfo>&) {}
PENDING void CompeteMarket::UpdateLabelContent(int) {}
