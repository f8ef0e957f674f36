/*
 * Plays one effect of a skill and works out when it hits. Launch creates the node; init reads the
 * timings first and then hands over to one of five ways of playing, chosen by the skill and the
 * kind. Each of them goes through PlayLast, which sets m_hitTime, the value Launch returns, and
 * schedules OnHit and the removal of the whole node. The pictures added on the way are children of
 * the node and go with it.
 */
#include "gameUI/battle/fighters/BattleSkillAni.h"
#include "control/kit/Place.h"
#include "data/records/Config.h"
#include "data/tables/DataConsts.h"
#include "engine/Director.h"
#include "gameUI/battle/fight/BattleRules.h"
#include "gameUI/battle/fighters/Skills.h"
#include "shell/Format.h"
#include "world/UrvaAnim.h"

using namespace engine;

static constexpr int kEffectZ = 1000;
static const std::string kSuffixes[] = {"_s", "_h", "_f", "_c", "_p"}; // by kind

float BattleSkillAni::Launch(Node* field, int skill, Point from, Point aim, Kind kind) {
	BattleSkillAni* effect = Create<BattleSkillAni>(skill, from, aim, kind);
	if (field) field->addChild(effect, kEffectZ);
	return effect->m_hitTime;
}

int BattleSkillAni::GetRealSkillPid(int skill) {
	// A skill that isn't listed has its own pictures: 36 borrows those of 43, while 43 stays 43.
	return LookUp(skill, {{52, 51}, {54, 53}, {56, 55}, {36, 43}, {34, 42}, {35, 44}, {47, 28}, {73, 61}, {74, 64}, {75, 64}, {76, 64}, {104, 101}, {105, 102}}, skill);
}

bool BattleSkillAni::init(int skill, Point from, Point aim, Kind kind) {
	m_skill = skill;
	m_kind = kind;
	m_from = from;
	m_aim = aim;
	m_isRightward = aim.x > from.x;
	ReadParams();

	// The order matters: 33 covers the screen whatever its kind, 14 flies even when the kind isn't
	// kFlight, and 34 or 42 are played sided only when they don't fly.
	if (skill == 33)
		CoverScreen();
	else if ((kind == kFlight && m_flies) || skill == 14)
		Fly();
	else if (IsAnyOf(skill, {5, 7, 8, 34, 42, 45, 49}))
		PlaySided();
	else if (skill == 9)
		PlayQuake();
	else
		PlayPlain();
	return Node::init();
}

void BattleSkillAni::ReadParams() {
	const SkillActionParam* params = DataConsts::GetInstance()->GetSkillActionParam(m_skill);
	// The table's row wins; without one, skill 23 hits at step 9, and an unlisted skill keeps the
	// default step 2.
	m_hitStep = params ? params->hitStep : LookUp(m_skill, {{23, 9}, {25, 7}, {47, 5}, {28, 5}, {15, 6}, {30, 8}}, m_hitStep);
	if (!params) return;
	m_damageStep = params->damageStep;
	m_interval = float(params->frameMs) / 1000;
	m_flightTime = params->moveTime;
	m_lingerTime = params->moveTime * 0.8f;
	m_flies = params->flies;
}

UrvaAnim* BattleSkillAni::AddPictures(const std::string& suffix, Point at, bool isFlipped) {
	UrvaAnim* pictures = Put(this, UrvaAnim::create(), {at, Anchor::kCentre, 1});
	pictures->initAnimWithName(Format("Skill/skill_%d%s", GetRealSkillPid(m_skill), suffix), ".qelp", ".ani");
	pictures->setFlipX(isFlipped);
	return pictures;
}

StepTimes BattleSkillAni::TimesOf(const UrvaAnim* pictures) const { return {pictures->StepCount(0), m_interval}; }

// The pictures that hit; the effect ends with them.
void BattleSkillAni::PlayLast(UrvaAnim* pictures, int hitStep, float start) {
	const StepTimes times = TimesOf(pictures);
	m_hitTime = start + times.At(hitStep);
	const auto play = [pictures, times](Node*) { pictures->PlayAction(0, times.interval); };
	if (start > 0)
		pictures->runAction(Later(start, action::call(play)));
	else
		play(pictures);
	// The two delays add up to start + End. With a start of 0.3, a hit 0.16 into the pictures and
	// 0.8 for their length, OnHit comes at 0.46 and the removal 0.64 later, at 1.1.
	runAction(action::sequence({action::delay(m_hitTime), action::call(this, &BattleSkillAni::OnHit), action::delay(start + times.End() - m_hitTime), action::removeSelf()}));
}

void BattleSkillAni::OnHit() {
	if (m_shakes) ShakeField(parent(), 0.65f, 40);
}

void BattleSkillAni::CoverScreen() {
	const Size window = director().windowSize();
	UrvaAnim* pictures = AddPictures(kSuffixes[kHit], Point{window.width / 2, window.height / 2} + (m_isRightward ? Point() : Point{50, -50}));
	pictures->runAction(action::moveTo(m_flightTime, m_aim));
	PlayLast(pictures, m_hitStep);
}

void BattleSkillAni::Fly() {
	const bool isUpright = GetRealSkillPid(m_skill) == 16;
	UrvaAnim* missile = AddPictures(kSuffixes[kFlight], m_from, isUpright && m_isRightward);
	if (!isUpright) missile->setRotation(BattleRules::MissileRotation(m_from, m_aim));

	float arrival = m_skill == 50 ? 0.4f * m_flightTime : m_flightTime; // that one bursts ahead of itself
	if (m_skill == 30) { // it doesn't move
		missile->setPosition(m_aim);
		missile->PlayAction(0, m_interval);
		arrival = TimesOf(missile).End();
	} else {
		missile->PlayActionRepeat(0, m_interval, false);
		missile->runAction(Glide(m_flightTime, m_aim));
	}
	// Skill 50's burst starts at 0.4 of the flight while the missile flies on: with a moveTime of
	// 0.5 the burst comes at 0.2, and the missile goes at 0.2 + 0.4 = 0.6.
	missile->runAction(ThenRemove(action::delay(arrival + (m_skill == 50 ? m_lingerTime : 0))));
	PlayLast(m_skill == 3 ? UrvaAnim::create() : AddPictures(kSuffixes[kHit], m_aim), m_hitStep, arrival); // 3 has no burst
}

// It has pictures for either direction.
void BattleSkillAni::PlaySided() {
	const int hitStep = m_kind == kStart ? m_damageStep : m_hitStep;
	if (m_skill == 49 && m_kind == kStart) return PlayLast(AddPictures(kSuffixes[kStart], m_aim), hitStep);
	PlayLast(m_isRightward ? AddPictures(kSuffixes[m_kind] + "_l", m_aim - Point{0, 25}) : AddPictures(kSuffixes[m_kind] + "_r", m_aim), hitStep);
}

// It has pictures for upwards and downwards, and the field shakes when it hits.
void BattleSkillAni::PlayQuake() {
	// The pictures are flipped when the effect goes up to the right or down to the left.
	const bool isUpward = m_from.y <= m_aim.y, isFlipped = isUpward == m_isRightward;
	const std::string suffix = kSuffixes[m_kind] + (isUpward ? "_r" : "_l");
	const Point shift = m_kind == kStart && isUpward ? Point{m_isRightward ? -50.f : 50.f, -50} : Point();
	PlayLast(AddPictures(suffix, m_aim + shift, isFlipped), m_kind == kStart ? m_damageStep : m_hitStep);
	// OnHit reads this later, from the action PlayLast has scheduled, so setting it afterwards is
	// in time.
	m_shakes = m_kind != kStart;
	if (m_kind != kHit) return;
	UrvaAnim* dust = AddPictures(suffix + "_d", m_aim, isFlipped);
	dust->PlayAction(0, m_interval);
	dust->runAction(ThenRemove(action::delay(TimesOf(dust).End())));
}

void BattleSkillAni::PlayPlain() {
	// Skill 30 comes here with kFlight only when its row doesn't make it fly; otherwise Fly takes
	// it.
	const bool staysWithCaster = m_skill == 30 && m_kind == kFlight;
	const bool isFlipped = m_isRightward && (staysWithCaster || IsAnyOf(m_skill, {6, 22, 24, 27}));
	PlayLast(AddPictures(kSuffixes[m_kind], staysWithCaster ? m_from : m_aim, isFlipped), m_kind == kStart ? m_damageStep : m_hitStep);
}
