#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The trials of cultivation.
class XiuXianLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{104, 10};
	static XiuXianLayer* create();
};
