/*
 * Shows a long list through a small window by keeping cells only for the rows in sight. reload
 * asks the source for all sizes and stores where each row ends; scrollTo limits the distance,
 * moves the container and lets showCells swap cells in and out. Distances run from the first row
 * on in both directions, while the container's y runs upwards, hence the conversions. The touch
 * methods put the pressing of a cell on top of the plain scrolling.
 */
#include "engine/TableView.h"
#include "engine/Menu.h"
#include <algorithm>
#include <cmath>

namespace engine {

constexpr float kDrag = 10; // a touch that goes farther scrolls

TableCell* TableCell::create() { return Create<TableCell>(); }

TableView* TableView::create(const WeakPtr<TableSource>& source, Size size, Node* container) { return Create<TableView>(source, size, container); }

bool TableView::init(const WeakPtr<TableSource>& source, Size size, Node* container) {
	if (!ClipBox::init(size)) return false;
	m_source = source;
	m_container = container ? container : Node::create();
	addChild(m_container);
	setPriority(kMenuPriority);
	setTakesSeveralFingers(true);
	setTouchEnabled(true);
	return true;
}

void TableView::enter() {
	ClipBox::enter();
	// Only the first time: a table that comes back keeps its cells and its place.
	if (!m_isFilled) reload();
}

// ---- Rows

void TableView::setSource(const WeakPtr<TableSource>& source) {
	m_source = source;
	if (m_isFilled) reload();
}

void TableView::setHorizontal(bool horizontal) {
	m_horizontal = horizontal;
	// Clearing the flag makes reload start at 0, as the old distance was measured along the other
	// axis.
	if (std::exchange(m_isFilled, false)) reload(); // from the start
}

void TableView::reload() {
	// The source's answers may drop the last reference to this table or to the source, so both are
	// held until the end.
	RefPtr<Node> self(this);
	RefPtr<Ref> held(m_source.counted());
	TableSource* source = m_source;
	// Must come before m_ends is cleared, because for rows it is worked out from the old length.
	float distance = m_isFilled ? scrolled() : 0;
	m_isFilled = true;
	m_ends.clear();
	float end = 0;
	for (int i = 0, count = source ? source->cellCount(this) : 0; i < count; ++i) {
		Size cell = source->cellSize(this, i);
		// Running ends: heights 50, 30 and 20 give 50, 80 and 100.
		m_ends.push_back(end += m_horizontal ? cell.width : cell.height);
	}
	m_container->setContentSize(m_horizontal ? Size{length(), size().height} : Size{size().width, length()});
	// All cells go, even those still in sight, so that the source fills each visible row anew.
	for (const RefPtr<TableCell>& cell : m_shown) putAside(cell);
	m_shown.clear();
	scrollTo(distance);
}

void TableView::putAside(TableCell* cell) {
	if (cell == m_pressed) m_pressed = nullptr; // it may show another row by the time of the release
	// m_shown still holds the cell here, so leaving the parent doesn't free it. Callers take it
	// out of there only afterwards.
	cell->removeFromParent();
	m_spare.push_back(cell);
}

TableCell* TableView::reuse() {
	if (m_spare.empty()) return nullptr;
	RefPtr<TableCell> cell = std::move(m_spare.back());
	m_spare.pop_back();
	// This reference lasts until the end of the frame, which gives the source time to fill the
	// cell and hand it back.
	cell->retain();
	releaseAtFrameEnd(cell);
	return cell;
}

TableCell* TableView::shownCell(int index) const {
	for (const RefPtr<TableCell>& cell : m_shown)
		if (cell->m_index == index) return cell;
	return nullptr;
}

int TableView::indexAt(Point point) const {
	if (!Rect({}, m_container->size()).contains(point)) return -1;
	float distance = m_horizontal ? point.x : length() - point.y;
	// The first end beyond the point: with ends 50, 80 and 100, a y of 40 is distance 60 and gives
	// row 1. A point right on an end belongs to the next row.
	auto row = std::upper_bound(m_ends.begin(), m_ends.end(), distance);
	return row == m_ends.end() ? -1 : int(row - m_ends.begin());
}

// ---- Scrolling

void TableView::scrollTo(float distance) {
	// The inner max keeps the upper limit from falling below 0 when all rows fit; such a table
	// stays at its start.
	distance = std::clamp(distance, 0.f, std::max(0.f, length() - viewLength()));
	// With length 100 and a view of 60, distance 0 puts the container at y = -40, its top at the
	// window's top, and distance 40 at y = 0.
	m_container->setPosition(m_horizontal ? Point{-distance, 0} : Point{0, viewLength() - length() + distance});
	showCells();
}

void TableView::setOffset(Point offset) {
	m_container->setPosition(offset);
	scrollTo(scrolled());
	report(&TableDelegate::scrolled);
}

void TableView::showCells() {
	const float from = scrolled(), to = from + viewLength();
	const int first = int(std::upper_bound(m_ends.begin(), m_ends.end(), from) - m_ends.begin());
	// One past the last row in sight. With ends 50, 80 and 100, a view from 20 to 80 shows rows 0
	// and 1; row 2 only touches the edge and is left out.
	const int end = std::min(int(std::lower_bound(m_ends.begin(), m_ends.end(), to) - m_ends.begin()) + 1, int(m_ends.size()));
	// Goes before the filling, so that the source can reuse these cells at once.
	m_shown.erase(std::remove_if(m_shown.begin(), m_shown.end(), [&](const RefPtr<TableCell>& cell) {
		if (cell->m_index >= first && cell->m_index < end) return false;
		putAside(cell);
		return true;
	}),
		m_shown.end());
	RefPtr<Ref> held(m_source.counted());
	TableSource* source = m_source;
	for (int row = first; row < end && source; ++row) {
		if (shownCell(row)) continue;
		// The lower left corner: a column starts where the one before ends, a row lies its own end
		// below the top.
		const Point place = m_horizontal ? Point{row > 0 ? m_ends[size_t(row) - 1] : 0, 0} : Point{0, length() - m_ends[size_t(row)]};
		TableCell* cell = source->cellAt(this, row);
		if (!cell) continue;
		cell->m_index = row;
		cell->setPosition(place);
		m_shown.push_back(cell);
		m_container->addChild(cell);
	}
}

bool TableView::scrollBegan(const Touch& touch) {
	if (!windowBox().contains(touch.location)) return false;
	// A further finger joins the drag under way and doesn't reset it.
	if (m_fingers.empty()) m_hasMoved = false;
	m_fingers.push_back(touch);
	return true;
}

void TableView::scrollMoved(const Touch& touch) {
	for (Touch& finger : m_fingers)
		if (finger.id == touch.id) finger = touch;
	if (m_fingers.size() != 1) return;
	// Once a drag, it stays one, even if the finger returns to its start.
	m_hasMoved = m_hasMoved || std::abs(along(touch.location - touch.start)) >= kDrag;
	if (!m_hasMoved) return;
	// Just the latest step counts, measured in the table's own units, so that a scaled table keeps
	// up with the finger.
	scrollTo(scrolled() + along(toNode(touch.location) - toNode(touch.previous)));
	report(&TableDelegate::scrolled);
}

void TableView::scrollEnded(const Touch& touch) {
	m_fingers.erase(std::remove_if(m_fingers.begin(), m_fingers.end(), [&](const Touch& finger) { return finger.id == touch.id; }), m_fingers.end());
}

bool TableView::takesTouchOver(const Touch& touch) {
	if (length() <= viewLength() || std::abs(along(touch.location - touch.start)) < kDrag) return false;
	// This touch began on something else and never passed scrollBegan, so it is entered here.
	// Being a drag already, it scrolls with the next touchMoved.
	m_fingers = {touch};
	m_hasMoved = true;
	return true;
}

// ---- Cells

template <class... Arguments> void TableView::report(void (TableDelegate::*event)(TableView*, Arguments...), Arguments... arguments) {
	// The delegate may be released during its own call.
	RefPtr<Ref> held(m_delegate.counted());
	if (TableDelegate* delegate = m_delegate) (delegate->*event)(this, arguments...);
}

void TableView::cellTouched(TableCell* cell) { report(&TableDelegate::cellTouched, cell); }
void TableView::cellHighlighted(TableCell* cell) { report(&TableDelegate::cellHighlighted, cell); }
void TableView::cellUnhighlighted(TableCell* cell) { report(&TableDelegate::cellUnhighlighted, cell); }

void TableView::dropPressed() {
	// The cell leaves m_pressed before the report, so that whatever the delegate does meanwhile
	// doesn't report it twice.
	if (RefPtr<TableCell> cell = std::move(m_pressed)) cellUnhighlighted(cell);
}

bool TableView::touchBegan(const Touch& touch) {
	if (!scrollBegan(touch)) return false;
	if (m_fingers.size() > 1) {
		// With two fingers down, neither will count as a tap.
		dropPressed();
		return true;
	}
	m_pressed = shownCell(indexAt(m_container->toNode(touch.location)));
	if (m_pressed) cellHighlighted(m_pressed);
	return true;
}

void TableView::touchMoved(const Touch& touch) {
	scrollMoved(touch);
	if (m_hasMoved) dropPressed();
}

void TableView::touchEnded(const Touch& touch) {
	scrollEnded(touch);
	RefPtr<TableCell> cell = m_pressed;
	if (!cell) return;
	const int row = cell->m_index;
	dropPressed();
	// The report just made may have reloaded the table or taken it off the stage, so the cell must
	// still show the same row.
	if (isRunning() && shownCell(row) == cell && windowBox().contains(touch.location)) cellTouched(cell);
}

void TableView::touchCancelled(const Touch& touch) {
	scrollCancelled(touch);
	dropPressed();
}

void TableView::exit() {
	m_fingers.clear();
	// The press is forgotten without a report to the delegate.
	m_pressed = nullptr;
	ClipBox::exit();
}

}
