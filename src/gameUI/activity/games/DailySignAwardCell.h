#pragma once
#include "control/lists/ListRow.h"

// A row for an award of the calendar, for ScrollViewCell::AddDailyJiangLiCell. Its button is the list's to report.
class DailySignAwardCell : public ListRow {
public:
	static DailySignAwardCell* create();
	bool init() override;

	void SetCallBackFunction(const engine::Callback<int, int>& callback);

private:
	void Ignore() {}

	WIDGET(Menu, m_Menu);
	WIDGET(Label, m_Label);
	WIDGET(Sprite, m_buttonSprite);
	engine::Callback<int, int> m_callback;
};
