#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Players trade ingots for coins.
class ExchangeLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{5005, 10};
	static ExchangeLayer* create();
};
