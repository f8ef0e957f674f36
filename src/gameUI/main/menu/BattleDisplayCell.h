#pragma once
#include "control/LayerEx.h"
#include "data/records/Hero.h"

// The card of the player whom the hero has chosen on the map. A touch on it lists what can be done with him; any other ends the choice.
class BattleDisplayCell : public LayerEx {
public:
	static BattleDisplayCell* create();
	bool init() override;

	void UpDataShow(const HeroData& player);
	void setCallBack(const engine::Callback<int, const HeroData&>& chosen) { m_chosen = chosen; } // gets a GameLayer::NearPlayerAction

private:
	bool touchBegan(const engine::Touch& touch) override;
	void selCallBack();

	WIDGET(Label, m_dengji);
	HeroData m_player;
	engine::Callback<int, const HeroData&> m_chosen;
};
