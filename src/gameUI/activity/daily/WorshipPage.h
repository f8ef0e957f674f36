#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "data/records/Arena.h"
#include "shell/helpers/AwaitedAnswer.h"

// The player of a statue: he can be praised or despised, and the last ten who did are listed.
class WorshipPage : public LayerEx {
public:
	static constexpr WindowPlace kPlace{97, 10};
	static constexpr int kListTag = 111;
	static WorshipPage* create();
	bool init() override;

	void UpdateLayer(const WorshipPageInfo& page);

private:
	void ShowRank(int rank);
	void Worship(int button);
	void ViewStatuePlayer();
	void ViewWorshipper(int row);

	WIDGET(Menu, m_Menu);
	WIDGET(Label, m_praise);
	WIDGET(Label, m_despise);
	WIDGET(Label, m_nameLabel);
	WorshipPageInfo m_page;
	AwaitedAnswer m_answer;
};
