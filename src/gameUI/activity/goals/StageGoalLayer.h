#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The stage goals, chapter by chapter.
class StageGoalLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{73, 10};
	static StageGoalLayer* create();

	void ReLoadUnitList();
};
