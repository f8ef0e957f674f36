#pragma once
#include "control/LayerEx.h"

struct EveryDayRechargeQuerySt;

// The opening events' page with the gift for the day's first recharge.
class WelfareEveryDayRechargeLayer : public LayerEx {
public:
	static constexpr int kTag = 410;
	static WelfareEveryDayRechargeLayer* create();
	bool init() override;

	void setReward(const EveryDayRechargeQuerySt& gift);
	void setRechargeSuc() { switchUIState(kClaimable); }
	void getRewardSuc() { switchUIState(kClaimed); }

private:
	enum State {
		kNotRecharged,
		kClaimable,
		kClaimed
	};
	static constexpr int kSlots = 3;
	void switchUIState(State state);
	void Claim();
	void Recharge();

	WIDGET(Menu, m_anjianMenu);
	WIDGET(Label, text_desc);
	WIDGET(Label, text_desc1);
	WIDGETS(Label, text_itemname, kSlots);
	WIDGET(Sprite, m_yilingquSprite1); // "claimed"
	WIDGET(Sprite, m_text_lingqu); // on the claim button
	WIDGET(MenuItem, btn_lingqu);
	WIDGET(MenuItem, btn_licz);
	WIDGET(Sprite, img_tan);
};
