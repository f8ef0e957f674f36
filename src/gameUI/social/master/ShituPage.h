#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjScrollView.h"
#include "data/records/Activity.h"
#include "data/records/Friends.h"
#include "gameUI/social/master/Stages.h"

struct HeroData;

// The player's master, or his apprentices, and their tasks.
class ShituPage : public LayerEx {
public:
	static constexpr int kTag = 114; // in the social window
	static constexpr int kPopupTag = 100; // in this page
	static constexpr int kPupilsTag = 111, kTasksTag = 112; // in its layout
	static ShituPage* create();
	bool init() override;

	void UpdateLayerInfo(); // from the store
	void LoadTaskList(const std::vector<HelpInfo>& tasks, int playerId);
	void UpdateHideNameState(bool isShown);

private:
	ObjScrollView* AddList(const engine::Node* area, int tag);
	void ShowStage(Side side, const FriendsData& who);
	void ShowMaster(const FriendsData& master);
	void LoadPupilData();

	void OnSelPupil(int row);
	void onCheckPupilInfo(int playerId);
	void DealTaskCellCallBack(int kind, int playerId);
	void ViewMaster();
	void SwitchTitle();
	void ShowStages();

	void AskToDismiss(const HeroData& pupil);
	void AskToLeave();
	void AskToGraduate();
	void Dismiss(engine::Node* question);
	void Leave();
	void Graduate();

	WIDGET(Node, ShifuNode);
	WIDGET(Node, TishiNode); // for who has no relation
	WIDGET(Menu, shifuMenu);
	WIDGET(Menu, lvMenu);
	WIDGETS(Label, titleLab, 2);
	WIDGET(Label, descLab);
	WIDGET(Node, lintLab1); // the lists' areas
	WIDGET(Node, linstLab2);
	WIDGET(Sprite, expBarBack);
	WIDGET(Sprite, expBar);

	engine::RefPtr<ObjScrollView> m_pupilList, m_taskList;
	std::vector<FriendsData> m_pupils; // as the rows show them
	Side m_side = Side::Apprentice;
	int m_stage = 0;
};
