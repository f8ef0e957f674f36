#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Recharge in the edition that pays through a card service. Either way is the Java side's; the page stays open meanwhile.
class WendaLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{211, 10};
	static WendaLayer* create();
	bool init() override;

private:
	void Pay(int button);

	WIDGET(Menu, m_okmenu);
};
