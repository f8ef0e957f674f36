#pragma once
#include "engine/Application.h"

// The game as the device sees it: launched once, sent to the background and back.
class GameApplication : public engine::Application {
public:
	GameApplication();
	~GameApplication() override;

	bool applicationDidFinishLaunching() override;
	void applicationDidEnterBackground() override;
	void applicationWillEnterForeground() override;
	void applicationDidChangeFrame() override;

	static void EndGame(); // the player leaves: this frame is the last
};
