#pragma once
#include "control/LayerEx.h"

// Picks the quality that the escort's draws go on until. A tap beside it closes it.
class ConvoyQualityDialog : public LayerEx {
public:
	static ConvoyQualityDialog* create();
	bool init() override;

	void setCallBack(const engine::Callback<int>& picked) { m_picked = picked; } // 0 is the second quality, 3 the best

private:
	void Pick(int button);
	bool touchBegan(const engine::Touch& touch) override;

	WIDGET(Menu, m_anjianMenu);
	engine::Callback<int> m_picked;
};
