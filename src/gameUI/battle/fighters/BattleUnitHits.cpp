// What happens to a fighter: hits, gifts, its death and its flight.
#include "control/effects/EffectShake.h"
#include "control/kit/Once.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fighters/BattleUnitNode.h"
#include "gameUI/battle/fighters/Skills.h"
#include "shell/Format.h"
#include "shell/helpers/SystemHelper.h"
#include <algorithm>
#include <climits>

using namespace engine;

// Skills with a spark, and whose picture it is: 0 for a simple blow's.
static const SkillTable kSparks = {{7, 7}, {8, 8}, {9, 0}, {34, 42}, {42, 42}, {49, 49}};

// Limits from above and to the range of int; a negative value stays negative.
static int AtMost(int64_t value, int most) { return int(std::max<int64_t>(std::min<int64_t>(value, most), INT_MIN)); }

// ---- Hits

void BattleUnitNode::BeAttacked(const BattleHit& hit, int sparkOfSkill) {
	// Widened first, since the lowest int can't be negated as an int. A negative damage is a gain
	// here.
	const int64_t change = -int64_t(hit.damage);
	if (!m_alive || m_data.m_kind == BattleUnitData::kHolyBeast) { // which has no life to lose
		HpChangeEffect(change, hit.isCritical);
		m_playingDamage = false;
		return;
	}
	if (hit.isCombo) ShowBeAttackActionExText("BattleUI/combotext.qelp");
	if (hit.isCritical) ShowBeAttackActionExText("BattleUI/crittext.qelp");
	if (hit.isBlocked) ShowBeAttackActionExText("BattleUI/blocktext.qelp");

	// With 100 HP a blow of 99 leaves 1, and that already fells the fighter.
	const bool falls = m_data.m_hp + change <= 1; // the last point doesn't count
	m_data.m_hp = falls ? 0 : AtMost(m_data.m_hp + change, m_data.m_maxHp);
	if (falls && hit.reviveHp <= 0) UnitDeath();
	if (!falls && hit.damage > 0) PlayAnimateByState(FighterModel::kStruck);

	// One number at a time: while one is playing, the next waits in the queue, and a damage of 0
	// isn't queued.
	if (!m_playingDamage)
		HpChangeEffect(change, hit.isCritical);
	else if (hit.damage != 0)
		m_pendingDamages.push_back(hit.damage);
	if (sparkOfSkill != kNoSpark) ShowSpark(sparkOfSkill);

	// A fighter that is revived skips both UnitDeath and the struck pose. Its new HP joins the
	// queue with a minus sign, because the queue holds damage and a gain is a negative one.
	if (falls && hit.reviveHp > 0) {
		m_data.m_hp = hit.reviveHp;
		m_pendingDamages.push_back(-hit.reviveHp);
	}
	ShowBossLife();
}

void BattleUnitNode::ShowBossLife() const {
	if (Slot() == BattleLayer::kBossSlot) BattleLayer::ShowBossHp(m_data, {});
}

void BattleUnitNode::TakeDamage(int damage, int reviveHp) {
	BattleHit hit;
	hit.damage = damage;
	hit.reviveHp = reviveHp;
	BeAttacked(hit);
}

// 0 is a real answer, the simple blow of skill 9, so absence needs its own value, kNoSpark.
bool BattleUnitNode::HasSpark(int skill) { return LookUp(skill, kSparks, kNoSpark) != kNoSpark; }

void BattleUnitNode::ShowSpark(int skill) {
	const int picture = LookUp(skill, kSparks, 0);
	UrvaAnim* spark = Put(m_model, UrvaAnim::create(), {0, HitPoint(2).y, Anchor::kCentre, 5});
	spark->initAnimWithName(picture ? Format("Skill/skill_%d_bh", picture) : "hero/Action_bAttack", ".qelp", ".ani");
	spark->PlayAction(0, 0.05f);
	spark->setScale(1.3f);
	spark->runAction(ThenRemove(action::delay(Paced(1))));
}

// ---- Gifts

void BattleUnitNode::GainHp(int hp) {
	if (hp <= 0) return;
	m_data.m_hp = AtMost(int64_t(m_data.m_hp) + hp, m_data.m_maxHp);
	HpChangeEffect(hp, false);
	ShowBossLife();
}

void BattleUnitNode::BeUseItem(int hp, int anger) {
	GainHp(hp);
	// A negative anger means there is none to give, but 0 still raises a label. The label shows
	// the gift in full, even when the maximum cuts it.
	if (anger < 0) return;
	m_data.m_anger = AtMost(int64_t(m_data.m_anger) + anger, m_data.m_maxAnger);
	Label* gain = AddLabel(this, std::to_string(anger), {0, 0, Anchor::kCentre, 10}, {40, {0, 0, 255}});
	gain->runAction(ThenRemove(action::together({action::moveTo(Paced(1), {0, 200}), action::fadeOut(Paced(1))})));
}

void BattleUnitNode::UpdateCurrentAnger(int anger) { m_data.m_anger = std::min(anger, m_data.m_maxAnger); }

// ---- Death

void BattleUnitNode::UnitDeath() {
	m_alive = false;
	// Must come before the new actions: run after FlyOff, it would stop the flight just scheduled.
	stopAllActions();
	setScale(1); // a big skill may have made it grow
	ShowAll(true);
	ShowAnger(false);
	// Everyone but a hero flies away and is removed at the end; a hero stays, back at its home
	// position.
	if (!IsHero()) return FlyOff();
	setPosition(m_homePos);
	PlayAnimateByState(FighterModel::kStruck); // and then it falls
}

void BattleUnitNode::FlyOff() {
	ShakeField(parent(), Paced(0.5f), 30);
	m_model->stopAllActions();
	m_model->Load("bj");
	m_model->PlayAction(BySide(0, 1), 0.1f);
	FighterSounds::Play(FighterSounds::kDeath.others);

	const auto legs = BattleRules::DeathFlight(m_homePos, IsLeftSide(), SystemHelper::RandomRange(0, BattleRules::kFlightPaths - 1));
	const auto fly = [&](size_t leg) { return action::moveTo(Paced(legs[leg].time), legs[leg].to); };
	Action* tremble = action::sequence({CEffectShake::create(Paced(0.3f), 5), action::delay(Paced(0.3f))});
	// fly only builds the actions and is called here at once, so its reference to legs doesn't
	// outlive them.
	runAction(action::sequence({tremble, action::call(this, &BattleUnitNode::StartSpin), fly(0), fly(1), fly(2), action::removeSelf()}));
}

void BattleUnitNode::StartSpin() {
	m_model->Load("zd");
	schedule(&BattleUnitNode::Spin, 0.05f);
	// Called by hand so that the first pose doesn't wait for the timer. Eight poses make a turn
	// last 8 * 0.05 = 0.4 seconds.
	Spin();
}

void BattleUnitNode::Spin() {
	static const Facing kTurn[] = {{0, 0}, {0, 1}, {1, 0}, {1, 4}, {1, 3}, {0, 2}, {0, 3}, {0, 4}};
	m_spinStep = (m_spinStep + 1) % int(std::size(kTurn));
	m_model->setFlipX(kTurn[m_spinStep].flip);
	m_model->playFirstFrameIndex(kTurn[m_spinStep].action);
}

// ---- Flight

void BattleUnitNode::Escape() {
	// A second call must not start the escape again.
	if (std::exchange(m_isEscaping, true)) return;
	const float time = Paced(1.4f);
	for (Node* part : std::initializer_list<Node*>{m_hpFill, m_hpFrame, m_name}) part->runAction(action::fadeOut(time));
	runAction(Later(time, action::call(this, &BattleUnitNode::Flee)));
}

void BattleUnitNode::Flee() {
	m_alive = false;
	m_fadeOpacity = 255;
	StandAt(m_homePos);
	PlayAnimateByState(FighterModel::kRunAway);
	schedule(&BattleUnitNode::RunOn, 0.1f);
}

void BattleUnitNode::RunOn(float seconds) {
	// The cast drops the fraction: 255 - 0.1 = 254.9 becomes 254. At 0.1 seconds a step the
	// removal comes after 255 steps, about 25 seconds.
	m_fadeOpacity = std::max(0, int(float(m_fadeOpacity) - seconds)); // one less a step: it has left the screen long before it fades
	setPosition(position() + BySide<Point>({-30, 20}, {30, -20}));
	for (Node* part : std::initializer_list<Node*>{m_model, m_hpFrame, m_name}) part->setOpacity(m_fadeOpacity);
	m_hpFill->setOpacity(0);
	if (m_fadeOpacity == 0) removeFromParent();
}
