#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Treasure maps.
class CangBaotuPage : public LayerEx {
public:
	static constexpr WindowPlace kPlace{98, 10};
	static CangBaotuPage* create();

	void UpdateCangbaoLayer(); // shows the store's state
};
