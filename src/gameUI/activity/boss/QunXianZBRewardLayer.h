#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The awards for the contest's stars.
class QunXianZBRewardLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{2005, 10};
	static QunXianZBRewardLayer* create();
};
