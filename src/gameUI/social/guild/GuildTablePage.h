#pragma once
#include "control/LayerEx.h"
#include "gameUI/social/guild/GuildLook.h"

// A page of the guild window with a table at its left. The player's own row may be pinned above the rows that scroll.
class GuildTablePage : public LayerEx {
public:
	static constexpr int kNoticeTag = 1111;

protected:
	static constexpr engine::Size kRowSize{628, 50};
	GuildTablePage(int listTag, int pinnedTag) : m_listTag(listTag), m_pinnedTag(pinnedTag) {}

	// In place of the rows before. A pinned row begins selected.
	void ShowRows(size_t count, bool hasPinnedRow);
	ObjScrollView* List() const { return m_list; } // null before
	void SelectPinnedRow();
	void UnselectPinnedRow();
	void ShowNotice(engine::Label* place, const std::string& notice); // what it says is another player's: its links lead nowhere

	virtual void CreateCell(ObjScrollCell* row, int index) = 0;
	virtual void FillPinnedRow(ObjScrollCell*) {}
	virtual void RowTapped(int /*index*/) {}
	virtual void PinnedRowSelected() {}

private:
	void ScrollListCallBack(int index);

	int m_listTag, m_pinnedTag;
	engine::RefPtr<ObjScrollView> m_list;
};
