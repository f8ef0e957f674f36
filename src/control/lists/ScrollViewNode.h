#pragma once
#include "control/lists/Scroller.h"

// Entries of any kind below one another. Each may have a light (child 101), which shows while the finger is on it, and a mark
// (child 102), which the entry that was touched last keeps. Who fills it places the entries, with the anchor at their top left
// corner, and sets the height.
class ScrollViewNode : public Scroller { // tolua_export
public:
	static ScrollViewNode* spriteWithSize(engine::Size size); // tolua_export
	static ScrollViewNode* create() { return spriteWithSize({}); }
	using Scroller::init;
	bool init(engine::Size size);

	void addCell(engine::Node* entry); // tolua_export
	void clearAll(); // tolua_export
	void insertCell(int index, engine::Node* entry) { InsertRow(index, entry, entry->position(), kEntryZ, entry->tag()); }
	void removeCell(int index) { RemoveRow(index); }
	engine::Node* getCell(int index) const { return Row(index); } // null beyond the end
	void setCallBack(const engine::Callback<int>& tapped) { m_tapped = tapped; }

	void touchMoved(const engine::Touch& touch) override;

protected:
	engine::Rect Area(const engine::Node* row) const override;
	bool TakesTaps() const override { return true; }
	void Pressed(int row) override;
	void Released() override { ShowLight(false); }
	void Tapped(int row, engine::Point) override { m_tapped(row); }

private:
	static constexpr int kEntryZ = 2;
	void ShowLight(bool shows);
	engine::Callback<int> m_tapped;
}; // tolua_export
