#pragma once
#include "control/LayerEx.h"

// The armour, in its window.
class PetArmourPage : public LayerEx {
public:
	static constexpr int kTag = -2; // in PetStanceLayer

	void UpdatePetKaiJiaLayer();
};
