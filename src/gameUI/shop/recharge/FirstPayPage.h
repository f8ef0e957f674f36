/*
 * Declares the page that adds to PayRewardPage only looping animations and a label with the
 * rewards' worth.
 */
#pragma once
#include "control/Window.h"
#include "gameUI/shop/recharge/PayRewardPage.h"

// The rewards of the first recharge.
class FirstPayPage : public PayRewardPage {
public:
	static constexpr WindowPlace kPlace{84, 10};
	static FirstPayPage* create();
	bool init() override;

	void reLoadLayerInfo(qov_Stream& body);

private:
	WIDGET(Label, m_rewardLabel);
};
