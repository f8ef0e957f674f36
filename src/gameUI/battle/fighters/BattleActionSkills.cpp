// How a skill is shown: its name, one of twelve movements, its effects, and then the hit.
#include "data/tables/DataConsts.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fighters/BattleActionPlay.h"
#include "gameUI/battle/fighters/FighterCopy.h"
#include "gameUI/battle/fighters/SkillName.h"
#include "gameUI/battle/fighters/Skills.h"
#include <cmath>

using namespace engine;
using Play = BattleActionPlay;
using Effect = BattleSkillAni;

namespace {

constexpr int kUsualDamageStep = 3;

// For a caster on the left side, and for one on the right.
const Point kEightSwords[2][6] = {
	{{406, 267}, {240, 148}, {223, 248}, {312, 227}, {400, 390}, {520, 335}},
	{{396, 82}, {580, 170}, {674, 227}, {577, 76}, {532, 183}, {497, 141}},
};
const Point kFiveSwords[2][5] = {
	{{545, 306}, {677, 331}, {794, 235}, {711, 147}, {551, 183}},
	{{140, 370}, {280, 420}, {409, 336}, {340, 252}, {176, 257}},
};

bool HasFiveSwords(int skill) { return IsAnyOf(skill, {36, 43}); }
Point OtherSide(const BattleUnitNode& caster) { return AtRight(caster.BySide<Point>({690, 200}, {290, 350})); }
Point Whole(Point point) { return {std::trunc(point.x), std::trunc(point.y)}; }

}

// ---- The beginning

void Play::SkillAttack() {
	const SkillActionParam* params = DataConsts::GetInstance()->GetSkillActionParam(m_action.m_skill);
	// Without a row only damageStep is reset here; the other fields of m_params stay as they were.
	// LaunchPoint and AimPoint ask m_hasParams and then take their points from the fighters alone,
	// not from the offsets.
	m_hasParams = params;
	m_params.damageStep = kUsualDamageStep;
	if (params) m_params = *params;
	// Both sword skills count in m_swords, and FiveSwordSkill leaves it at 5, so a new skill must
	// start it from 0.
	m_swords = 0;

	FighterSounds::Play(FighterSounds::OfAnnouncement(m_action.m_skill));
	After(ShowSkillName(*m_actor, m_action.m_skill, m_action.m_hitIndex > 0), &Play::SkillTextPlayCallBack);
	ShowProtectUnit();
	PayAnger();
}

void Play::SkillTextPlayCallBack() {
	// moveKind is the index into this table, so the order of the rows belongs to the data: a new
	// movement goes at the end.
	static const struct {
		Step move;
		bool sounds; // besides what the caster's state does
		bool lingers; // it may leave a trail, and holds its last pose
	} kMovements[] = {
		{&Play::CastInPlace, false, false},
		{&Play::RunUp, false, true},
		{&Play::RunWithCopies, false, true},
		{&Play::SendOnlyCopies, true, true},
		{&Play::StepToMiddle, false, true},
		{&Play::StrikeFromHiding, true, true},
		{&Play::Jump, true, true},
		{&Play::StrikeFromCorner, false, false},
		{&Play::Surround, true, true},
		{&Play::StandAndStrike, true, true},
		{&Play::ThrowEightSwords, true, true},
		{&Play::CastFromMiddle, true, true},
	};
	// A negative moveKind becomes a huge size_t, so -1 falls back to CastInPlace just as 12 does.
	const auto& movement = kMovements[size_t(m_params.moveKind) < std::size(kMovements) ? m_params.moveKind : 0];
	if (movement.sounds) m_actor->PlaySkillSound(FighterSounds::kAttack);
	(this->*movement.move)();
	if (!movement.lingers) return;
	if (m_params.ghost) m_actor->GetUnitModel()->setGhost(true, m_params.ghostValue);
	m_actor->SetStandDelay(0.3f);
}

// ---- What the movements share

int Play::SkillState() const { return m_params.actionCode > 'c' ? CodedState() : FighterModel::kCast; }
int Play::OwnState() const { return m_actor->IsHero() ? SkillState() : FighterModel::kAttack; }
// Starts the animation now and schedules the next call for the moment it reaches the given step,
// so the caller returns before the hit.
void Play::PlayUntil(int state, int step, Step then) { After(m_actor->PlayAnimateByState(state).At(step), then); }
float Play::Launch(Point from, Point aim, Effect::Kind kind) const { return Effect::Launch(Field(), m_action.m_skill, from, aim, kind); }
void Play::HideCaster() { m_actor->HideSelfUrva(); }
void Play::ShowCaster() { m_actor->ShowAll(true); }

// It runs up to the target. Null when that isn't there to be hit.
FighterCopy* Play::SendCopy(const BattleUnitNode* target) const {
	if (!target || !target->IsAlive()) return nullptr;
	FighterCopy* copy = FighterCopy::SendOut(*m_actor, CodedState(), m_params.ghostValue);
	// It waits one MoveTime and runs for another, so it arrives after two. Callers add a further
	// action to the same copy, which is timed separately from this one.
	copy->runAction(Later(MoveTime(), Glide(MoveTime(), StopPoint(target->HomePos()))));
	return copy;
}

// ---- The movements

void Play::CastInPlace() {
	if (m_action.m_skill == 59) {
		m_actor->StandAt(Beside(FirstPoint()));
		return PlayUntil(FighterModel::kAttack, m_params.damageStep, &Play::SkillDamage);
	}
	PlayUntil(OwnState(), m_params.damageStep, &Play::SkillDamage);
	if (m_action.m_skill == 61 && !m_actor->IsHero()) End();
}

void Play::RunUp() {
	m_actor->Move(Glide(MoveTime(), m_action.m_skill == 501 ? OtherSide(*m_actor) : StopPoint(FirstPoint())));
	After(MoveTime(), &Play::SkillMoveCallBack);
}

void Play::SkillMoveCallBack() { PlayUntil(m_actor->IsHero() ? CodedState() : FighterModel::kAttack, m_params.damageStep, &Play::SkillDamage); }

void Play::RunWithCopies() {
	// The animation starts at once but the run only after one MoveTime, so damageStep counts from
	// the start of the animation, not from the arrival.
	PlayUntil(SkillState(), m_params.damageStep, &Play::SkillDamage);
	m_actor->Move(Later(MoveTime(), Glide(MoveTime(), StopPoint(FirstPoint()))));
	for (const BattleTarget& target : m_action.m_targets) {
		// The caster itself runs to the first target, so a copy there would double it.
		if (Fighter(target) == FirstTarget()) continue;
		if (FighterCopy* copy = SendCopy(Fighter(target))) copy->runAction(Later(copy->Times().End(), action::call(copy, &FighterCopy::FlyBack)));
	}
}

void Play::SendOnlyCopies() {
	m_actor->ShowAll(false);
	const int secondState = m_action.m_skill == 5 ? FighterModel::kAttack + 1 : CodedState();
	StepTimes times; // all have the same
	for (const BattleTarget& target : m_action.m_targets) {
		FighterCopy* copy = SendCopy(Fighter(target));
		// A missing or dead target gets no copy. If none gets one, times keeps its default value
		// and both calls below are still scheduled, so the action goes on and the caster comes
		// back.
		if (!copy) continue;
		times = copy->Times();
		copy->runAction(Later(times.End(), action::call([copy, secondState](Node*) { copy->StrikeAndFlyBack(secondState); })));
	}
	After(times.At(m_params.damageStep), &Play::SkillDamage);
	// The caster hidden above returns once the copies have had time for both strikes and the
	// flight back. For skills 4, 5, 8 and 48 SkillCallBack may show it earlier.
	After(times.End() + FighterCopy::StrikeAndFlyBackTime(), &Play::ShowCaster);
}

void Play::StepToMiddle() {
	m_actor->PlayAnimateByState(SkillState());
	m_actor->Move(Glide(MoveTime(), {m_actor->BySide(550.f, 250.f), 320}));
	After(MoveTime(), &Play::SkillCallBack);
}

void Play::StrikeFromHiding() {
	m_actor->ShowHpAndName(false, false);
	PlayUntil(SkillState(), m_action.m_skill == 8 ? 2 : m_params.damageStep, &Play::PreAttackCallBack);
}

void Play::PreAttackCallBack() {
	HideCaster();
	const Point from = m_actor->position();
	if (m_action.m_skill == 5) return After(Launch(from, from + m_actor->BySide<Point>({140, 0}, {-140, 100}), Effect::kStart), &Play::SkillDamage);
	// Skills other than 5 and 8 launch nothing here and skip SkillDamage: they go straight to
	// SkillCallBack.
	if (m_action.m_skill != 8) return SkillCallBack();
	float hit = 0;
	for (const BattleTarget& target : m_action.m_targets)
		if (const BattleUnitNode* fighter = Fighter(target)) hit = Launch(from, fighter->HomePos() + m_actor->BySide<Point>({-120, 90}, {120, -65}), Effect::kStart);
	After(hit, &Play::SkillDamage);
}

void Play::Jump() {
	m_actor->ShowHpAndName(false, false);
	After(m_actor->PlayAnimateByState(SkillState()).End(), &Play::HideCaster);
	After(2 * MoveTime(), &Play::JumpAttackPreCallBack);
}

void Play::JumpAttackPreCallBack() { After(Launch(OverCaster(), m_actor->position(), Effect::kStart), &Play::JumpAttackCallBack); }
// Jump comes here after its start effect, Surround straight after its copies. Both skip
// SkillDamage: one effect at the first target takes its place, and without a first target the wait
// is 0.
void Play::JumpAttackCallBack() { After(FirstTarget() ? Launch(OverCaster(), FirstPoint() + Point{5, 10}, Effect::kHit) : 0, &Play::SkillCallBack); }

// Each part of the skill comes from another corner.
void Play::StrikeFromCorner() {
	static const struct {
		Point offset;
		FighterModel::Facing facing;
	} kCorners[] = {{{-180, 75}, {0, 0}}, {{-180, -75}, {0, 1}}, {{180, 75}, {1, 0}}, {{180, -75}, {1, 1}}}; // from the right, backwards
	// A hitIndex below 0 counts as 0, and the fifth part starts over. For hitIndex 1 a caster on
	// the left takes corner 1, one on the right corner 3 - 1 = 2.
	const int part = std::max(m_action.m_hitIndex, 0) % 4;
	const auto& corner = kCorners[m_actor->BySide(part, 3 - part)];
	m_actor->StandAt(FirstPoint() + corner.offset);
	m_actor->PlayAnimateByState(SkillState(), corner.facing);
	After(Launch(m_actor->position(), FirstPoint(), Effect::kStart), &Play::SkillDamage);
}

void Play::Surround() {
	m_actor->ShowAll(false);
	// The four copies wait one MoveTime and close in during the next. That is the 2 * MoveTime
	// waited below, so the effect begins as they arrive and vanish.
	for (const Point& offset : {Point{-100, -90}, Point{100, 90}, Point{-100, 90}, Point{100, -90}})
		FighterCopy::SendOut(*m_actor, CodedState(), m_params.ghostValue)->runAction(ThenRemove(Later(MoveTime(), Glide(MoveTime(), FirstPoint() + offset))));
	After(2 * MoveTime(), &Play::JumpAttackCallBack);
}

void Play::StandAndStrike() {
	if (!m_params.preEffect) return PlayUntil(OwnState(), m_params.damageStep, &Play::SkillDamage);
	PlayUntil(OwnState(), m_action.m_skill == 6 ? 4 : 3, &Play::SkillPreCallBack);
	if (m_action.m_skill == 6 || HasFiveSwords(m_action.m_skill)) Launch(m_actor->position(), m_actor->position(), Effect::kPreparing);
}

void Play::SkillPreCallBack() {
	Point aim = m_actor->position();
	if (m_action.m_skill == 3 || HasFiveSwords(m_action.m_skill)) aim = InMiddle(m_actor->BySide<Point>({677, 240}, {296, 307}));
	if (m_action.m_skill == 6) aim = aim + Point{m_actor->BySide(30.f, -30.f), 250};
	// The 5 points sideways set the direction: an effect counts as rightward when aim.x is greater
	// than from.x, so a caster on the left launches from aim.x - 5.
	After(Launch(aim + Point{m_actor->BySide(-5.f, 5.f), 80}, aim, Effect::kStart), &Play::SkillDamage);
}

void Play::ThrowEightSwords() {
	m_actor->ShowAll(false);
	EightSwordSkill();
}

void Play::CastFromMiddle() {
	const Point place = AtRight(m_actor->BySide<Point>({420, 285}, {550, 255}));
	m_actor->StandAt(place);
	m_actor->PlayAnimateByState(SkillState());
	After(Launch(place, place + Point{0, 50}, Effect::kStart), &Play::SkillDamage);
}

// ---- Swords

Point Play::SwordPoint(Point designPoint) const { return InMiddle(designPoint) + m_actor->BySide<Point>({22, -10}, {26, -28}); }

void Play::EightSwordSkill() {
	const auto& points = kEightSwords[m_actor->BySide(0, 1)];
	// Each call sends one copy and schedules the next 0.05 seconds later. The table has six
	// points, so the seventh call finds m_swords at 6, resets it and waits 0.3 seconds more: 6 *
	// 0.05 + 0.3 = 0.6 seconds from the first sword to SkillDamage.
	if (m_swords == std::size(points)) {
		m_swords = 0;
		return After(0.3f, &Play::SkillDamage);
	}
	FighterCopy* copy = FighterCopy::SendOut(*m_actor, FighterModel::kAttack, 0);
	copy->setPosition(SwordPoint(points[m_swords++]));
	copy->runAction(ThenRemove(Later(0.8f, action::easeOut(action::moveBy(Paced(0.8f), m_actor->BySide<Point>({700, -350}, {-600, 300}))))));
	After(0.05f, &Play::EightSwordSkill);
}

// One a frame; the third hits.
void Play::FiveSwordSkill() {
	const auto& points = kFiveSwords[m_actor->BySide(0, 1)];
	if (m_swords >= std::size(points)) return;
	Launch(OverCaster(), SwordPoint(points[m_swords++]), Effect::kHit);
	After(0, &Play::FiveSwordSkill);
	// m_swords already counts the sword just launched. The action goes on at the third, when the
	// call for the fourth is already scheduled.
	if (m_swords == 3) SkillCallBack();
}

// ---- The hit

void Play::SkillDamage() {
	const int skill = m_action.m_skill;
	if (HasFiveSwords(skill)) return FiveSwordSkill();
	if (IsAnyOf(skill, {48, 77})) return SkillCallBack(); // they have no effect

	// An optional, since a first effect may hit after 0 seconds and must still count as the first.
	// The times of later targets are ignored, and with no fighter at all the wait is 0, so the
	// action still moves on.
	std::optional<float> firstHit;
	for (const BattleTarget& target : m_action.m_targets) {
		const BattleUnitNode* fighter = Fighter(target);
		if (!fighter) continue;
		const float hit = Launch(LaunchPoint(), AimPoint(*fighter), m_params.flies ? Effect::kFlight : Effect::kHit);
		if (!firstHit) firstHit = hit;
		// AimPoint gives these skills a place that doesn't depend on the target, so a second
		// effect would lie exactly on the first.
		if (IsAnyOf(skill, {3, 49, 50, 501, 502})) break; // one for all
	}
	After(firstHit.value_or(0), &Play::SkillCallBack);
}

float Play::Stretched(float y) const {
	constexpr int kGiant = 201;
	// A height of 80 becomes 160 for skills 34 and 42, or 240 when the caster's id is 201; other
	// skills keep 80.
	if (!IsAnyOf(m_action.m_skill, {34, 42})) return y;
	return y * (m_actor->getBattleUnitData().m_id == kGiant ? 3.f : 2.f);
}

Point Play::LaunchPoint() const {
	if (!m_hasParams) return OverCaster();
	// Sideways the offset is mirrored, upwards it isn't. With launchOffset {20, 10} the left side
	// gets {25, 90} and the right side {5 - 20, 90} = {-15, 90}.
	const Point offset = Whole({5 + m_actor->BySide(1.f, -1.f) * m_params.launchOffset.x, 80 + m_params.launchOffset.y});
	return m_actor->position() + Point{offset.x, Stretched(offset.y)};
}

Point Play::AimPoint(const BattleUnitNode& target) const {
	const int skill = m_action.m_skill;
	if (IsAnyOf(skill, {3, 50})) return m_actor->BySide(AtRight({655, 218}), AtLeft({270, 335}));
	if (skill == 49) return LaunchPoint() + m_actor->BySide<Point>({200, -80}, {-180, 40});
	if (IsAnyOf(skill, {501, 502})) return OtherSide(*m_actor);
	if (!m_hasParams) return target.HomePos() + target.HitPoint(1);

	const Point onBody = m_params.aimPoint >= 1 && m_params.aimPoint <= 3 ? target.HitPoint(m_params.aimPoint) : Point();
	// Here both axes change sign with the side: destOffset {20, 10} becomes {-20, 10} for a caster
	// on the left and {20, -10} for one on the right.
	const Point offset = Whole(Point{-m_params.destOffset.x, m_params.destOffset.y} * m_actor->BySide(1.f, -1.f));
	return target.HomePos() + onBody + Point{offset.x, Stretched(offset.y)};
}

void Play::SkillCallBack() {
	if (m_action.m_skill == 6) m_actor->StartAnimate();
	if (IsAnyOf(m_action.m_skill, {4, 5, 8, 48})) ShowCaster();
	AnimateEndCallBack();
}
