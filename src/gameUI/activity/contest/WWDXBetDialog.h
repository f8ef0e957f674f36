#pragma once
#include "control/LayerEx.h"
#include "gameUI/activity/contest/Bracket.h"

// One match of the tournament, and the bet on one of its two players. The server alone judges a bet.
class WWDXBetDialog : public LayerEx {
public:
	static constexpr int kTag = -4, kZ = 10; // in the tournament's window
	static constexpr int kFirstBet = 101;
	static WWDXBetDialog* create();
	bool init() override;

	void LoadBetData(qov_Stream& body, int page, int node);
	void UpdateBetData(qov_Stream& body, int pickId); // the bet has been taken

private:
	int ReadPlayer(qov_Stream& body, int side); // gives his score
	void ShowPick(bool mayBet, int pickId);
	template <int Side> void Bet();

	WIDGET(Menu, m_controlmenu);
	Contender m_players[2];
	int m_page = 0, m_node = 0;
	int m_stake = 0;
};
