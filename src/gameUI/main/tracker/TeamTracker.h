#pragma once
#include "data/records/Hero.h"
#include "gameUI/main/tracker/TrackerPanel.h"
#include <vector>

// A tracker with two tabs: its own tasks, and the player's team.
class TeamTracker : public TrackerPanel {
public:
	enum Tab {
		kTasks,
		kTeam
	};
	static constexpr int kTaskListTag = -3, kTeamListTag = -4;

	static void UpdateAll(); // the store's team has changed: in whichever tracker is there
	virtual void UpdateTeamView(const std::vector<HeroData>& members);
	virtual void SetLayerType(int tab);

protected:
	static constexpr float kListHeight = 228;
	struct Look {
		const char *shownTasks, *coveredTasks; // the first tab's pictures
		float memberWidth;
		engine::Point awayMark; // on the head's frame
		int awaySize;
		bool namesServers; // of members from other servers
		bool showsLockedTeam; // the tab, to a player who is too young for teams
	};
	bool InitTabs(Head head, int priority, const Look& look); // the task list is the caller's to add
	void SetTaskArea(engine::Rect area); // where the first tab takes touches
	static engine::Rect AreaOfList(float top, float height, float width = kWidth);

private:
	void SelectTab(int tag) override;
	void AddMember(const HeroData& member);
	void OnTeamViewCallBack(int row);
	void OptionCallBack(int option, const HeroData& member);
	void TakeTouchesOfTab();
	ObjScrollView* TeamList() const;

	Look m_look{};
	Tab m_tab = kTasks;
	engine::Rect m_taskArea{0, 0, 260, 260}, m_teamArea;
	std::vector<HeroData> m_teamList; // a row each
};
