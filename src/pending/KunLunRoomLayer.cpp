/*
 * Keeps no rooms: what addRoomInfo gets is lost to a later createAllRoom.
 */
#include "gameUI/activity/events/KunLunRoomLayer.h"
#include "engine/Pending.h"

PENDING void KunLunRoomLayer::addRoomInfo(const RoomInfo&) {}
PENDING KunLunRoomLayer* KunLunRoomLayer::create() { return nullptr; }
PENDING void KunLunRoomLayer::createAllRoom() {}
