#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The game's help.
class HelpLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{60, 10};
	static HelpLayer* create();

	void ReloadTitleData(); // the texts have changed
};
