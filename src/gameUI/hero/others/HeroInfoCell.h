#pragma once
#include "control/LayerEx.h"

struct HeroData;

// A player's card for the row of a list: head, name and level. It takes no touches.
class HeroInfoCell : public LayerEx {
public:
	static HeroInfoCell* create();
	bool init() override;

	void reLoadData(const HeroData& player);
	void selCallback(int unused, bool isSelected);

private:
	WIDGET(Sprite, m_kuangSprite);
	WIDGET(Label, m_Ladel);
	WIDGET(Label, m_dengjiLabel);
};
