#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The bag window.
class BagLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{105, 10};
	static BagLayer* create();

	void UpdatePackageData(int slot);
};
