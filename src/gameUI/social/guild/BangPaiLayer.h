#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The guild window.
class BangPaiLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{49, 10};
	static BangPaiLayer* create();

	void LoadLayerByIndex(int tab);
	void UpdateMyFactionInfo(); // shows the own guild anew
};
