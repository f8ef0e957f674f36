#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// A floor of the tower.
class ClimbTowerMonsterLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{67, 10};
	static ClimbTowerMonsterLayer* create();
};
