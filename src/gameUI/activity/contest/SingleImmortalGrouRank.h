#pragma once
#include "control/LayerEx.h"
#include "gameUI/activity/contest/SoloGroup.h"
#include "shell/helpers/AwaitedAnswer.h"

// The ranking of a group of the solo challenge; its arrows slide to the neighbours'. Its opener places it.
class SingleImmortalGrouRank : public LayerEx {
public:
	enum Tag {
		kClose = 100,
		kPrevious,
		kNext
	};
	static SingleImmortalGrouRank* create();
	bool init() override;
	void changeGroup(const std::vector<GroupRankInfo>& rows, int group);

private:
	engine::MenuItem* AddKey(int tag, const char* picture, engine::Point at, const engine::Callback<int>& tapped, int step);
	void AskNeighbour(int step);
	void EndSlide();

	engine::RefPtr<engine::MenuItem> m_previous, m_next;
	engine::RefPtr<engine::Node> m_clip, m_list, m_leaving;
	AwaitedAnswer m_answer;
	int m_group = 0;
};
