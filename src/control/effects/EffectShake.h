/*
 * An action that shakes its target around the place where it stood at the start, with a strength
 * for each axis.
 */
#pragma once
#include "engine/Action.h"
#include "engine/Types.h"

// Shakes a node, the longer the harder, and puts it back.
class CEffectShake : public engine::Action {
public:
	static CEffectShake* create(float duration, float strength) { return createWithStrength(duration, strength, strength); }
	static CEffectShake* createWithStrength(float duration, float strengthX, float strengthY);

	void startWithTarget(engine::Node* target) override;
	void update(float t) override;
	void stop() override;

private:
	// Private, so that a shake comes from the create functions, which also arrange its release at
	// the end of the frame.
	CEffectShake(float duration, engine::Point strength) : Action(duration), m_strength(strength) {}
	// The start is set in startWithTarget and holds nothing useful before.
	engine::Point m_strength, m_start;
};
