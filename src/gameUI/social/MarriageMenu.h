#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The menu of a wedding, or of the new-year beast.
class MarriageMenu : public LayerEx {
public:
	static constexpr WindowPlace kPlace{5004, 10};
	static MarriageMenu* create();

	void openMenuNianshou(bool open, bool unused);
};
