#include "gameUI/shop/MarketLayer.h"
#include "engine/Pending.h"

PENDING void MarketLayer::UpdateTongBao() {}
