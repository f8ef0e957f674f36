#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

class PetLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{35, 10};

	void UpdatePetLayer(); // the open page
};
