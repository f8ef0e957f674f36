#pragma once
#include "control/lists/CellList.h"

// A row of cells from left to right. What is called height in a list is its width.
class ObjScrollHorView : public CellList { // tolua_export
public:
	static ObjScrollHorView* spriteWithSize(engine::Size size); // tolua_export
	using CellList::init;
	bool init(engine::Size size);

	void setStaySelEffect(bool stays) { m_stays = stays; } // a tapped cell stays framed // tolua_export
	void setClickHighLight(bool flashes) { m_stays = !flashes; } // tolua_export
	void setIsHighLightStaySelEffect(bool both) { m_stays = both; } // tolua_export
	void selectCellByIndex(int index, bool notifies); // scripts hear of it in any case // tolua_export

	void showLeft() { ScrollTo(0); } // tolua_export
	void showRight() { ShowEnd(); } // tolua_export
	void setPositionx(int x) { ScrollTo(float(-x)); } // of the first cell, wherever that is // tolua_export

protected:
	void Tapped(int row, engine::Point point) override;

private:
	bool m_stays = false;
}; // tolua_export
