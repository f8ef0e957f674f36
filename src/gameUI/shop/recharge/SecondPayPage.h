#pragma once
#include "gameUI/shop/recharge/PayRewardPage.h"

// The rewards of the second recharge.
class SecondPayPage : public PayRewardPage {
public:
	static SecondPayPage* create();
	bool init() override;

	void reLoadLayerInfo(qov_Stream& body) { ReadState(body); }
};
