#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// The arena.
class CompeteMainLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{48, 10};
	static CompeteMainLayer* create();
};
