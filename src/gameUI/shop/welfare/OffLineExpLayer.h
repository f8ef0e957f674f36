#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Experience for the time that the player was away.
class OffLineExpLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{66, 10};
	static OffLineExpLayer* create();
};
