#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The arena's points and commands.
class LeiTaiLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{80, 10};
	static LeiTaiLayer* create();
};
