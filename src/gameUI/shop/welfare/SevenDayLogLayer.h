#pragma once
#include "control/Window.h"
#include "gameUI/shop/welfare/AwardListWindow.h"

class qov_Stream;

// The rewards of the first seven days. Its openers hide it until the server has sent them.
class SevenDayLogLayer : public AwardListWindow {
public:
	static constexpr WindowPlace kPlace{77, 10};
	static SevenDayLogLayer* create();
	bool init() override;
	using LayerEx::HideUntilFilled;

	void UPDATE_LAYER_INFO(qov_Stream& body); // the days, from behind the operation
	void UpdateLayer(); // today's reward has been taken

private:
	void ShowDay(int day, bool isJustTaken = false);
	void Claim(int day);

	std::vector<std::vector<Reward>> m_days;
	int m_claimedDays = 0; // as the last list said; so it is the next day to be claimed
	bool m_isTodayOpen = false;
};
