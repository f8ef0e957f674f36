/*
 * Moves a node to a random place around its start on each update and puts it back on stop. The
 * start is read when the action gets its target, so anything else that moves the node meanwhile is
 * overridden.
 */
#include "control/effects/EffectShake.h"
#include "engine/Node.h"
#include <cstdlib>

CEffectShake* CEffectShake::createWithStrength(float duration, float strengthX, float strengthY) {
	auto* shake = new CEffectShake(duration, {strengthX, strengthY});
	engine::releaseAtFrameEnd(shake);
	return shake;
}

void CEffectShake::startWithTarget(engine::Node* target) {
	Action::startWithTarget(target);
	m_start = target->position();
}

// Up to two thirds of the strength to either side.
static float Offset(float strength, float t) {
	// lrand48 gives 0 to 2^31 - 1, so this is from 0 to 1.
	const float random = float(lrand48()) / 2147483648.f;
	// For strength 9 this is within 3 to either side at half time, and within 6 at the end.
	return (random * 2 - 1) * strength * t * 2 / 3;
}

void CEffectShake::update(float t) { target()->setPosition(m_start + engine::Point{Offset(m_strength.x, t), Offset(m_strength.y, t)}); }

void CEffectShake::stop() {
	if (target()) target()->setPosition(m_start);
	Action::stop();
}
