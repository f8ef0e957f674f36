#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Lists what the player could improve right now.
class ImproveDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{72, 10};
	static ImproveDialog* create();

	void LoadImproveDialog();
};
