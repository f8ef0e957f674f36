#pragma once
#include "control/LayerEx.h"
#include "data/records/Marriage.h"

// The couple's two vows, and their rewards.
class ChangxiangSishou : public LayerEx {
public:
	static constexpr int kTag = 1001; // in MarriagePage
	static ChangxiangSishou* create();
	bool init() override;

	void onLoadData(const CoupleVows& vows);

private:
	void ShowLine(int label, const std::string& text); // rich, in its place
	void Claim(int button);

	WIDGET(Menu, m_Menu);
	WIDGETS(Label, m_Label, 9); // spouse, level, value; then of both vows the conditions, the rewards, the buttons' captions
	CoupleVows m_vows;
};
