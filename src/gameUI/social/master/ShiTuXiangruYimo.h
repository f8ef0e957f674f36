#pragma once
#include "control/LayerEx.h"
#include <cstdint>

// The master's share of what an apprentice earns, by the stage.
class ShiTuXiangruYimo : public LayerEx {
public:
	static ShiTuXiangruYimo* create();
	bool init() override;

	void onReloadData(int stage, int64_t coins, int64_t ingots); // this stage counts from 1

private:
	void ShowShares(int button);

	WIDGET(Menu, m_shituMenu);
	WIDGET(Label, m_jbpercent);
	WIDGET(Label, m_ybpercent);
	WIDGET(Label, m_jinbi);
	WIDGET(Label, m_yuanbao);
};
