/*
 * Yields a null layer, and the gift data is not kept.
 */
#include "gameUI/shop/welfare/FriendGavingLayer.h"
#include "engine/Pending.h"

PENDING FriendGavingLayer* FriendGavingLayer::create() { return nullptr; }
PENDING void FriendGavingLayer::updateData(const SendGiftData&) {}
