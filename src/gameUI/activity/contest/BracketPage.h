#pragma once
#include "control/LayerEx.h"
#include "gameUI/activity/contest/Bracket.h"
#include <map>

// What the tournament's pages share: the buttons to bet on a match and to fight. Matches are numbered from 1, and called nodes.
class BracketPage : public LayerEx {
public:
	static constexpr int kFight = 101;
	void Prepare(int page, int series); // by its window, before anything else
	virtual void LoadMatchData(qov_Stream& body) = 0; // in place of what it showed
	void UpdateNodeState(int node) { ShowBetButton(node, LookOfBetState(BetState::kPlaced)); }

protected:
	bool InitBracket(const std::string& layout);
	virtual engine::MenuItem* BetButton(int node) const = 0; // null for no such match
	void ShowBetButton(int node, const BetButtonLook& look);
	void OpenMatch(int node);
	void Fight();
	static void ShowPlayer(const Contender& player);

	WIDGET(Menu, m_controlMenu);

private:
	std::map<int, engine::RefPtr<engine::Node>> m_layoutPictures; // of the bet buttons, by node
	int m_page = 0, m_series = 0;
};
