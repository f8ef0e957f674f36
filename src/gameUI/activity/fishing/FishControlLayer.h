#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "gameUI/activity/HeldSheet.h"
#include "shell/helpers/Deadline.h"

// The fishing player's rod and basket, and the time until the next fish. The fishing map shows it.
class FishControlLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{17, 10};
	static FishControlLayer* create();
	bool init() override;

	void setYuGanSpr(bool isCast); // as the server has said
	void StartTime(Deadline end);

private:
	void TapRod();
	void TapBasket();

	HeldSheet m_sheet{"ccb_res/huodong_diaoyu4"}; // also for the other panels
	WIDGET(Label, m_shijianLabel);
	bool m_isCast = false;
};
