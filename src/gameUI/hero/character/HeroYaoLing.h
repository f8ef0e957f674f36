#pragma once
#include "control/LayerEx.h"
#include "control/kit/Level.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include <optional>

// The spirit core, in the hero window: each level lights a star and a row.
class HeroYaoLing : public LayerEx {
public:
	static constexpr int kTag = -2; // in the hero window, as the other pages
	static constexpr Gate kGate{15834, 35};
	static constexpr int kLevels = 10;
	static constexpr int kLevelTexts[kLevels] = {15823, 15825, 15827, 15824, 15826, 15828, 15829, 15830, 15831, 15832}; // what each gives

	static HeroYaoLing* create();
	bool init() override;

	void uploadYaoLingInfo(int cost, int value); // of the next level, in ingots; the value is shown as it comes

private:
	void Improve();

	WIDGET(Menu, m_skillMenu1);
	WIDGETS(Label, label, kLevels);
	WIDGET(Label, label11); // the level
	WIDGET(Label, label12); // where the cost stands
	WIDGET(Label, label13); // the hero's name
	WIDGET(Label, title);

	std::optional<int> m_improveCost; // nothing until the server tells it
};
