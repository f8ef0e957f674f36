#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// The forge.
class DuanZaoLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{39, 10};
	static DuanZaoLayer* create();
};
