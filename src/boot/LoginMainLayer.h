#pragma once
#include "engine/Layer.h"

// The login console: everything that the player sees before the game.
class LoginMainLayer : public engine::Layer {
public:
	static constexpr int kTag = 1; // in the game scene

	static LoginMainLayer* create();
};
