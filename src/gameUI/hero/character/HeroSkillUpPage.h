#pragma once
#include "control/LayerEx.h"

// The hero's skills, in the hero window.
class HeroSkillUpPage : public LayerEx {
public:
	static constexpr int kTag = -2; // in the hero window, as the other pages

	void SelectSkillByIdx(int place);
	void LoadUserData();
	void UpdateSkillPartInfo(int cost1, int cost2, int requiredLevel, int level);
};
