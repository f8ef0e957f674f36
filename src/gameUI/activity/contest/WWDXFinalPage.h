#pragma once
#include "gameUI/activity/contest/BracketPage.h"

// The tournament's final, between the winners of the halves.
class WWDXFinalPage : public BracketPage {
public:
	static constexpr int kBet = 102, kFirstFinalist = 103;
	static WWDXFinalPage* create();
	bool init() override;
	void LoadMatchData(qov_Stream& body) override;

private:
	engine::MenuItem* BetButton(int /*node*/) const override { return Item(kBet); }
	void ReadFinalist(qov_Stream& body, int side);
	void TapBet();
	void TapFinalist(int tag) { ShowPlayer(m_finalists[tag - kFirstFinalist]); }

	Contender m_finalists[2];
	engine::RefPtr<engine::Node> m_extras; // what a reply adds to the layout
};
