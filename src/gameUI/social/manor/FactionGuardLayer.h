#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct PlantGuard;

// The guard of a guild's manor or of a home.
class FactionGuardLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{202, 10};
	static FactionGuardLayer* create();

	void UpdateLayerInfo(const PlantGuard& guard); // when it shows that post
};
