#pragma once
#include "control/LayerEx.h"

// The hero's attributes, in the hero window.
class HeroStatePage : public LayerEx {
public:
	static constexpr int kTag = -2; // in the hero window, as the other pages

	void UpdateState();
};
