#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// The bag window.
class BagLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{105, 10};
	static BagLayer* create();

	void UpdatePackageData(int slot);
};
