#pragma once
#include "control/lists/ListRow.h"

// A row of the list of skill books: the skill that a book teaches, and a button to learn it.
class PetSkillCell : public ListRow {
public:
	static PetSkillCell* create();
	bool init() override;

	void ShowSkill(int skillId);
	void SetCallBackFunction(const engine::Callback<int, int>& learn) { m_learn = learn; } // gets 0 and the row's z

private:
	void onTouchMenu() { m_learn(0, z()); }

	WIDGET(Menu, m_jinengcellMenu);
	WIDGET(Label, m_jinengmincheng);
	WIDGET(Label, m_shuoming);
	engine::Callback<int, int> m_learn;
};
