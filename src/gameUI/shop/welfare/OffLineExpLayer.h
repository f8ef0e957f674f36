#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

class qov_Stream;

// Experience for the time that the player was away.
class OffLineExpLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{66, 10};
	static OffLineExpLayer* create();

	void MSG_UI_INFO(qov_Stream& body); // a whole reply, from its operation on
	void UpdateVipState();
};
