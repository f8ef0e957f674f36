#pragma once
#include "control/Window.h"

class AllServerBanner : public engine::Node {
public:
	static constexpr WindowPlace kPlace{20000, 20000};
};
