#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The market, where ingots are spent.
class MarketLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{69, 10};

	void UpdateTongBao(); // how many the player has
};
