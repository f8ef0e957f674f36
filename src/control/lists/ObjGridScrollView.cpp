/*
 * Arranges cells in numbered places, row by row, and either scrolls them downwards or turns them
 * page by page. Each cell's place is kept in m_slots, parallel to the rows of the base class, and
 * places given up wait in m_freeSlots; both must change together with the rows. CountPages derives
 * the pages from the places in use. When a finger lets go, ComeToRest picks a page, MoveByPage
 * glides there and ArriveAtPage reports it; until then m_isTurning turns touches away.
 */
#include "control/lists/ObjGridScrollView.h"
#include "engine/Action.h"
#include "engine/Log.h"
#include "engine/NineSlice.h"
#include "engine/Sprite.h"
#include <algorithm>
#include <cmath>
#include <iterator>

using namespace engine;

namespace {

constexpr int kCellZ = 2;
constexpr float kTapWidth = 50; // a finger that goes farther sideways doesn't tap
constexpr float kTurnSpeed = 600; // of pages, in points a second
constexpr int kDotGap = 30, kDotHeight = 15, kDotTag = -100; // and down, one for each dot
constexpr int kMost = 1000; // rows, columns and pages: scripts say how many
constexpr int kPulse = 155; // opacity
constexpr float kPulseTime = 1;

}

ObjGridScrollView* ObjGridScrollView::spriteWithData(Size size, int columns) { return Create<ObjGridScrollView>(size, 0, columns, 0); }
// At least one row, because 0 rows a page means a grid that scrolls.
ObjGridScrollView* ObjGridScrollView::spriteWithData(Size size, int rowsPerPage, int columns, int pages) { return Create<ObjGridScrollView>(size, std::max(rowsPerPage, 1), columns, pages); }

bool ObjGridScrollView::init(Size size, int rowsPerPage, int columns, int pages) {
	m_rowsPerPage = std::min(rowsPerPage, kMost);
	// Never 0, since places are found by dividing by it.
	m_columns = std::clamp(columns, 1, kMost);
	m_mostPages = m_pages = std::clamp(pages, 0, kMost);
	Manner manner;
	manner.sideways = HasPages();
	manner.obeysGuide = manner.keepsGrip = false;
	manner.claimsGaps = true;
	return Init(size, manner);
}

void ObjGridScrollView::setPriority(int priority, bool swallows) {
	if (priority == this->priority()) return;
	setPriority(priority);
	setSwallowsTouches(swallows);
}

// ---- Cells

Size ObjGridScrollView::PlaceSize() const { return {GetSize().width / float(m_columns), HasPages() ? GetSize().height / float(m_rowsPerPage) : 0}; }

// With 2 rows and 3 columns a page holds 6, so slot 10 lies on page 1, in row 1 and column 1, all
// counted from 0.
Point ObjGridScrollView::PlaceOf(int slot) const {
	const int page = slot / CellsPerPage(), row = slot % CellsPerPage() / m_columns, column = slot % m_columns;
	return {float(page) * GetSize().width + float(column) * PlaceSize().width, -float(row) * PlaceSize().height - 2};
}

void ObjGridScrollView::addCell(ObjScrollCell* cell) {
	if (!Check(cell)) return;
	// The set is sorted, so the foremost gap is filled first.
	const int slot = m_freeSlots.empty() ? SlotCount() : *m_freeSlots.begin();
	// When all pages are full the cell isn't added.
	if (HasPages() && slot >= m_mostPages * CellsPerPage()) return;
	const Size size = cell->getSize();
	// A scrolling grid has no height for its places, so there the cell keeps its own.
	if (size.width <= 0 || size.height <= 0) cell->setSize({PlaceSize().width, HasPages() ? PlaceSize().height : size.height});

	Point place;
	if (HasPages()) {
		place = PlaceOf(slot);
	} else {
		const size_t row = size_t(slot / m_columns);
		const int column = slot % m_columns, height = int(cell->getSize().height);
		// The first cell of a new row fixes the row's top and lengthens the list by its height.
		if (row == m_rowTops.size()) {
			m_rowTops.push_back(m_nextTop);
			setMaxHeight(getMaxHeight() + height);
		}
		// Only the last row may set where the next begins; filling a gap farther up must not. With
		// 3 columns and cells 50 high, slot 2 sets it to 50 and slot 3 lands there.
		if (column == m_columns - 1 && row + 1 == m_rowTops.size()) m_nextTop = m_rowTops[row] + height;
		place = {float(column) * PlaceSize().width, float(-m_rowTops[row])};
	}
	// Shown searches m_slots by halves, which needs them ascending. Filling a gap before the last
	// cell ends that until ClearAll.
	m_isInOrder = m_isInOrder && (m_slots.empty() || slot > m_slots.back());
	m_freeSlots.erase(slot);
	m_slots.push_back(slot);
	AddRow(cell, place, kCellZ);
	CountPages();
}

void ObjGridScrollView::removeCellByIndex(int index) {
	if (!getCellByIndex(index)) return;
	RemoveRow(index);
	// The place becomes a gap, and gaps at the end are dropped so that SlotCount stops at the last
	// cell. Of places 0 to 4, giving up 3 leaves a gap; giving up 4 as well drops both and leaves
	// 3 places.
	m_freeSlots.insert(m_slots[size_t(index)]);
	m_slots.erase(m_slots.begin() + index);
	while (!m_freeSlots.empty() && *m_freeSlots.rbegin() == SlotCount() - 1) m_freeSlots.erase(std::prev(m_freeSlots.end()));
	CountPages();
}

void ObjGridScrollView::ClearAll() {
	StopGliding();
	m_isTurning = false;
	m_slots.clear();
	m_freeSlots.clear();
	m_isInOrder = true;
	m_rowTops.clear();
	m_nextTop = m_page = 0;
	CellList::ClearAll();
}

std::pair<int, int> ObjGridScrollView::Shown() const {
	// Without ascending places, or a width to divide by, all cells count as shown.
	if (!m_isInOrder || (HasPages() && GetSize().width <= 0)) return {0, GetCellNum()};
	if (!HasPages()) return CellList::Shown();
	// A script may have removed cells as from any other list, which leaves their places.
	const auto cellAt = [this](float page) { return std::min(GetCellNum(), int(std::lower_bound(m_slots.begin(), m_slots.end(), int(page) * CellsPerPage()) - m_slots.begin())); };
	// An offset of 480 at a width of 320 is page 1.5: the cells of pages 1 and 2 are shown, up to
	// the first one of page 3.
	const float page = Offset() / GetSize().width;
	return {cellAt(std::floor(page)), cellAt(std::ceil(page) + 1)};
}

// ---- Taps

void ObjGridScrollView::Tapped(int row, Point) {
	if (m_stays)
		setSelectByIndex(row);
	else
		Report(row);
}

// An index without a cell takes the frame off every cell and reports nothing.
void ObjGridScrollView::setSelectByIndex(int index) {
	for (int i = 0; i < GetCellNum(); ++i) {
		ObjScrollCell* cell = getCellByIndex(i);
		const bool isSelected = i == index;
		// A cell that has its frame already keeps it, and its pulse doesn't start anew; the tap is
		// still reported below.
		if (isSelected && cell->childByTag(kFrameTag)) continue;
		if (!isSelected) {
			cell->removeChildByTag(kFrameTag);
		} else if (Node* frame = FitFrame(NineSlice::create(FramePicture()), cell)) {
			frame->setPosition(m_framePlace);
			cell->addChild(frame, m_frameZ, kFrameTag);
		}
		for (Node* child : cell->children()) {
			if (!dynamic_cast<Sprite*>(child)) continue;
			child->stopAllActions();
			child->setOpacity(255);
			if (isSelected) child->runAction(action::repeatForever(action::sequence({action::fadeTo(kPulseTime, kPulse), action::fadeTo(kPulseTime, 255)})));
		}
	}
	if (getCellByIndex(index)) Report(index);
}

bool ObjGridScrollView::IsStillTap(Point point, Point start) const { return std::abs(point.x - start.x) <= kTapWidth && CellList::IsStillTap(point, start); }

bool ObjGridScrollView::touchBegan(const Touch& touch) {
	if (m_isTurning) return false;
	if (CellList::touchBegan(touch)) return true;
	// Nothing of the grid is used after this, as its parent may have held the last reference.
	if (m_closes) removeFromParent();
	return false;
}

void ObjGridScrollView::touchEnded(const Touch& touch) {
	// Asked for before the base class ends the touch.
	const int swipe = HasPages() && IsDragged() ? int(Swipe()) : 0;
	CellList::touchEnded(touch);
	// Only the direction counts, so even a long swipe turns a single page.
	ComeToRest((swipe > 0) - (swipe < 0));
}

void ObjGridScrollView::touchCancelled(const Touch& touch) {
	CellList::touchCancelled(touch);
	ComeToRest(0);
}

bool ObjGridScrollView::takesTouchOver(const Touch& touch) { return !m_isTurning && CellList::takesTouchOver(touch); }

// ---- Pages

void ObjGridScrollView::CountPages() {
	if (!HasPages()) return;
	// Rounded up: 7 places at 6 a page make 2 pages.
	m_pages = (SlotCount() + CellsPerPage() - 1) / CellsPerPage();
	setMaxHeight(int(float(m_pages) * GetSize().width));
	// If the current page is gone, the last one left is shown at once, without a glide or a
	// report.
	if (m_page < m_pages) return;
	m_page = std::max(0, m_pages - 1);
	ScrollTo(float(m_page) * GetSize().width);
}

void ObjGridScrollView::ReSetPage(bool showsDots) {
	if (!HasPages()) return;
	if (m_pageDot) m_pageDot->removeFromParent();
	m_pageDot = nullptr;
	for (Sprite* dot : m_dots) dot->removeFromParent();
	m_dots.clear();
	if (!showsDots || m_pages == 1) return;
	// The dots are centred: 3 pages at a width of 320 put them at 130, 160 and 190, 15 above the
	// lower edge.
	const Point first = Point{float(int(GetSize().width / 2 - float((m_pages - 1) * kDotGap / 2))), kDotHeight - GetSize().height} + m_dotOffset;
	for (int page = 0; page < m_pages; ++page) {
		Sprite* dot = Sprite::create("UI/dot_nor.qelp");
		if (!dot) return;
		dot->setPosition(first + Point{float(page * kDotGap), 0});
		addChild(dot, 1, kDotTag - page);
		m_dots.push_back(dot);
	}
	m_pageDot = Sprite::create("UI/dot_sel.qelp");
	if (!m_pageDot || m_dots.empty()) return;
	m_pageDot->setPosition(m_dots[size_t(m_page)]->position());
	addChild(m_pageDot, 2);
}

void ObjGridScrollView::MoveByPage(int pages, bool animated) {
	if (m_pages < 2) return;
	m_page = std::clamp(m_page + pages, 0, m_pages - 1);
	if (m_pageDot && size_t(m_page) < m_dots.size()) m_pageDot->setPosition(m_dots[size_t(m_page)]->position());
	const float to = float(m_page) * GetSize().width;
	// Set before the glide starts, and cleared by ArriveAtPage. A page 320 wide takes about half a
	// second.
	m_isTurning = animated;
	if (animated)
		GlideTo(to, std::abs(to - Offset()) / kTurnSpeed, {this, &ObjGridScrollView::ArriveAtPage});
	else
		ArriveAtPage();
}

void ObjGridScrollView::ComeToRest(int pages) {
	// A finger may let go between two pages without a swipe; a move by 0 pages then glides back to
	// the current one.
	const bool isBetweenPages = !m_isTurning && Offset() != float(m_page) * GetSize().width;
	if (HasPages() && (pages || isBetweenPages)) MoveByPage(pages, true);
}

void ObjGridScrollView::MoveToPage(int page, bool animated) {
	if (m_pages < 2) return;
	// MoveByPage counts from the current page, so starting at 0 makes its step the page itself.
	m_page = 0;
	MoveByPage(page, animated);
}

void ObjGridScrollView::ArriveAtPage() {
	m_isTurning = false;
	ScrollTo(float(m_page) * GetSize().width);
	enum {
		kBetween,
		kFirst,
		kLast
	};
	int end = kBetween;
	if (m_page == 0)
		end = kFirst;
	else if (m_page == GetCellNum() - 1)
		end = kLast;
	m_pageMoved(end);
	m_scriptPageMoved(end, this);
}

void ObjGridScrollView::cleanup() {
	CellList::cleanup();
	m_isTurning = false; // it won't arrive any more
}

void ObjGridScrollView::setScriptPageMoveCallBack(Node* grid, const ScriptHandler& handler) {
	if (dynamic_cast<ObjGridScrollView*>(grid)) m_scriptPageMoved = handler;
}
