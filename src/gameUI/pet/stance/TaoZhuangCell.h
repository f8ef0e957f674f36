#pragma once
#include "control/LayerEx.h"

// What a set of armour gives now, and at its next level.
class TaoZhuangCell : public LayerEx {
public:
	static TaoZhuangCell* create();
	bool init() override;

	void getShowText(int level, int next, int piecesAbove);

private:
	void ShowBlock(int firstLabel, int level, const std::string& progress);
	void Close() { removeFromParent(); }

	WIDGET(Menu, m_Menu);
	WIDGETS(Label, m_Label, 10); // two blocks of four, and two captions
};
