#include "gameUI/shop/ShopLayer.h"
#include "engine/Pending.h"

PENDING void ShopLayer::UpdateShopMoney() {}
