#pragma once
#include "gameUI/activity/boss/StarAwardWindow.h"

// The awards for the stars of the daily bosses. It is hidden until they have come.
class DailyBossRewardLayer : public StarAwardWindow {
public:
	static constexpr WindowPlace kPlace{90, 10};
	static DailyBossRewardLayer* create();
	bool init() override;

	void DealMsgAwardInfo(qov_Stream& body);
	void DealMsgDrawResult(qov_Stream& body);
};
