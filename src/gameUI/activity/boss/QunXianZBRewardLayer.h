/*
 * Asks for the list of awards on opening and marks a level's card once its claim has succeeded.
 */
#pragma once
#include "gameUI/activity/boss/StarAwardWindow.h"

// The awards for the contest's levels.
class QunXianZBRewardLayer : public StarAwardWindow {
public:
	static constexpr WindowPlace kPlace{2005, 10};
	static QunXianZBRewardLayer* create();
	bool init() override;

	void DealMsgAwardInfo(qov_Stream& body);
	void DealMsgDrawResult(qov_Stream& body);
};
