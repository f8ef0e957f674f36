#pragma once
#include "control/lists/CellList.h"

// The game's list: a column of rows. It can show the touched row, mark the selected one, and hold several items in a row.
//   m_list = ObjScrollView::spriteWithSize({350, 470});
//   m_list->setCallBack({this, &MailPage::OnClickMailList});
//   m_list->setDelayCreator({this, &MailPage::FillRow}); // gets the row and its index, and takes the row's delay back
class ObjScrollView : public CellList { // tolua_export
public:
	static ObjScrollView* spriteWithSize(engine::Size size); // tolua_export
	static ObjScrollView* create() { return spriteWithSize({}); }
	using CellList::init;
	bool init(engine::Size size);

	void setDelayCreator(const engine::Callback<ObjScrollCell*, int>& creator) { m_creator = creator; }

	// A touched row lights up, or a tapped one stays marked, or both. Cells hear of it on request.
	void setFlashSelEffect(bool flashes) { m_flashes = flashes, m_stays = false; } // tolua_export
	void setStaySelEffect(bool stays) { m_stays = stays, m_flashes = false; } // tolua_export
	void setFlashStaySelEffect(bool both) { m_flashes = m_stays = both; } // tolua_export
	void setSelCallback(bool tellsCells) { m_tellsCells = tellsCells; } // tolua_export
	void setMuchCol(bool has, int columns, float columnWidth); // the owner then hears the item's index, scripts the row's // tolua_export

	int selCell(int index, bool marks); // without a report; -1 when there is no such row or picture // tolua_export
	void setSelectByIndex(int index); // as if tapped // tolua_export

	void showTop() { ScrollTo(0); } // tolua_export
	void showBottom() { ShowEnd(); } // tolua_export
	void setCurHeight(int offset); // wherever that is // tolua_export
	int getCurHeight() const { return m_offset; } // after the last touch // tolua_export
	void SetCellMove(int index, float rowHeight, int step); // scrolls to a row, `step` in a frame // tolua_export

	void touchEnded(const engine::Touch& touch) override;

protected:
	engine::Rect Area(const engine::Node* row) const override;
	void FillRow(int row) override;
	void Pressed(int row) override;
	void Released() override;
	void Tapped(int row, engine::Point point) override;

private:
	engine::Callback<ObjScrollCell*, int> m_creator;
	engine::RefPtr<engine::Node> m_flash;
	float m_columnWidth = 0;
	int m_columns = 0; // 0: one item in a row
	int m_offset = 0;
	bool m_flashes = true, m_stays = false, m_tellsCells = false;
}; // tolua_export
