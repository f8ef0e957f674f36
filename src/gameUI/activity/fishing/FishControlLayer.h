#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The fishing player's rod and basket.
class FishControlLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{17, 10};
	static FishControlLayer* create();
};
