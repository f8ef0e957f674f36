/*
 * Returns null for the layer; updating a cell does nothing.
 */
#include "gameUI/shop/npc/PetExchangeLayer.h"
#include "engine/Pending.h"

PENDING PetExchangeLayer* PetExchangeLayer::create() { return nullptr; }
PENDING void PetExchangeLayer::updateCellByIndex(int) {}
