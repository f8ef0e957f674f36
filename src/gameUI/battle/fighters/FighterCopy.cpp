/*
 * Puts a grey double of a fighter on the field, lets it play a state and brings it home. SendOut
 * makes it; FlyBack or StrikeAndFlyBack must follow, as both end in Return, which removes it.
 */
#include "gameUI/battle/fighters/FighterCopy.h"
#include "control/kit/Once.h"

using namespace engine;

static constexpr Color kGrey{155, 155, 155};
static constexpr float kTrail = 0.1f;

FighterCopy* FighterCopy::SendOut(const BattleUnitNode& fighter, int state, float ghostTime) {
	FighterCopy* copy = Put(fighter.parent(), Create<FighterCopy>(fighter, state), {fighter.position(), Anchor::kCentre, fighter.z()});
	if (ghostTime > 0) copy->m_model->setGhost(true, ghostTime + kTrail);
	return copy;
}

bool FighterCopy::init(const BattleUnitNode& fighter, int state) {
	// Set before PlaySplitAnimate, which reads the hit point from it.
	m_fighter = &fighter;
	m_model = Put(this, FighterModel::create(fighter.GetUnitModel()->look()), {0, 0, Anchor::kCentre, 2});
	m_model->setScale(fighter.GetUnitModel()->scale());
	m_model->setColor(kGrey);
	PlaySplitAnimate(state);
	return Node::init();
}

void FighterCopy::PlaySplitAnimate(int state) {
	if (state >= FighterModel::kRunAway) return;
	m_times = m_model->Show(state, {});
	if (state != FighterModel::kStruck || !m_fighter) return;
	// Hung on the model, so that it follows the knock back.
	AddLoop(m_model, "hero/Action_bAttack", {20, m_fighter->HitPoint(2).y, Anchor::kCentre, 5})->runAction(ThenRemove(action::delay(Paced(1))));
}

void FighterCopy::FlyBack() { Return(Paced(0.1f), Paced(0.25f)); }

void FighterCopy::StrikeAndFlyBack(int state) {
	PlaySplitAnimate(state);
	// Together the 0.7 that StrikeAndFlyBackTime promises; change them together.
	Return(Paced(0.2f), Paced(0.5f));
}

void FighterCopy::Return(float wait, float time) {
	m_model->setGhost(true, kTrail);
	// The goal is read now, before the wait. If the fighter is gone, the copy stays where it is
	// and is still removed.
	runAction(ThenRemove(Later(wait, Glide(time, m_fighter ? m_fighter->position() : position()))));
}
