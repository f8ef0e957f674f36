#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Founds a guild.
class BangPaiCreateLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{50, 10};
	static BangPaiCreateLayer* create();

	void CreateCost(int cost);
	void SetItemMode(); // an item pays for it
};
