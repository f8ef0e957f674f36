#pragma once
#include "control/LayerEx.h"

// The five grades of the ring, and what each adds.
class HejiShuangxiu : public LayerEx {
public:
	static constexpr int kTag = 1000; // in MarriagePage
	static HejiShuangxiu* create();
	bool init() override;

	void onLoadData(int grade); // from 0

private:
	void ShowBonus(int button);

	WIDGET(Menu, m_Menu);
	WIDGET(Label, m_Label1);
};
