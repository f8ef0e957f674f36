#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "data/tables/HeroSkills.h"
#include "shell/helpers/StringHelper.h"
#include <algorithm>

static const int kTextUnknownSkill = 22916;

// The numbers behind the level's own. A level that the skill doesn't have gives those of the nearest.
static std::vector<float> ReadLevel(const char* levels, int level) {
	std::vector<std::string> groups, fields;
	int count = StringHelper::splitStr(groups, levels, '|');
	StringHelper::splitStr(fields, groups[size_t(std::clamp(level, 1, count) - 1)], ',');
	std::vector<float> numbers;
	for (size_t i = 1; i < fields.size(); ++i) numbers.push_back(StringHelper::StrToFloat(fields[i]));
	return numbers;
}

std::string DataConsts::GetHeroSkillDesc(int skillId, int level) const {
	switch (skillId) { // without numbers
	case 68: return Str(22854);
	case 107: return Str(22852);
	case 239: return Str(22906);
	}
	const HeroSkill* end = kHeroSkills + kHeroSkillCount;
	const HeroSkill* skill = std::lower_bound(kHeroSkills, end, skillId, [](const HeroSkill& one, int id) { return one.id < id; });
	if (skill == end || skill->id != skillId) return Str(kTextUnknownSkill);

	std::vector<float> numbers = ReadLevel(skill->levels, level);
	float a = numbers[0];
	if (skill->form == HeroSkill::One || skill->form == HeroSkill::Short) return Str(skill->text, a);
	float b = numbers[1];
	if (skill->form == HeroSkill::Two) return Str(skill->text, a, b);
	// Texts leave out an a of 0; the next text also has c.
	float c = numbers[2], d = numbers[3];
	if (c > 0) return a != 0 ? Str(skill->text + 1, a, b, c, d) : Str(skill->text + 1, b, c, d);
	return a != 0 ? Str(skill->text, a, b, d) : Str(skill->text, b, d);
}
