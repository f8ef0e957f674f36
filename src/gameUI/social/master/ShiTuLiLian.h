/*
 * Declares the window whose four lines onReloadData fills for one apprentice.
 */
#pragma once
#include "control/LayerEx.h"

class qov_Stream;

// An apprentice's trials, one for each stage.
class ShiTuLiLian : public LayerEx {
public:
	static ShiTuLiLian* create();
	bool init() override;

	void onReloadData(qov_Stream& body, int playerId);

private:
	WIDGET(Menu, m_shituMenu);
	// The layout's names count from 1 and the stages from 0: stage 0 is m_task1Label.
	Widget<engine::Label> m_lines[4] = {{this, "m_task1Label"}, {this, "m_task2Label"}, {this, "m_task3Label"}, {this, "m_task4Label"}};
};
