#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The menu of a wedding, or of the new-year beast.
class MarriageMenu : public LayerEx {
public:
	static constexpr WindowPlace kPlace{5004, 10};
	static MarriageMenu* create();

	enum Button {
		kCandy,
		kLove,
		kTorch = 4,
		kFirecracker
	};
	void setCDTime(int button, int seconds); // until it can be used again
	void setCandyLeftNum(int count);
	void setLoveLeftNum(int count);
	void openMenuNianshou(bool open, bool unused);
};
