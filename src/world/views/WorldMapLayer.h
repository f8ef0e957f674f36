#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The map of the whole world.
class WorldMapLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{46, 10};
	static WorldMapLayer* create();
};
