#pragma once
#include "gameUI/main/tracker/ActivityTracker.h"

class qov_Stream;

// The tracker of a tournament: the two who fight, and their scores.
class TaskWWDXLayer : public ActivityTracker {
public:
	static constexpr WindowPlace kPlace{18, 3};
	static TaskWWDXLayer* create();
	bool init() override;

	void ReadWWDXInfo(qov_Stream& body); // behind the operation
};
