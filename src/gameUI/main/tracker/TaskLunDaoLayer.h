#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The tracker of a debate.
class TaskLunDaoLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{17, 3};
	static TaskLunDaoLayer* create();
};
