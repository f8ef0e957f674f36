#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// Armour and gems of the five fighting positions. The pet window opens it in its own place.
class PetStanceLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{210, 10};
	static PetStanceLayer* create();
	bool init() override;

	void UpdateStanceLayer(); // the open tab
};
