#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "data/records/Faction.h"

class ObjScrollCell;

// The score of a guild battle: players at the left, guilds at the right.
class BangPaiBattleScorePage : public LayerEx {
public:
	static constexpr WindowPlace kPlace{210, 10};
	static constexpr int kListTag = -2;
	static BangPaiBattleScorePage* create();
	bool init() override;

	void loadbpBattleScoreList(const FactionBattleScoreInfo& score);

private:
	void CreateCell(ObjScrollCell* row, int index);
	void Close() { removeFromParent(); }

	WIDGET(Menu, m_menu);
	WIDGET(Label, m_title);
	WIDGET(Label, m_selfrank);
	WIDGET(Label, m_bprank);
	FactionBattleScoreInfo m_score;
};
