#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Reveals the pets that were drawn.
class PetShowLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{94, 100};
	static PetShowLayer* create();
	void StartDraw(int displayType);
	void setShowShare(int displayType); // offers to tell others
};
