#pragma once
#include "engine/Singleton.h"

struct SkillDetail;

// Costs, targets and power of skills.
class SkillMgr : public Singleton<SkillMgr> {
public:
	const SkillDetail* getSkillById(int id); // null when the table lacks it
	void UpdateSkill(SkillDetail& skill); // what depends on its level
};
