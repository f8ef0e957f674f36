#pragma once
#include "engine/Clip.h"
#include <vector>

namespace engine {

class TableView;

// A row: a plain node whose lower left corner is the row's.
class TableCell : public Node {
public:
	static TableCell* create();
	int index() const { return m_index; } // of the row it shows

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

// Rows or columns of reused cells in a window of given size. It fills itself when it first enters the stage.
class TableView : public ClipBox {
public:
	static TableView* create(const WeakPtr<TableSource>& source, Size size, Node* container = nullptr);
	using ClipBox::init;
	bool init(const WeakPtr<TableSource>& source, Size size, Node* container);

	void setSource(const WeakPtr<TableSource>& source);
	void setDelegate(const WeakPtr<TableDelegate>& delegate) { m_delegate = delegate; }
	void setHorizontal(bool horizontal); // columns from the left; else rows from the top
	void reload(); // stays where it was scrolled to
	TableCell* reuse(); // a cell that is out of sight, or null
	TableCell* shownCell(int index) const; // null when that row isn't shown
	Node* container() const { return m_container; }
	Point offset() const { return m_container->position(); }
	void setOffset(Point offset); // kept within the rows

	void enter() override;
	void exit() override;
	bool touchBegan(const Touch& touch) override;
	void touchMoved(const Touch& touch) override;
	void touchEnded(const Touch& touch) override;
	void touchCancelled(const Touch& touch) override;
	bool takesTouchOver(const Touch& touch) override;

protected:
	// For tables of the game's own: the scrolling alone, without the cells' part in it.
	bool scrollBegan(const Touch& touch);
	void scrollMoved(const Touch& touch);
	void scrollEnded(const Touch& touch);
	void scrollCancelled(const Touch& touch) { scrollEnded(touch); }

	int indexAt(Point containerPoint) const; // -1 when no row is there
	virtual void cellTouched(TableCell* cell);
	virtual void cellHighlighted(TableCell* cell);
	virtual void cellUnhighlighted(TableCell* cell);
	RefPtr<TableCell> m_pressed;
	bool m_hasMoved = false; // the touch is a drag
	std::vector<Touch> m_fingers;

private:
	template <class... Arguments> void report(void (TableDelegate::*event)(TableView*, Arguments...), Arguments... arguments);
	void dropPressed();
	void putAside(TableCell* cell);
	void showCells();
	// Along the axis in which it scrolls, from the first row on.
	float along(Point step) const { return m_horizontal ? -step.x : step.y; }
	float viewLength() const { return m_horizontal ? size().width : size().height; }
	float length() const { return m_ends.empty() ? 0 : m_ends.back(); }
	float scrolled() const { return along(offset()) + (m_horizontal ? 0 : length() - viewLength()); }
	void scrollTo(float distance);

	WeakPtr<TableSource> m_source;
	WeakPtr<TableDelegate> m_delegate;
	RefPtr<Node> m_container;
	std::vector<RefPtr<TableCell>> m_shown, m_spare;
	std::vector<float> m_ends; // of each row, from the first row's beginning
	bool m_horizontal = false, m_isFilled = false;
};

}
