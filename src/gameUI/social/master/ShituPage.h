#pragma once
#include "control/LayerEx.h"

// The player's master, or his apprentices.
class ShituPage : public LayerEx {
public:
	static constexpr int kTag = 114; // in the social window
	static ShituPage* create();
	void UpdateLayerInfo(); // from the store
};
