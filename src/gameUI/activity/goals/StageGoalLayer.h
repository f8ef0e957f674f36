#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "control/lists/ObjGridScrollView.h"
#include "control/lists/ObjScrollView.h"

class qov_Stream;
struct SingleStageTarget;

// The stage goals, chapter by chapter. Each chapter ends with an artifact.
class StageGoalLayer : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{73, 10};
	static StageGoalLayer* create(); // tolua_export
	bool init() override;

	void ReLoadUnitList();
	void DealMsgStageGoalInfo(qov_Stream& body); // what was reached or taken, from the operation on; the store knows it already

private:
	void OnClickUnitList(int index);
	void ShowArtifact(int index);
	void UpdateUnitBtn();
	void ReLoadTargetList(int selected = 1); // from 1
	void OnClickTargetList(int row);
	void ShowGoalReward(const SingleStageTarget& goal);
	const SingleStageTarget* SelectedGoal() const;
	void Congratulate(int artifact);
	void ShowShenQiLayer();
	void ShowRewardItem();
	void ClaimGoal();
	void ShowArtifactInfo();
	void ClaimArtifact();

	WIDGET(Menu, m_shengqiMenu);
	WIDGET(Sprite, m_lingquSprite1); // the caption of the goal's button
	WIDGET(Sprite, m_lingquSprite2); // and of the artifact's
	engine::RefPtr<ObjGridScrollView> m_grid;
	engine::RefPtr<ObjScrollView> m_list;
	int m_artifact = -1; // on show
	int m_goalNumber = 0; // in its list, from 1
	int m_claimed = 0; // the artifact that the question is about
}; // tolua_export
