#pragma once
#include "data/records/Config.h"
#include "gameUI/battle/fighters/BattleSkillAni.h"
#include "gameUI/battle/fighters/BattleUnitNode.h"

class BattleLayer;
class FighterCopy;

// One record of a round, while it is played. It is a chain of steps, and each step that wants another asks for it with After.
//
// A record ends exactly once, in End: when a step says so, when no step is waited for any more, or when its actor has fallen.
// Whatever of it wasn't shown by then is dealt at once, so the fighters always end up as the server has told. All steps run on
// this node's time and none waits for another node, so nothing can hold a record up, and no step comes after its end.
class BattleActionPlay : public engine::Node {
public:
	static BattleActionPlay* create(BattleLayer* field, BattleActionData record, BattleUnitNode* actor, const engine::Callback<>& ended);
	using Node::init;
	bool init(BattleLayer* field, BattleActionData record, BattleUnitNode* actor, const engine::Callback<>& ended);

	// Once it is on the field:
	void Begin(); // it may have ended when this returns
	void DealAtOnce(); // all that it hasn't dealt yet, also before it has begun. Nobody is told of its end.

private:
	using Step = void (BattleActionPlay::*)();
	using Point = engine::Point;

	// ---- The course of a record (BattleActionPlay.cpp)
	void After(float seconds, Step step);
	void Run(Step step);
	void End();
	bool CanAct() const;
	void Start();
	void AnimateEndCallBack(); // the movement has come to its point: the record takes effect
	void Conclude();
	void ActionEndCallBack();
	void CalmDown();

	BattleLayer* Field() const { return m_field; }
	BattleUnitNode* Fighter(const BattleTarget& target) const; // null when nobody stands there
	BattleUnitNode* Protector(const BattleTarget& target) const;
	BattleUnitNode* FirstTarget() const; // that is on the field; a living one before the dead
	Point FirstPoint() const; // its slot's, or that of the first slot named
	Point Beside(Point slotPoint, Point farther = {}) const;

	void PayAnger();
	void CallFighters();
	void ItemUse();
	void CatchMonster();
	void CallMonster();
	void Defend();
	void RunAway();
	void ShowProtectUnit();

	// ---- What it does to the fighters (BattleActionHits.cpp)
	bool IsChain() const; // of blows between the actor and one target
	void Settle();
	void HitAllTargets();
	void UseSkillVariant();
	void ShowCatch();
	void Attack();
	void DelayAttack();
	void Strike();
	void DealHit();
	void TakeReflection();
	void RespondEndCallBack();
	void GoOnWithChain(float pause); // before a follow-up
	void DelayToBeatBack();
	void SettleChain();
	bool HasMoreHits() const { return m_nextHit < m_action.m_hits.size(); }
	const BattleHit& LastHit() const { return m_action.m_hits[m_nextHit - 1]; }

	// ---- Skills (BattleActionSkills.cpp)
	void SkillAttack();
	void SkillTextPlayCallBack();
	int CodedState() const { return m_params.actionCode - 'a'; }
	int SkillState() const; // the same, but at least a cast
	int OwnState() const; // heroes have the skill's, the others their attack
	float MoveTime() const { return Paced(m_params.moveTime); }
	Point StopPoint(Point slotPoint) const { return Beside(slotPoint, m_params.destOffset); }
	Point OverCaster() const { return m_actor->position() + Point{5, 80}; }
	Point SwordPoint(Point designPoint) const;
	void PlayUntil(int state, int step, Step then);
	float Launch(Point from, Point aim, BattleSkillAni::Kind kind) const; // it hits in so many seconds
	FighterCopy* SendCopy(const BattleUnitNode* target) const;

	void CastInPlace();
	void RunUp();
	void RunWithCopies();
	void SendOnlyCopies();
	void StepToMiddle();
	void StrikeFromHiding();
	void Jump();
	void StrikeFromCorner();
	void Surround();
	void StandAndStrike();
	void ThrowEightSwords();
	void CastFromMiddle();

	void SkillMoveCallBack();
	void PreAttackCallBack();
	void SkillPreCallBack();
	void HideCaster();
	void ShowCaster();
	void JumpAttackPreCallBack();
	void JumpAttackCallBack();
	void EightSwordSkill();
	void FiveSwordSkill();
	void SkillDamage();
	Point LaunchPoint() const;
	Point AimPoint(const BattleUnitNode& target) const;
	float Stretched(float y) const;
	void SkillCallBack();

	engine::WeakPtr<BattleLayer> m_field; // it may be gone, or no longer the parent, when a script has taken this out
	BattleActionData m_action;
	engine::RefPtr<BattleUnitNode> m_actor;
	engine::Callback<> m_ended;
	int m_waits = 0; // steps to come
	bool m_hasStarted = false, m_isApplied = false, m_isOver = false;

	size_t m_nextHit = 0;
	bool m_counterMode = false; // the next hit is the target's, on the actor
	engine::RefPtr<BattleUnitNode> m_striker, m_struck; // of the last hit
	bool m_isReflectionDue = false;

	SkillActionParam m_params;
	bool m_hasParams = false;
	size_t m_swords = 0; // that have been thrown
};
