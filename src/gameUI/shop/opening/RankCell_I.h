#pragma once
#include "control/LayerEx.h"

struct RankHeroInfo;

// A player's row in a race.
class RankCell_I : public LayerEx {
public:
	static RankCell_I* create();
	bool init() override;

	void ShowInfo(const RankHeroInfo& player, int index, bool isOfPower);

private:
	WIDGETS(Label, m_label, 3); // name, level, the further value
	WIDGET(Label, text_rank);
	WIDGET(Label, text_itemLevel);
};
