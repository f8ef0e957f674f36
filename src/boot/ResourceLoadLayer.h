#pragma once
#include "control/LayerEx.h"

// Covers the screen while a map is loaded.
class ResourceLoadLayer : public LayerEx {
public:
	static constexpr int kTag = 4, kZ = 102; // in the game scene

	static ResourceLoadLayer* create();
};
