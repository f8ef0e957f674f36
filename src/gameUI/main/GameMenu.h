#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The main menu.
class GameMenu : public LayerEx {
public:
	static constexpr WindowPlace kPlace{12, 3};
	static GameMenu* create();

	void TurnOnButtonByLevel(int level);
};
