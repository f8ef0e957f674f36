#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The award for the first to clear a floor of the tower.
class ClimbTowerFirstPassLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{83, 10};
	static ClimbTowerFirstPassLayer* create();

	void ShowAwardInfo();
};
