#pragma once
#include "engine/Layer.h"

class LoginNotifyLayer;

// The login console: everything that the player sees before the game.
class LoginMainLayer : public engine::Layer {
public:
	static constexpr int kTag = 1; // in the game scene

	static LoginMainLayer* create();

	void onLoginNotifyCallBack(LoginNotifyLayer* notice, int button, int unused);
};
