#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The pets that fight in the contest.
class QunXianZBPetLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{2006, 10};
	static QunXianZBPetLayer* create();
};
