#pragma once
#include "control/LayerEx.h"

class qov_Stream;

// The golden bond: goals that master and apprentice reach by the time they spend together. It is hidden until they have come.
class ShiTuJinduanZhilian : public LayerEx {
public:
	static ShiTuJinduanZhilian* create();
	bool init() override;

	void onReloadData(qov_Stream& body);
	void updateMenu(bool isClaimed);

private:
	bool touchBegan(const engine::Touch&) override { return isVisible(); }
	void Claim();

	WIDGET(Menu, m_shituMenu);
	WIDGET(Label, m_time);
	int m_playerId = 0;
};
