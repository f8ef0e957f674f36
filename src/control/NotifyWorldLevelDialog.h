#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct WorldLevelData;

// The level of the server's world.
class NotifyWorldLevelDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{203, 10};
	static NotifyWorldLevelDialog* create();

	void setData(const WorldLevelData& data); // closes when there is nothing to show
};
