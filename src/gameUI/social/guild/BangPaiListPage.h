#pragma once
#include "data/records/Faction.h"
#include "engine/EditBox.h"
#include "gameUI/social/guild/GuildTablePage.h"

// All guilds of the server: the player applies to one, founds one, or visits a manor.
class BangPaiListPage : public GuildTablePage, public engine::EditBoxDelegate {
public:
	static constexpr int kTag = 500; // in the guild window
	static constexpr int kListTag = -2, kPinnedTag = -6, kSearchTag = -7;
	static constexpr int kAppliedTag = -5; // in a row

	static BangPaiListPage* create();
	BangPaiListPage() : GuildTablePage(kListTag, kPinnedTag) {}
	bool init() override;

	void reLoadData(const std::vector<FactionInfo>& guilds);
	void UpdateAskJoinBangPai(int guildId);

private:
	void CreateCell(ObjScrollCell* row, int index) override;
	void FillPinnedRow(ObjScrollCell* row) override;
	void RowTapped(int index) override;
	void PinnedRowSelected() override;
	void setMenuState();
	void textChanged(engine::EditBox* box, const std::string& text) override { box->setTemporaryText(text); }

	void Apply();
	void Found();
	void VisitManor();
	void Search();
	void GoToRow(int index, int step = 0); // in a frame; 0: at once

	WIDGET(Menu, m_menu);
	WIDGET(Label, m_bangpaizongzi); // where the announcement stands
	std::vector<FactionInfo> m_guilds; // the rows, without the pinned one
	FactionInfo m_own; // as the list has it
	int m_selectedId = 0; // 0: none, or the pinned row
};
