#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The rewards of the first seven days. It stays hidden until the server has sent them.
class SevenDayLogLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{77, 10};
	static SevenDayLogLayer* create();
};
