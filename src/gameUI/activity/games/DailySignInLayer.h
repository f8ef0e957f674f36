#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The calendar in which the player signs every day.
class DailySignInLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{62, 10};
	static DailySignInLayer* create();
};
