#pragma once
#include "engine/TableView.h"

class TableViewEx;

// Hears where in a cell the finger is: points count from the cell's lower left corner.
class TableViewDelegateEx {
public:
	virtual void tableCellTouchedEx(TableViewEx* table, engine::TableCell* cell, engine::Point point) = 0;
	virtual void tableCellHighlightEx(TableViewEx*, engine::TableCell*, engine::Point) {}
	virtual void tableCellUnhighlightEx(TableViewEx*, engine::TableCell*, engine::Point) {}

protected:
	~TableViewDelegateEx() = default;
};

// A table view whose cells hold several things to touch. Its plain delegate hears of scrolling only.
class TableViewEx : public engine::TableView {
public:
	static TableViewEx* create(const engine::WeakPtr<engine::TableSource>& source, engine::Size size, engine::Node* container = nullptr);
	void setDelegateEx(const engine::WeakPtr<TableViewDelegateEx>& delegate) { m_delegateEx = delegate; }

	bool touchBegan(const engine::Touch& touch) override;
	void touchMoved(const engine::Touch& touch) override;
	void touchEnded(const engine::Touch& touch) override;
	void touchCancelled(const engine::Touch& touch) override;

private:
	using Event = void (TableViewDelegateEx::*)(TableViewEx*, engine::TableCell*, engine::Point);
	void Tell(Event event, engine::TableCell* cell, engine::Point point);
	void Drop(engine::Point point); // the pressed cell

	engine::WeakPtr<TableViewDelegateEx> m_delegateEx;
};
