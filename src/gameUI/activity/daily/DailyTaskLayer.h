#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The list of daily activities.
class DailyTaskLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{61, 10};
	static DailyTaskLayer* create();
};
