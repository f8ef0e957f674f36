#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// What can be done with a plant.
class PlantOprLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{200, 201};
	static PlantOprLayer* create();
};
