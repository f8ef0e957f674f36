#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjScrollView.h"
#include "data/records/Faction.h"

std::string getGroupByNum(int group); // its caption

// Who takes part in the guild battle between servers, and on what conditions: in its groups, or in its final.
class MultiSerBangPaiPageLayer : public LayerEx {
public:
	static constexpr int kTag = 202, kTextTitle = 15245;
	using LayerEx::init;
	bool init(bool isFinal);

	void loadMultiSerInfo(const FactionBattleInfo& battle);

private:
	void ShowConditions();
	void CreateCell(ObjScrollCell* row, int index);
	void ShowRules();
	void Enter();

	WIDGET(Menu, m_menu);
	WIDGET(Label, m_bpTitle);
	WIDGET(Label, m_bplevel); // the four conditions
	WIDGET(Label, m_bpscore);
	WIDGET(Label, m_bpmylevel);
	WIDGET(Label, m_bpjointime);
	WIDGET(Label, m_bptwo);
	WIDGET(Label, m_bpthree);
	WIDGET(Label, m_bpfour);
	WIDGET(Label, m_bpopen);
	WIDGET(Label, m_bpdesc);
	engine::RefPtr<ObjScrollView> m_list;
	engine::RefPtr<engine::Node> m_closedLook[2]; // of the button that enters, at rest and pressed
	FactionBattleInfo m_battle;
	float m_secondLineY = 0; // in the layout
	bool m_isFinal = false;
};
