#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct HeroData;

// Another player.
class HeroInfoLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{52, 101};
	static HeroInfoLayer* CreateWithData(const HeroData& hero);

	void SetPriority(int priority);
};
