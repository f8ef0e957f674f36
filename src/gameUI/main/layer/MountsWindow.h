#pragma once
#include "control/Window.h"

// Only scripts build this window: the game knows no more of it than its place.
struct MountsWindow {
	static constexpr WindowPlace kPlace{36, 10};
};
