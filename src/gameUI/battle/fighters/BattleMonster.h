#pragma once
#include "gameUI/battle/fighters/BattleUnitNode.h"

// A monster, a pet or a holy beast on the field.
class BattleMonster : public BattleUnitNode {
public:
	static BattleMonster* spriteWithData(const BattleUnitData& data, engine::Color nameColor, int stars = 0);
	using BattleUnitNode::init;
	bool init(const BattleUnitData& data, engine::Color nameColor, int stars);

private:
	void AddPetMarks();
	void AddStars(int count);
};
