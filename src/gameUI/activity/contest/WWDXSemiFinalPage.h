#pragma once
#include "gameUI/activity/contest/BracketPage.h"

// One half of the tournament's bracket.
class WWDXSemiFinalPage : public BracketPage {
public:
	static constexpr int kWinner = 100, kBeforeBets = 10; // a match's button has this tag plus its node
	static WWDXSemiFinalPage* create();
	bool init() override;
	void LoadMatchData(qov_Stream& body) override;

private:
	engine::MenuItem* BetButton(int node) const override;
	void ShowName(int place, bool hasLost);
	void ShowWinner();
	void ShowStage();
	void TapBet(int tag) { OpenMatch(tag - kBeforeBets); }
	void TapName(int tag) { ShowPlayer(m_half.entrants[size_t(tag - 1)]); }
	void TapWinner() { ShowPlayer(m_half.winner); }

	WIDGET(Menu, m_nameMenu); // its tags are the places, from 1
	HalfBracket m_half;
};
