/*
 * One award's card. It carries the award's key, by which StarAwardWindow finds it again to mark it
 * as claimed. init must come first, since m_look is null until then.
 */
#pragma once
#include "control/LayerEx.h"
#include "gameUI/activity/boss/StarAward.h"

class StarAwardCard : public LayerEx {
public:
	using LayerEx::init;
	bool init(const StarAward& award, const StarAwardLook& look); // the look must last
	int Key() const { return m_award.key; }
	void MarkClaimed();

private:
	void ShowPlateNumber();
	void ShowPrize();
	void ShowState();
	void Claim();

	WIDGET(Menu, m_anjianMenu);
	WIDGET(Sprite, lingqufontSpr);
	WIDGET(Sprite, awardmodpos);
	WIDGET(Label, namelabel);
	WIDGET(Label, desclabel);
	WIDGET(Node, plateNode);
	StarAward m_award;
	const StarAwardLook* m_look = nullptr;
};
