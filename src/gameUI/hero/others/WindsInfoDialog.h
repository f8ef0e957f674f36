#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Another player's wings.
class WindsInfoDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{207, 10};
	static WindsInfoDialog* create();
};
