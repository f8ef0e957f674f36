#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// The guild window.
class BangPaiLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{49, 10};
	static BangPaiLayer* create();

	void LoadLayerByIndex(int tab);
	void UpdateMyFactionInfo(); // shows the own guild anew
};
