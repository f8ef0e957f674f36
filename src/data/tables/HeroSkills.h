#pragma once

// How a skill is described: a text, and the numbers of each level that go into it.
struct HeroSkill {
	enum Form {
		Four, // level,a,b,c,d|
		Two, // the same, of which a and b are used
		One, // the same, of which a is used
		Short // level,a|
	};

	int id;
	int text;
	Form form;
	const char* levels; // from the first
};
extern const HeroSkill kHeroSkills[]; // in the order of their ids
extern const int kHeroSkillCount;
