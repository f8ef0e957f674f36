#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The rewards for reaching levels.
class LevelUpRewardLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{86, 10};
	static LevelUpRewardLayer* create();
};
