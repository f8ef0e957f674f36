#pragma once
#include "data/records/Faction.h"
#include "gameUI/social/guild/GuildTablePage.h"

// Who takes part in the guild battle, and on which conditions.
class BangPaiBattlePage : public GuildTablePage {
public:
	static constexpr int kTag = 504; // in the guild window
	static constexpr int kListTag = -2;
	static BangPaiBattlePage* create();
	BangPaiBattlePage() : GuildTablePage(kListTag, engine::kNoTag) {}
	bool init() override;

	void loadbpBattleList(const FactionBattleInfo& battle);

private:
	void CreateCell(ObjScrollCell* row, int index) override;
	void ShowRules();
	void SignUp();

	WIDGET(Menu, m_menu);
	WIDGET(Label, m_bplevel); // the five conditions
	WIDGET(Label, m_bpmember);
	WIDGET(Label, m_bpmylevel);
	WIDGET(Label, m_bpjointime);
	WIDGET(Label, m_bpopen);
	WIDGET(Label, m_bpdesc);
	FactionBattleInfo m_battle;
};
