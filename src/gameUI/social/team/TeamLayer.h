#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// The team window.
class TeamLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{44, 10};
	static TeamLayer* create();
};
