#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The settings.
class SysSetLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{55, 10};

	void setShowForcePVPState(int state); // whether others may force a fight
	void showDelSucc(); // the account is deleted
	void setTouXiang(int portrait);
	void setTouXiangKuang(int frame);
};
