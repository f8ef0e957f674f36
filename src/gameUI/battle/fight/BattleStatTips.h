#pragma once
#include "control/Window.h"

// What a battle has brought, line by line.
class BattleStatTips : public engine::Node {
public:
	static constexpr WindowPlace kPlace{59, 9};
	static BattleStatTips* create();

	void StartPlay();
	void Clear();
};
