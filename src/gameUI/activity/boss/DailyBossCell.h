#pragma once
#include "control/LayerEx.h"
#include "engine/NineSlice.h"
#include "gameUI/activity/boss/BossChain.h"

// A daily boss's card. The cards of a row reveal their bosses one after the other.
class DailyBossCell : public LayerEx {
public:
	using LayerEx::init;
	bool init(const ChainBoss& boss, int index, bool isDimmed);
	void setHeighLightShow(bool isLit);

private:
	void Reveal();

	WIDGET(NineSlice, m_paohuanSprite);
	WIDGET(Sprite, m_dengjiSprite);
	WIDGETS(Sprite, m_starSprite, 3);
	WIDGET(Label, m_expPos);
	WIDGET(Label, m_label);
	ChainBoss m_boss;
	int m_index = 0;
	bool m_isDimmed = true;
};
