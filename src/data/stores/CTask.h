#pragma once
#include "data/records/Task.h"
#include <vector>

class CTask {
public:
	std::vector<TaskData> tasks; // accepted
	std::vector<TaskTrackData> trackList; // accepted, as the tracker shows them
	std::vector<TaskTrackData> ungetList; // on offer
	std::vector<TaskTrackData> specialList; // one at most
	std::vector<TaskTrackData> useItemList; // done by using an item at a place

	TaskTrackData* FindUngetTaskData(int id);
	bool IsUngetTaskInfo() const; // something on offer, none of it of type 0
};

CTask& QuestStore();
