/*
 * Filters a pet's skill slots by id, keeping slot order.
 */
#include "data/records/Pet.h"

void PetData::GetNaturalSkills(std::vector<SkillDetail>& out) const {
	out.clear();
	for (const SkillDetail& skill : skills)
		if (skill.id == 1 || skill.id == 2 || (skill.id >= 10 && skill.id <= 16)) out.push_back(skill);
}

std::vector<SkillDetail> PetData::GetAttackSkills() const {
	std::vector<SkillDetail> out;
	// Natural skills pass too, as their ids lie within 1 to 150.
	for (const SkillDetail& skill : skills)
		if (skill.id >= 1 && skill.id <= 150) out.push_back(skill);
	return out;
}
