#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "shell/helpers/Deadline.h"

// The next gift for time spent in the game, and how long it is until then. A tap beside it closes it.
class welfareOnLineAwardLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{103, 10};
	static welfareOnLineAwardLayer* create();
	bool init() override;

	void updateView(Deadline end, int awardId, int count);

private:
	bool touchBegan(const engine::Touch& touch) override;
	void ShowCountdown(Deadline end);
	void AllowClaim(bool isAllowed);
	void TimerCallBack() { AllowClaim(true); }
	void Claim();

	WIDGET(Menu, m_menu);
	WIDGET(Label, m_timeLab); // these two only give places
	WIDGET(Label, m_nameLab);
};
