#pragma once
#include "control/LayerEx.h"

struct PetData;

// A pet's details.
class ComPetInfoDialog : public LayerEx {
public:
	static ComPetInfoDialog* create();

	void reLoadData(const PetData& pet);
};
