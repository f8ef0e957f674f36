#pragma once
#include "gameUI/activity/events/KunLunTaskLayer.h"
#include "gameUI/main/tracker/ActivityTracker.h"

class qov_Stream;

// The tracker of a debate: two groups of three tasks, and the time until the next boss.
class TaskLunDaoLayer : public ActivityTracker {
public:
	static constexpr WindowPlace kPlace{17, 3};
	enum Tag { // on the cell; the second group's are one less than the first's
		kClock = -4,
		kBar = -6,
		kValue = -7,
		kDoneCount = -9,
		kStatus = -11
	};
	static TaskLunDaoLayer* create();
	bool init() override;

	void ReadLunDaoInfo(qov_Stream& body); // behind LunDaoOp::kInfo
	void updateTask(int kind, int value, int index); // what LunDaoOp::kTask says

private:
	struct Group {
		KunLunTaskLayer::Tasks tasks;
		int value = 0;
		int DoneCount() const;
	};
	void ReloadTaskInfo();
	void ShowValue(int group);
	void FinishTask(int group, int index);
	void OpenTasks(int group);

	Group m_groups[2];
	Deadline m_end; // of the wait for the next boss
	int m_totalTime = 0;
};
