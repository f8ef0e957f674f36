/*
 * Gives a null layer, leaves the message's stream unread and ignores VIP changes.
 */
#include "gameUI/shop/welfare/OffLineExpLayer.h"
#include "engine/Pending.h"

PENDING OffLineExpLayer* OffLineExpLayer::create() { return nullptr; }
PENDING void OffLineExpLayer::MSG_UI_INFO(qov_Stream&) {}
PENDING void OffLineExpLayer::UpdateVipState() {}
