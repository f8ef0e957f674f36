#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct LevelUpInfo;

// Celebrates a new level.
class LevelUpDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{76, 99};
	static LevelUpDialog* create();
	void setData(const LevelUpInfo& levelUp);
};
