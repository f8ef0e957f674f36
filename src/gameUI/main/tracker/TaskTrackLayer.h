#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The quest tracker on the left edge, with the team behind its second tab.
class TaskTrackLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{14, 3};
	static TaskTrackLayer* create();
	void CreateGuideFinger(); // points at the first quest
	void setTaskViewVisible(bool visible); // the list of quests alone
};
