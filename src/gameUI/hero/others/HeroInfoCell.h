#pragma once
#include "control/LayerEx.h"
#include "engine/Label.h"
#include "engine/Sprite.h"

struct HeroData;

// A player's card in a list: head, name and level.
class HeroInfoCell : public LayerEx { // tolua_export
public:
	static HeroInfoCell* create(); // tolua_export
	bool init() override;
	void reLoadData(const HeroData& player); // tolua_export
	void selCallback(int unused, bool isSelected); // tolua_export

private:
	WIDGET(Sprite, m_kuangSprite); // where the head stands
	WIDGET(Label, m_Ladel);
	WIDGET(Label, m_dengjiLabel);
}; // tolua_export
