#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The awards for clearing a floor of the tower for the first time (CClimbTower).
class ClimbTowerFirstPassLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{83, 10};
	static ClimbTowerFirstPassLayer* create();
	bool init() override;

	void ShowAwardInfo();

private:
	void Share();
	void Close();

	WIDGET(Menu, m_anjianMenu);
	WIDGET(Label, m_Label4); // the floor
	WIDGETS(Label, m_Ldbel, 3); // the awards' counts
};
