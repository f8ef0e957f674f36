#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Shows new wings, or a new artifact.
class GetFirstWingsPopLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{208, 10};
	static GetFirstWingsPopLayer* create();
};
