#pragma once
#include "control/Window.h"
#include "gameUI/activity/RoomWindow.h"

// The rooms of an event: Kunlun, the debate or the boss of all servers.
class KunLunRoomLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{23, 10};
	static KunLunRoomLayer* create();

	void addRoomInfo(const RoomInfo& room);
	void createAllRoom(); // shows what has been added
};
