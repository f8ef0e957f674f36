#pragma once
#include "control/LayerEx.h"

// The Kunlun event's panel on the map.
class KunLunMainLayer : public LayerEx {
public:
	static constexpr int kTag = -8; // in the main menu
	static KunLunMainLayer* create();
};
