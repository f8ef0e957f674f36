#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The tracker of a tournament.
class TaskWWDXLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{18, 3};
	static TaskWWDXLayer* create();
};
