#pragma once
#include "control/LayerEx.h"

// What an artifact gives, in an item's popup.
class StageShenQiInfoLayer : public LayerEx {
public:
	bool init() override;
	void ShowShenQiInfo(int index);

private:
	WIDGET(Menu, m_wupinPopupMenu);
	WIDGETS(Label, m_nameLabel, 4);
	WIDGET(Node, m_wupinSprite);
	WIDGETS(Node, m_Sprite, 3);
};
