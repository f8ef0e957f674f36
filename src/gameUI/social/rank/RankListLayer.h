#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The rankings.
class RankListLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{41, 10};
	static RankListLayer* create();
	void SetIsShowMeiliRank(bool shown); // the ranking of charm
};
