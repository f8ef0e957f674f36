#pragma once
#include "control/LayerEx.h"

// The player's marriage.
class MarriagePage : public LayerEx {
public:
	static constexpr int kTag = 115; // in the social window
	static MarriagePage* create();
	void UpdateLayerInfo(); // from the store
};
