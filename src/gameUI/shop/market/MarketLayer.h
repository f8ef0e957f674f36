#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// The market, where ingots are spent.
class MarketLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{69, 10};
	static MarketLayer* create();

	void UpdateTongBao(); // how many the player has
};
