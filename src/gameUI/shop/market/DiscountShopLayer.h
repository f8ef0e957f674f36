#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Wares at a discount, for a time.
class DiscountShopLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{96, 10};
	static DiscountShopLayer* create();
};
