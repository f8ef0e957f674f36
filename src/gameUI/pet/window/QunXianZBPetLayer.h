#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// The pets that fight in the contest.
class QunXianZBPetLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{2006, 10};
	static QunXianZBPetLayer* create();
};
