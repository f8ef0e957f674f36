#pragma once
#include "control/LayerEx.h"

// The first scene: copies and updates resources, then makes way for the game scene.
class qov_check_version : public LayerEx {
public:
	static engine::Scene* scene();
	static std::string GetStorageDirectory(); // asked from the device once; ""
};
