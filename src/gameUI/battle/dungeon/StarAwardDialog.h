#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The stars that the fight with a daily boss has brought.
class StarAwardDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{92, 10};
	static StarAwardDialog* create();
};
