#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The gifts for time spent in the game.
class welfareOnLineAwardLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{103, 10};
	static welfareOnLineAwardLayer* create();
};
