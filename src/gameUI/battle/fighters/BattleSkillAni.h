#pragma once
#include "engine/Node.h"
#include "gameUI/battle/fighters/Staging.h"

class UrvaAnim;

// One effect of a skill on the field: it plays at its aim, or flies there and bursts. It removes itself when it is over.
class BattleSkillAni : public engine::Node {
public:
	enum Kind { // which of the skill's pictures
		kStart,
		kHit,
		kFlight,
		kLasting,
		kPreparing
	};
	// Answers in how many seconds it hits, whatever files there are.
	static float Launch(engine::Node* field, int skill, engine::Point from, engine::Point aim, Kind kind);
	static int GetRealSkillPid(int skill); // the skill whose pictures it has

	using Node::init;
	bool init(int skill, engine::Point from, engine::Point aim, Kind kind);

private:
	void ReadParams();
	UrvaAnim* AddPictures(const std::string& suffix, engine::Point at, bool isFlipped = false);
	StepTimes TimesOf(const UrvaAnim* pictures) const;
	void PlayLast(UrvaAnim* pictures, int hitStep, float start = 0);
	void OnHit();
	void CoverScreen();
	void Fly();
	void PlaySided();
	void PlayQuake();
	void PlayPlain();

	int m_skill = 0;
	Kind m_kind = kHit;
	engine::Point m_from, m_aim;
	bool m_isRightward = false;
	int m_damageStep = 3, m_hitStep = 2;
	float m_interval = 0.08f, m_flightTime = 0.3f, m_lingerTime = 0.3f;
	bool m_flies = false, m_shakes = false;
	float m_hitTime = 0;
};
