#pragma once
#include "data/records/Task.h"
#include "gameUI/main/tracker/TeamTracker.h"

class ScrollViewNode;

// The quest tracker on the left edge, with the team behind its second tab.
class TaskTrackLayer : public TeamTracker {
public:
	static constexpr WindowPlace kPlace{14, 3};
	static constexpr int kFingerTag = -2;
	static TaskTrackLayer* create();
	bool init() override;

	void ReloadTaskList(); // from the store
	void SetLayerType(int tab) override; // the next tracker opens on it too
	void UpdateTeamView(const std::vector<HeroData>& members) override;
	void CreateGuideFinger(); // points at the first quest, for young heroes
	void RemoveGuideFinger() { removeChildByTag(kFingerTag); }
	void SetHide(bool hidden) { setVisible(!hidden); }
	void setTaskViewVisible(bool visible); // the list of quests alone

private:
	void BuildRows(const std::vector<const TaskTrackData*>& quests);
	static engine::Node* MakeRow(const TaskTrackData& quest);
	void OnTaskListCallBack(int row);
	void ShowRing(bool shows);
	void HideEffectMod();
	void reShowEffectMod() { ShowRing(true); }

	engine::RefPtr<ScrollViewNode> m_quests;
	std::vector<TaskTrackData> m_taskList; // a row each
	int m_ringIndex = -1; // the row of the main quest, which has a ring
};
