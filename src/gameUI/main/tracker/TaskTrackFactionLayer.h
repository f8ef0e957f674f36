#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The tracker of a guild's manor.
class TaskTrackFactionLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{15, 3};
	static TaskTrackFactionLayer* create();
};
