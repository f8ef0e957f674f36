/*
 * Adds to the table view a second delegate that learns which cell is touched and where in it. Each
 * touch goes to the base's scroll functions as well, and m_pressed holds the highlighted cell
 * until a move, a second finger, a release or a cancel ends the press.
 */
#include "control/lists/TableViewEx.h"

using namespace engine;

TableViewEx* TableViewEx::create(const WeakPtr<TableSource>& source, Size size, Node* container) { return Create<TableViewEx>(source, size, container); }

void TableViewEx::Tell(Event event, TableCell* cell, Point point) {
	// Keeps the delegate's counted object alive through the call, even if the handler lets go of
	// it.
	const RefPtr<Ref> held(m_delegateEx.counted());
	if (TableViewDelegateEx* delegate = m_delegateEx) (delegate->*event)(this, cell, point);
}

void TableViewEx::Drop(Point point) {
	// The member is emptied first, so a handler finds no press left.
	if (const RefPtr<TableCell> cell = std::move(m_pressed)) Tell(&TableViewDelegateEx::tableCellUnhighlightEx, cell, point);
}

bool TableViewEx::touchBegan(const Touch& touch) {
	if (!scrollBegan(touch)) return false;
	if (m_fingers.size() > 1) {
		Drop({});
		return true;
	}
	m_pressed = shownCell(indexAt(container()->toNode(touch.location)));
	if (m_pressed) Tell(&TableViewDelegateEx::tableCellHighlightEx, m_pressed, m_pressed->toNode(touch.location));
	return true;
}

void TableViewEx::touchMoved(const Touch& touch) {
	// Held here so that the cell can still be told of after scrollMoved().
	const RefPtr<TableCell> cell = m_pressed; // scrolling may put it aside
	scrollMoved(touch);
	if (!m_hasMoved || !cell) return;
	m_pressed = nullptr;
	Tell(&TableViewDelegateEx::tableCellUnhighlightEx, cell, cell->toNode(touch.location));
}

// A release beside the table leaves the cell as its owner last drew it.
void TableViewEx::touchEnded(const Touch& touch) {
	const RefPtr<TableCell> cell = std::move(m_pressed);
	if (cell && windowBox().contains(touch.location)) {
		const Point point = cell->toNode(touch.location);
		Tell(&TableViewDelegateEx::tableCellUnhighlightEx, cell, point);
		Tell(&TableViewDelegateEx::tableCellTouchedEx, cell, point);
	}
	scrollEnded(touch);
}

void TableViewEx::touchCancelled(const Touch& touch) {
	scrollCancelled(touch);
	if (m_pressed) Drop(m_pressed->toNode(touch.location));
}
