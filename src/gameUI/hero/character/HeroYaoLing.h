#pragma once
#include "control/LayerEx.h"

// The spirit core, in the hero window.
class HeroYaoLing : public LayerEx {
public:
	static constexpr int kTag = -2; // in the hero window, as the other pages

	void uploadYaoLingInfo(int cost, int value);
};
