#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

class qov_Stream;

// Exchanges what an event drops for rewards.
class WelFareExchangeLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{89, 10};
	static WelFareExchangeLayer* create();

	void UpdateLayerInfo(qov_Stream& body);
};
