#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The settings.
class SysSetLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{55, 10};

	void showDelSucc(); // the account is deleted
};
