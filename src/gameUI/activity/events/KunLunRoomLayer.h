#pragma once
#include "control/Window.h"
#include "gameUI/activity/RoomWindow.h"

// The rooms of an event: Kunlun, the debate or the boss of all servers. Which one, the hero's scene says each time.
class KunLunRoomLayer : public RoomWindow {
public:
	static constexpr WindowPlace kPlace{23, 10};
	static void OpenAndAsk(); // nothing outside these events
	static KunLunRoomLayer* create();
	bool init() override;

	using RoomWindow::ShowRooms;

private:
	void EnterRoom(int index) override;
};
