/*
 * Carries one battle record from its opening to its end. Begin runs Start, which picks the opening
 * by type; timed steps asked for with After come back through Run, which checks the actor before
 * and after each. At AnimateEndCallBack the effect is dealt, by Settle or, in a chain, blow by
 * blow by Strike, and Conclude leads on to End. Three flags guard this course: m_hasStarted lets
 * End deal, m_isApplied keeps Settle from dealing twice, and m_isOver keeps End from running
 * twice.
 */
#include "gameUI/battle/fighters/BattleActionPlay.h"
#include "data/Texts.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fighters/FighterCopy.h"
#include <algorithm>
#include <cmath>

using namespace engine;
using Record = BattleActionData;

enum {
	kTextCalled = 26444,
	kTextCallFailed = 26445
};

BattleActionPlay* BattleActionPlay::create(BattleLayer* field, Record record, BattleUnitNode* actor, const Callback<>& ended) { return Create<BattleActionPlay>(field, std::move(record), actor, ended); }

bool BattleActionPlay::init(BattleLayer* field, Record record, BattleUnitNode* actor, const Callback<>& ended) {
	m_field = field;
	m_action = std::move(record);
	m_actor = actor;
	m_ended = ended;
	return Node::init();
}

// ---- The course of a record

void BattleActionPlay::Begin() { Run(&BattleActionPlay::Start); }

void BattleActionPlay::DealAtOnce() {
	// End takes the node off its parent, which may hold the last reference; this one keeps it
	// alive until the return.
	const RefPtr<Node> self(this);
	m_ended = {};
	// Lets End settle a record that never began, provided its actor can act. One that has begun
	// stays marked even if he has fallen.
	m_hasStarted |= CanAct();
	End();
}

void BattleActionPlay::After(float seconds, Step step) {
	++m_waits;
	const auto run = [this, step](Node*) {
		// Counted down before the step runs, so Run afterwards sees just the other waits and those
		// the step itself has added.
		--m_waits;
		Run(step);
	};
	runAction(Later(seconds, action::call(run)));
}

void BattleActionPlay::Run(Step step) {
	if (CanAct()) (this->*step)();
	// Asked again, because the step may have felled the actor. If the step has called End itself,
	// m_isOver turns this call away.
	if (m_waits == 0 || !CanAct()) End();
}

void BattleActionPlay::End() {
	if (std::exchange(m_isOver, true)) return;
	// A record that hasn't started, or whose field is gone, deals nothing, yet m_ended is still
	// called.
	if (m_hasStarted && m_field) {
		Settle();
		CalmDown();
		m_actor->SetSkill(0);
		// After an earlier part the actor isn't sent back, as more parts follow.
		if (m_action.IsLastPart()) m_actor->ReturnToPoint();
	}
	removeFromParent(); // with the steps that were still to come
	m_ended();
}

bool BattleActionPlay::CanAct() const { return m_field && m_actor && m_actor->IsAlive() && m_actor->parent(); }

void BattleActionPlay::Start() {
	static const std::pair<int, Step> kOpenings[] = {
		{Record::kAttack, &BattleActionPlay::Attack},
		{Record::kSkill, &BattleActionPlay::SkillAttack},
		{Record::kItem, &BattleActionPlay::ItemUse},
		{Record::kDefend, &BattleActionPlay::Defend},
		{Record::kCatch, &BattleActionPlay::CatchMonster},
		{Record::kFlee, &BattleActionPlay::RunAway},
		{Record::kSkillVariant, &BattleActionPlay::SkillAttack},
		{Record::kSkillAttack, &BattleActionPlay::SkillAttack},
		{Record::kCall, &BattleActionPlay::CallMonster},
	};
	m_hasStarted = true;
	m_actor->SetSkill(m_action.m_skill);
	// A type that isn't in the table opens nothing; Run then finds no wait and ends the record.
	for (const auto& [type, opening] : kOpenings)
		if (type == m_action.m_type) (this->*opening)();
}

void BattleActionPlay::AnimateEndCallBack() {
	CalmDown();
	if (IsChain()) return Strike();
	Settle();
	Conclude();
}

void BattleActionPlay::Conclude() { After(Paced(0.75f), &BattleActionPlay::ActionEndCallBack); }

void BattleActionPlay::ActionEndCallBack() {
	if (m_action.IsLastPart()) m_actor->StartAnimate();
	End();
}

void BattleActionPlay::CalmDown() {
	if (m_actor == Field()->OwnHero()) Field()->ClearUnitSelectedEffect();
	m_actor->ShowAnger(false);
}

// ---- Who and where

BattleUnitNode* BattleActionPlay::Fighter(const BattleTarget& target) const { return Field()->Fighter(std::max(target.slot, 1)); }
BattleUnitNode* BattleActionPlay::Protector(const BattleTarget& target) const { return Field()->Fighter(target.protector); }

BattleUnitNode* BattleActionPlay::FirstTarget() const {
	// The first target found is kept as a fallback, so a fallen one is still returned when none
	// lives. The choice is made anew at each call and may pass to another target during the
	// record.
	BattleUnitNode* first = nullptr;
	for (const BattleTarget& target : m_action.m_targets) {
		BattleUnitNode* fighter = Fighter(target);
		if (fighter && fighter->IsAlive()) return fighter;
		if (!first) first = fighter;
	}
	return first;
}

Point BattleActionPlay::FirstPoint() const {
	if (const BattleUnitNode* target = FirstTarget()) return target->HomePos();
	// GetUnitPos counts from 0 and slots from 1, so slot 7 asks for 6.
	return BattleLayer::GetUnitPos(m_action.m_targets.empty() ? 0 : m_action.m_targets[0].slot - 1);
}

Point BattleActionPlay::Beside(Point slotPoint, Point farther) const {
	// A farther of (10, 5) turns (-67, 25) into (-77, 30) and (55, -45) into (65, -50). Truncating
	// cuts towards zero, alike for both signs.
	const Point offset = m_actor->BySide<Point>({-67 - farther.x, 25 + farther.y}, {55 + farther.x, -45 - farther.y});
	return slotPoint + Point{std::trunc(offset.x), std::trunc(offset.y)};
}

// ---- The plain actions

void BattleActionPlay::ItemUse() {
	After(m_actor->PlayAnimateByState(m_actor->IsHero() ? FighterModel::kCast : FighterModel::kAttack).End(), &BattleActionPlay::AnimateEndCallBack);
}

void BattleActionPlay::CatchMonster() {
	m_actor->StandAt(Beside(FirstPoint()));
	After(m_actor->PlayAnimateByState(FighterModel::kCast).End(), &BattleActionPlay::AnimateEndCallBack);
}

void BattleActionPlay::CallMonster() {
	// The label hangs on the actor but is to stand in the middle of the screen, so that point is
	// converted to his coordinates.
	const Point middle = m_actor->toNode({Style::kDesignWidth / 2, Style::kDesignHeight / 2});
	Label* label = AddLabel(m_actor, Str(m_action.m_succeeded ? kTextCalled : kTextCallFailed), {middle, Anchor::kCentre, 5}, {30, Style::kWhite});
	label->runAction(ThenRemove(action::fadeOut(Paced(0.5f))));
	CallFighters();
	After(Paced(0.5f), &BattleActionPlay::AnimateEndCallBack);
}

void BattleActionPlay::CallFighters() {
	// The units are taken out of the record, because Settle calls this again after CallMonster;
	// the second time the list is empty.
	for (const BattleUnitData& unit : std::exchange(m_action.m_units, {})) Field()->createMonsterWithUnitData(unit);
}

void BattleActionPlay::Defend() {
	AddPicture(m_actor, "UI/defensetext.qelp", {0, m_actor->HitPoint(0).y, Anchor::kCentre, 5})->runAction(ThenRemove(action::fadeOut(Paced(0.5f))));
	AnimateEndCallBack();
}

void BattleActionPlay::RunAway() {
	if (m_action.m_succeeded)
		m_actor->Escape();
	else
		AddPicture(m_actor, "UI/escapefailuretext.qelp", {0, 120, Anchor::kCentre, 5000})->runAction(ThenRemove(action::fadeOut(3)));
	// Goes to End without Conclude; on success Settle then lets the actor go from the field.
	After(Paced(m_action.m_succeeded ? 0.5f : 1.1f), &BattleActionPlay::End);
}

// A copy of each protector stands in for its target a while. That may last longer than the record.
void BattleActionPlay::ShowProtectUnit() {
	// Attack comes here again before later blows, but DealHit gives a protector the first one
	// alone.
	if (m_nextHit > 0) return;
	for (const BattleTarget& target : m_action.m_targets) {
		BattleUnitNode *protector = Protector(target), *fighter = Fighter(target);
		if (!protector || !fighter || !fighter->IsAlive()) continue;
		fighter->HideSelfUrva();
		fighter->ShowHpAndName(false, false);
		FighterCopy* copy = FighterCopy::SendOut(*protector, FighterModel::kStand, 0.2f);
		copy->setZ(fighter->z());
		Action* leave = action::sequence({action::call(fighter, &BattleUnitNode::DelayShowSelf), action::call(copy, &FighterCopy::FlyBack)});
		// Runs on the copy, not on this node, so it goes on after the record's end: a paced 0.3
		// seconds to the slot, 1 more there, then the fighter shows himself and the copy flies
		// back.
		copy->runAction(action::sequence({Glide(Paced(0.3f), fighter->HomePos()), Later(1, leave)}));
	}
}
