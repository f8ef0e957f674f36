#pragma once
#include "gameUI/battle/fighters/BattleUnitNode.h"

// A grey double that a skill or a protector sends out. It only looks like its fighter, and each of its ways ends with its removal.
class FighterCopy : public engine::Node {
public:
	// On the field, where the fighter stands. A ghost time above 0 gives it a trail.
	static FighterCopy* SendOut(const BattleUnitNode& fighter, int state, float ghostTime);
	using Node::init;
	bool init(const BattleUnitNode& fighter, int state);

	const StepTimes& Times() const { return m_times; } // of its first state
	void FlyBack(); // to where its fighter is then
	void StrikeAndFlyBack(int state);
	static float StrikeAndFlyBackTime() { return Paced(0.7f); }

private:
	void PlaySplitAnimate(int state);
	void Return(float wait, float time);

	engine::WeakPtr<const BattleUnitNode> m_fighter;
	engine::RefPtr<FighterModel> m_model;
	StepTimes m_times;
};
