#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The stars that the fight with a daily boss has brought (CDailyBoss). They light up one after the other.
class StarAwardDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{92, 10};
	static StarAwardDialog* create();
	bool init() override;

protected:
	void CloseWindow() override;

private:
	static constexpr int kStars = 3;
	void runStarAnim();
	void LightStar();

	WIDGET(Menu, m_anjianMenu);
	WIDGET(Label, m_Label); // the score
	WIDGET(Label, m_Label1);
	WIDGET(Sprite, m_Sprite1); // the title
	WIDGETS(Sprite, m_xingSprite, kStars);
	int m_stars = 0, m_lit = 0;
};
