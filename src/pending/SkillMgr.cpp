/*
 * Finds no skill, whatever the id, and leaves records unchanged.
 */
#include "data/SkillMgr.h"
#include "engine/Pending.h"

PENDING const SkillDetail* SkillMgr::getSkillById(int) { return nullptr; }
PENDING void SkillMgr::UpdateSkill(SkillDetail&) {}
