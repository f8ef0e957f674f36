#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

class PetLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{35, 10};
	static PetLayer* create();

	void UpdatePetLayer(); // the open page
};
