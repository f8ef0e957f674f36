#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "data/records/Battle.h"

// A battle. It covers the map while it lasts.
class BattleLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{31, 9000};
	static BattleLayer* create();

	inline static BattleParams _Params;

	bool IsEnded() const; // the server has ended it; its last rounds may still play
	void OnMyHeroDeath(); // ends at once, or after the action that is being shown
	void updateMenuHeroSkills();
};
