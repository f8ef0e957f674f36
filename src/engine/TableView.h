#pragma once
#include "engine/Clip.h"
#include <vector>

namespace engine {

class TableView;

class TableCell : public Node {
public:
	static TableCell* create();
	int index() const { return m_index; }

private:
	friend class TableView;
	int m_index = -1;
};

class TableSource {
public:
	virtual int cellCount(TableView* table) = 0;
	virtual Size cellSize(TableView* table, int index) = 0;
	virtual TableCell* cellAt(TableView* table, int index) = 0; // from table->reuse() or new

protected:
	~TableSource() = default;
};

class TableDelegate {
public:
	virtual void cellTouched(TableView*, TableCell*) {}
	virtual void cellHighlighted(TableView*, TableCell*) {}
	virtual void cellUnhighlighted(TableView*, TableCell*) {}
	virtual void scrolled(TableView*) {}
	virtual void zoomed(TableView*) {}

protected:
	~TableDelegate() = default;
};

// Rows or columns of reused cells in a window of given size.
class TableView : public ClipBox {
public:
	static TableView* create(const WeakPtr<TableSource>& source, Size size, Node* container = nullptr);
	using ClipBox::init;
	bool init(const WeakPtr<TableSource>& source, Size size, Node* container);

	void setDelegate(const WeakPtr<TableDelegate>& delegate) { m_delegate = delegate; }
	void setHorizontal(bool horizontal) { m_horizontal = horizontal; }
	void setFilledFromTop(bool top) { m_fromTop = top; }
	void reload();
	TableCell* reuse(); // a cell that is out of sight, or null
	TableCell* shownCell(int index) const; // null when that row isn't shown
	Node* container() const { return m_container; }
	Point offset() const;
	void setOffset(Point offset);

	bool touchBegan(const Touch& touch) override;
	void touchMoved(const Touch& touch) override;
	void touchEnded(const Touch& touch) override;
	void touchCancelled(const Touch& touch) override;
	bool takesTouchOver(const Touch& touch) override;

protected:
	// For tables of the game's own.
	int indexAt(Point containerPoint) const; // -1 when no cell is there
	virtual void cellTouched(TableCell* cell);
	virtual void cellHighlighted(TableCell* cell);
	virtual void cellUnhighlighted(TableCell* cell);
	RefPtr<TableCell> m_pressed;
	bool m_hasMoved = false;
	std::vector<Touch> m_fingers;

private:
	void showCells();
	WeakPtr<TableSource> m_source;
	WeakPtr<TableDelegate> m_delegate;
	RefPtr<Node> m_container;
	std::vector<RefPtr<TableCell>> m_shown, m_spare;
	std::vector<float> m_ends; // where each cell ends
	bool m_horizontal = false, m_fromTop = true;
};

}
