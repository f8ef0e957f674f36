#pragma once
#include "gameUI/main/tracker/TeamTracker.h"

struct FactionTaskInfo;

// The tracker of a guild's manor: its tasks, and the team. It begins slid out.
class TaskTrackFactionLayer : public TeamTracker {
public:
	static constexpr WindowPlace kPlace{15, 3};
	static TaskTrackFactionLayer* create();
	bool init() override;

	void ReloadTaskList(std::vector<FactionTaskInfo>& tasks); // the store's, whose progress it lowers to the goal; without any it hides

private:
	ObjScrollView* TaskList() const;
	void AddTask(const FactionTaskInfo& task);
	void OnTaskListCallBack(int row);
};
