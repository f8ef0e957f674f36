#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Donations of spirit energy.
class AnimaDonateLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{68, 10};
	static AnimaDonateLayer* create();
};
