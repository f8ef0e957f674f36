#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct RoomInfo {
	int id = 0;
	int players = 0, capacity = 0;
};

// The rooms of an event: Kunlun, the debate or the boss of all servers.
class KunLunRoomLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{23, 10};
	static KunLunRoomLayer* create();

	void addRoomInfo(const RoomInfo& room);
	void createAllRoom(); // shows what has been added
};
