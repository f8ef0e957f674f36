#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct FlyFaryFieldInfo;

// The tracker of the flying fairies.
class TaskTrackFlyFairyLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{16, 3};
	static TaskTrackFlyFairyLayer* create();

	void ReloadTaskInfo(const FlyFaryFieldInfo& field);
};
