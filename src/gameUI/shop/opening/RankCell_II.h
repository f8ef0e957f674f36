#pragma once
#include "gameUI/shop/opening/ClaimRow.h"

struct RankAwardIndo;

// An award for collected pets or for strengthened gear.
class RankCell_II : public ClaimRow {
public:
	static RankCell_II* create();
	bool init() override;

	void InitShowInfo(const RankAwardIndo& goal, int event, int index);

private:
	void SendClaim() override;

	WIDGET(Label, m_label6); // what it takes
	WIDGET(Label, m_label7); // how far the player is
	int m_event = 0, m_index = 0;
};
