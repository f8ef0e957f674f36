#pragma once
#include "control/lists/CellList.h"
#include <set>

namespace engine {
class Sprite;
}

// Cells in a grid, row by row. It scrolls downwards, or shows pages that the player swipes through, with a dot for each.
// The selected cell's pictures pulse.
class ObjGridScrollView : public CellList { // tolua_export
public:
	static ObjGridScrollView* create() { return spriteWithData({}, 1); }
	static ObjGridScrollView* spriteWithData(engine::Size size, int columns); // tolua_export
	static ObjGridScrollView* spriteWithData(engine::Size size, int rowsPerPage, int columns, int pages); // there is no place for more // tolua_export
	using CellList::init;
	bool init(engine::Size size, int rowsPerPage, int columns, int pages);

	// A cell without a size gets that of a place. It goes to the first free place.
	void addCell(ObjScrollCell* cell); // tolua_export
	void removeCellByIndex(int index); // the others stay where they are // tolua_export
	void ClearAll(); // tolua_export
	int getCellNum() const { return GetCellNum(); } // tolua_export

	void setSelectByIndex(int index); // as if tapped; -1 selects none // tolua_export
	void setStaySelEffect(bool stays, int z) { m_stays = stays, m_frameZ = z; } // a tapped cell is selected, its frame has that z // tolua_export
	void setSelCellPoint(engine::Point place) { m_framePlace = place; } // tolua_export

	using CellList::setPriority;
	void setPriority(int priority, bool swallows); // tolua_export
	int getPriority() const { return priority(); } // tolua_export
	void SetAutoClose(bool closes) { m_closes = closes; } // a touch beside it removes it // tolua_export

	void ShowTop() { ScrollTo(0); } // tolua_export
	void ShowBottom() { ShowEnd(); } // tolua_export
	void ShowLeft() { ScrollTo(0); } // tolua_export
	void ShowRight() { ShowEnd(); } // tolua_export

	// ---- Pages
	int GetCurPage() const { return m_page; } // tolua_export
	void MoveByPage(int pages, bool animated); // tolua_export
	void MoveToPage(int page, bool animated); // tolua_export
	void ReSetPage(bool showsDots); // for the pages that there are now // tolua_export
	void setDotOffsetPos(engine::Point offset) { m_dotOffset = offset; } // tolua_export
	// Each page shown is reported: 1 for the first, 2 for the last, else 0. Scripts get the grid too.
	void setPageMoveCallBack(const engine::Callback<int>& moved) { m_pageMoved = moved; }
	void setScriptPageMoveCallBack(engine::Node* grid, const engine::ScriptHandler& handler); // nothing unless it is a grid // tolua_export
	void registerScriptPageMoveHandler(const engine::ScriptHandler& handler) { m_scriptPageMoved = handler; } // tolua_export
	void unregisterScriptPageMoveHandler() { m_scriptPageMoved = {}; } // tolua_export

	void cleanup() override;
	bool touchBegan(const engine::Touch& touch) override;
	void touchEnded(const engine::Touch& touch) override;
	void touchCancelled(const engine::Touch& touch) override;
	bool takesTouchOver(const engine::Touch& touch) override;

protected:
	std::pair<int, int> Shown() const override;
	bool IsStillTap(engine::Point point, engine::Point start) const override;
	void Tapped(int row, engine::Point point) override;

private:
	bool HasPages() const { return m_rowsPerPage > 0; }
	int CellsPerPage() const { return m_rowsPerPage * m_columns; }
	engine::Size PlaceSize() const;
	engine::Point PlaceOf(int slot) const; // of a page
	int SlotCount() const { return int(m_slots.size() + m_freeSlots.size()); } // up to the last one in use
	void CountPages();
	void ComeToRest(int pages); // when a finger lets it go: so many pages on
	void ArriveAtPage();

	int m_columns = 1, m_rowsPerPage = 0; // 0: it scrolls
	int m_mostPages = 0, m_pages = 0, m_page = 0;
	std::vector<int> m_slots; // of each cell: places are counted row by row, and page by page
	std::set<int> m_freeSlots; // before the last one in use
	std::vector<int> m_rowTops; // where it scrolls
	int m_nextTop = 0;
	std::vector<engine::RefPtr<engine::Sprite>> m_dots;
	engine::RefPtr<engine::Sprite> m_pageDot;
	engine::Point m_dotOffset, m_framePlace{0, 2};
	engine::Callback<int> m_pageMoved;
	engine::ScriptHandler m_scriptPageMoved;
	int m_frameZ = 0;
	bool m_stays = false, m_closes = false, m_isTurning = false;
	bool m_isInOrder = true; // until a gap was filled
}; // tolua_export
