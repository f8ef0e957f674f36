/*
 * Collects the fishing rooms as they are reported, shows them together in rows, and turns a chosen
 * index into a request to enter.
 */
#include "gameUI/activity/fishing/FishRomeLayer.h"
#include "net/activity/Fishing.h"

static constexpr int kTextTitle = 25036;
static constexpr int kRows = 5, kCapacity = 25;

FishRomeLayer* FishRomeLayer::create() { return engine::Create<FishRomeLayer>(); }

bool FishRomeLayer::init() { return InitRooms(kTextTitle, {-132}); } // before the panels on the map, also those that come later

void FishRomeLayer::addRoomInfo(int roomId, int players) {
	// Rooms beyond the limit are dropped silently, so m_rooms can't outgrow the rows.
	if (int(m_rooms.size()) < kRows * kColumns) m_rooms.push_back({roomId, players, kCapacity});
}

void FishRomeLayer::createAllRoom() { ShowRooms(m_rooms, kRows); }

void FishRomeLayer::EnterRoom(int index) { AskFishing(FishingOp::kEnter, m_rooms[size_t(index)].id); }
