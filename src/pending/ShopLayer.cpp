/*
 * Opens no shop: create returns null, and the type and selected item aren't stored.
 */
#include "gameUI/shop/npc/ShopLayer.h"
#include "engine/Pending.h"

PENDING ShopLayer* ShopLayer::create() { return nullptr; }
PENDING void ShopLayer::SelectItem(int) {}
PENDING void ShopLayer::SetShopType(int) {}
PENDING void ShopLayer::UpdateShopMoney() {}
