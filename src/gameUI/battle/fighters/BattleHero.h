#pragma once
#include "gameUI/battle/fighters/BattleUnitNode.h"

// A player's hero on the field.
class BattleHero : public BattleUnitNode {
public:
	static BattleHero* spriteWithData(const BattleUnitData& data);
	using BattleUnitNode::init;
	bool init(const BattleUnitData& data);

	void upDateZhaoZi(); // the ring of the player's shield
};
