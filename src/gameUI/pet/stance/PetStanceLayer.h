#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// Armour and gems of the pets.
class PetStanceLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{210, 10};

	void UpdateStanceLayer(); // the open tab
};
