#pragma once
#include "engine/Application.h"

// Shows every kind of node, until the game's own application is there.
class Demo : public engine::Application {
public:
	bool applicationDidFinishLaunching() override;
	void applicationDidEnterBackground() override;
	void applicationWillEnterForeground() override;
};
