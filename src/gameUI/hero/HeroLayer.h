/*
 * Declares a window layer with its place, its factory and one update call.
 */
#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The hero window.
class HeroLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{33, 10};
	static HeroLayer* create();

	void UpdatebagEquipData();
};
