#pragma once
#include "control/LayerEx.h"

struct ShiTuQcyl;

// The levels by which an apprentice outgrows his master.
class ShiTuQingchuYulan : public LayerEx {
public:
	static ShiTuQingchuYulan* create();
	bool init() override;

	void onReloadData(const ShiTuQcyl& pupil);

private:
	WIDGET(Menu, m_shituMenu);
	WIDGET(Label, m_name);
	WIDGET(Label, m_level);
	WIDGET(Label, m_power);
};
