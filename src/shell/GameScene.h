#pragma once
#include "engine/Layer.h"

// The one scene of the game.
class GameScene : public engine::Scene {
public:
	static GameScene* sharedGameScene(); // null before it exists and after the application has ended it
	void StartRemoveUnsedTexTimer(); // 3 s later, textures that nobody uses are dropped; asked again, the wait begins anew
};
