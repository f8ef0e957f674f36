// What a record does to the fighters.
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fighters/BattleActionPlay.h"
#include "gameUI/battle/fighters/Skills.h"

using namespace engine;
using Record = BattleActionData;

namespace {

constexpr int kDrainingSkill = 58, kCursingSkill = 59;
constexpr int kFirstHarmlessSkill = 50, kLastHarmlessSkill = 150; // as attacks they are only shown
const char* const kDodged = "BattleUI/dodgetext.qelp";

// A value that the record leaves unset changes nothing. The anger is a new total, not a
// difference.
void TakeAftermath(BattleUnitNode& fighter, const BattleTarget& target) {
	if (target.anger) fighter.UpdateCurrentAnger(*target.anger);
	if (target.mask) fighter.AssignBuff(*target.mask);
}

// Shows the text alone; the striker's damage is dealt by HitAllTargets or TakeReflection.
void ShowReflection(BattleUnitNode& struck, const BattleHit& hit) {
	if (hit.isReflected && hit.reflectDamage > 0) struck.ShowBeAttackActionExText("BattleUI/injurytext.qelp");
}

}

// A skill attack with skill 49 is a chain, one with 50 or 150 isn't. Settle has no case for the
// latter, so it deals nothing.
bool BattleActionPlay::IsChain() const {
	const bool isHarmless = m_action.m_skill >= kFirstHarmlessSkill && m_action.m_skill <= kLastHarmlessSkill;
	return m_action.m_type == Record::kAttack || (m_action.m_type == Record::kSkillAttack && !isHarmless);
}

// Deals all that hasn't been dealt.
void BattleActionPlay::Settle() {
	// AnimateEndCallBack comes here for records that aren't chains, and End for those that have
	// started. The flag lets the first call deal and turns the second away. A chain gets here from
	// End alone, with the blows it hasn't shown.
	if (std::exchange(m_isApplied, true)) return;
	if (IsChain()) return SettleChain();
	switch (m_action.m_type) {
	case Record::kSkill: return HitAllTargets();
	case Record::kSkillVariant: return UseSkillVariant();
	case Record::kCatch: return ShowCatch();
	case Record::kCall: return CallFighters();
	case Record::kFlee:
		if (!m_action.m_succeeded) return;
		m_actor->Escape();
		return Field()->LetGo(*m_actor);
	case Record::kItem:
		if (BattleUnitNode* receiver = FirstTarget()) receiver->BeUseItem(m_action.m_hpGain, m_action.m_angerGain);
	}
}

// ---- All at once

// A skill's price, when it begins.
void BattleActionPlay::PayAnger() {
	// Taking the price out of the record makes a second call free. Anger 100 and price 30 leave
	// 70; anger 20 and price 50 would give -30 and leave 0. The sum is done in 64 bits and clamped
	// before it becomes an int again.
	const int64_t price = std::exchange(m_action.m_angerGain, 0);
	m_actor->UpdateCurrentAnger(int(std::clamp<int64_t>(m_actor->getBattleUnitData().m_anger - price, 0, INT32_MAX)));
}

void BattleActionPlay::HitAllTargets() {
	PayAnger();
	if (m_action.m_tailValue > 0) m_actor->UpdateCurrentAnger(m_action.m_tailValue);
	const int spark = BattleUnitNode::HasSpark(m_action.m_skill) ? m_action.m_skill : BattleUnitNode::kNoSpark;
	// Hits belong to targets by index, so the record must bring a hit for each target.
	for (size_t i = 0; i < m_action.m_targets.size(); ++i) {
		const BattleTarget& target = m_action.m_targets[i];
		const BattleHit& hit = m_action.m_hits[i];
		BattleUnitNode *fighter = Fighter(target), *protector = Protector(target);
		if (!fighter || !fighter->IsAlive()) continue;

		// A protector takes the blow and its texts, but the anger and mask in the target's entry
		// still go to the fighter he covers.
		BattleUnitNode& struck = protector ? *protector : *fighter;
		if (!hit.landed) struck.ShowBeAttackActionExText(kDodged);
		struck.BeAttacked(hit, spark);
		if (protector) protector->AssignBuff(target.protectorMask);
		TakeAftermath(*fighter, target);
		ShowReflection(struck, hit);
		// The actor may fall to this; the targets that follow are dealt with all the same.
		if (hit.isReflected) m_actor->TakeDamage(hit.reflectDamage, hit.reflectReviveHp);
	}
}

void BattleActionPlay::UseSkillVariant() {
	PayAnger();
	BattleUnitNode* fighter = FirstTarget();
	// Skill 58 strikes and then heals the actor if he still lives, 59 has the aftermath alone. Any
	// other skill costs its anger and does no more here.
	if (!fighter || !IsAnyOf(m_action.m_skill, {kDrainingSkill, kCursingSkill})) return;
	if (m_action.m_skill == kDrainingSkill) {
		fighter->BeAttacked(m_action.m_hits[0]);
		if (m_actor->IsAlive()) m_actor->GainHp(m_action.m_hpGain);
	}
	TakeAftermath(*fighter, m_action.m_targets[0]);
}

void BattleActionPlay::ShowCatch() {
	const char* picture = m_action.m_succeeded ? "UI/catchsucctext.qelp" : "UI/catchfailuretext.qelp";
	AddPicture(Field(), picture, {Style::kDesignWidth / 2, Style::kDesignHeight / 2, Anchor::kCentre, 5})->runAction(ThenRemove(action::fadeOut(Paced(1))));
	if (BattleUnitNode* caught = FirstTarget(); caught && m_action.m_succeeded) caught->removeFromParent();
}

// ---- Blow by blow

void BattleActionPlay::Attack() {
	// Without a target no step is asked for, so Run finds no wait and ends the record.
	if (!FirstTarget()) return;
	// In counter mode the target strikes from where he stands, so nobody has to run up.
	if (m_counterMode) return DelayAttack();
	m_actor->GetUnitModel()->setGhost(true, 0.1f);
	m_actor->Move(Glide(Paced(0.2f), Beside(FirstPoint())));
	After(Paced(0.2f), &BattleActionPlay::DelayAttack);
	ShowProtectUnit();
}

void BattleActionPlay::DelayAttack() {
	constexpr int kStrikingStep = 3;
	BattleUnitNode* attacker = m_counterMode ? FirstTarget() : m_actor.get();
	const StepTimes times = attacker && attacker->IsAlive() ? attacker->PlayAnimateByState(FighterModel::kAttack) : StepTimes();
	After(times.At(kStrikingStep), &BattleActionPlay::AnimateEndCallBack);
}

void BattleActionPlay::Strike() {
	if (!FirstTarget() || !HasMoreHits()) return Conclude();
	// Read before DealHit, which may flip the mode for the next blow.
	const bool isCounterBlow = m_counterMode;
	DealHit();
	if (!m_isReflectionDue) return GoOnWithChain(0.6f);
	// A reflected counterblow goes straight to End, where SettleChain deals the reflection and any
	// blows that remain.
	After(Paced(0.3f), isCounterBlow ? &BattleActionPlay::End : &BattleActionPlay::RespondEndCallBack);
}

void BattleActionPlay::DealHit() {
	const BattleTarget& target = m_action.m_targets[0];
	BattleUnitNode *fighter = FirstTarget(), *protector = m_nextHit == 0 ? Protector(target) : nullptr;
	const BattleHit& hit = m_action.m_hits[m_nextHit++];
	m_striker = m_counterMode ? fighter : m_actor.get();
	m_struck = m_counterMode ? m_actor.get() : fighter;
	if (protector) m_struck = protector;

	if (hit.landed)
		m_struck->BeAttacked(hit, m_action.m_skill);
	else
		m_struck->ShowBeAttackActionExText(kDodged);
	if (protector) protector->AssignBuff(target.protectorMask);
	if (m_struck == fighter) TakeAftermath(*fighter, target);
	ShowReflection(*m_struck, hit);
	m_isReflectionDue = hit.isReflected;
	// Flipped last, since the roles above are those of this hit. If the first two of three hits
	// are countered, actor, target and actor strike in turn.
	if (hit.isCountered) m_counterMode = !m_counterMode;
}

void BattleActionPlay::TakeReflection() {
	// The flag falls with the first call, so the striker is hurt once, whether the timed step or
	// SettleChain gets here first. Only DealHit raises it, so LastHit has a hit to read.
	if (std::exchange(m_isReflectionDue, false)) m_striker->TakeDamage(LastHit().reflectDamage, LastHit().reflectReviveHp);
}

void BattleActionPlay::RespondEndCallBack() {
	TakeReflection();
	// If the reflection has felled the actor, a step asked for here doesn't run: Run sees that he
	// can't act and ends the record.
	GoOnWithChain(0);
}

void BattleActionPlay::GoOnWithChain(float pause) {
	if (LastHit().isCountered)
		After(Paced(0.5f), &BattleActionPlay::DelayToBeatBack);
	else if (HasMoreHits())
		After(pause, m_counterMode || m_action.m_type == Record::kAttack ? &BattleActionPlay::Attack : &BattleActionPlay::SkillAttack);
	else
		Conclude();
}

void BattleActionPlay::DelayToBeatBack() {
	constexpr int kTurningStep = 1;
	StepTimes times;
	if (m_struck->IsAlive()) {
		m_struck->ShowBeAttackActionExText("BattleUI/beatbacktext.qelp");
		times = m_struck->PlayAnimateByState(FighterModel::kAttack);
	}
	After(times.At(kTurningStep) + Paced(0.4f), &BattleActionPlay::AnimateEndCallBack);
}

void BattleActionPlay::SettleChain() {
	// A reflection still due belongs to a blow already dealt. It must come before the next
	// DealHit, which replaces m_striker and the flag.
	TakeReflection();
	while (FirstTarget() && HasMoreHits()) {
		DealHit();
		TakeReflection();
	}
	// The record's closing values. The target gets his here even when a protector took the only
	// blow and DealHit passed him over.
	m_actor->UpdateCurrentAnger(m_action.m_tailValue);
	if (BattleUnitNode* fighter = FirstTarget()) TakeAftermath(*fighter, m_action.m_targets[0]);
}
