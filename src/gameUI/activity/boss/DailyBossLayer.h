#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The bosses of the day.
class DailyBossLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{75, 10};
	static DailyBossLayer* create();
};
