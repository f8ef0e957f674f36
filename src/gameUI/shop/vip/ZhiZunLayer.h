#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The privileges of paying players, with the recharge page.
class ZhiZunLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{71, 10};
	static ZhiZunLayer* create();
};
