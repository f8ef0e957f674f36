#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The tracker of the flying fairies.
class TaskTrackFlyFairyLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{16, 3};
	static TaskTrackFlyFairyLayer* create();
};
