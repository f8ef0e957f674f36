#pragma once
#include "control/Window.h"
#include "gameUI/activity/RoomWindow.h"

// The rooms of the fishing lake. Entering one leaves it open.
class FishRomeLayer : public RoomWindow {
public:
	static constexpr WindowPlace kPlace{21, 10};
	static FishRomeLayer* create();
	bool init() override;

	void addRoomInfo(int roomId, int players); // the first twenty count
	void createAllRoom(); // shows what has been added

private:
	void EnterRoom(int index) override;

	std::vector<RoomInfo> m_rooms;
};
