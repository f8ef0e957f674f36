#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// The hero window.
class HeroLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{33, 10};
	static HeroLayer* create();

	void ShowHeroMedalPage();
	void UpdatebagEquipData();
	void UpdateJingJieData(); // the realm page, and the dot that calls there
	void UpdateJingJieDot();
	void UpdateSkillLayer(int skillId, int level);
};
