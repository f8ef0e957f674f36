/*
 * Chooses sound ids for what a fighter does and plays them. A caller asks OfSkill first and falls
 * back on OfCry; 0 passes through as silence.
 */
#include "gameUI/battle/fighters/FighterSounds.h"
#include "control/effects/SoundMgr.h"
#include "data/records/Battle.h"
#include "gameUI/battle/fighters/Skills.h"

namespace FighterSounds {

// Of kStruck, a hero whose sex is 1 gets 17, a hero with any other value 16, and the other kinds
// 34.
int OfCry(const Cry& cry, const BattleUnitData& fighter) {
	if (fighter.m_kind != BattleUnitData::kHero) return cry.others;
	return fighter.m_sex == 1 ? cry.female : cry.male;
}

int OfAnnouncement(int skill) {
	static const SkillTable kSounds = {{3, 54}, {6, 52}, {9, 55}, {26, 51}, {27, 57}, {28, 53}, {29, 58}, {30, 59}, {31, 56}};
	return LookUp(skill, kSounds, 0);
}

int OfSkill(int skill) {
	static const SkillTable kSounds = {
		// of heroes
		{1, 74}, {2, 64}, {4, 60}, {5, 62}, {7, 70}, {8, 69}, {51, 68}, {52, 71}, {53, 72}, {54, 65}, {55, 63}, {56, 73}, {101, 67}, {102, 66}, {103, 61},
		// of monsters
		{10, 82}, {11, 76}, {12, 78}, {13, 91}, {14, 79}, {15, 75}, {16, 77}, {17, 83}, {19, 80}, {20, 90}, {21, 81}, {22, 93}, {23, 85}, {24, 88}, {25, 92},
		{61, 84}, {62, 86}, {63, 89}, {64, 87}};
	return LookUp(skill, kSounds, 0);
}

void Play(int sound) {
	// Lets callers pass on a failed lookup unchecked.
	if (sound != 0) SoundMgr::GetInstance()->PlayEffect(sound);
}

}
