/*
 * Gives a column of rows a passing light, a lasting mark and late filling. Pressed adds the light
 * and Released takes it away; a tap that is to stay and setSelectByIndex both go through selCell,
 * which clears the other rows before it marks one. m_offset is a copy of the scroll position,
 * renewed by setCurHeight and at the end of a touch, so it doesn't follow a glide.
 */
#include "control/lists/ObjScrollView.h"
#include "engine/Director.h"
#include "engine/NineSlice.h"
#include <algorithm>
#include <cmath>

using namespace engine;

constexpr int kFlashZ = 10, kMarkZ = 1;
constexpr float kMarkCorner = 0.2f; // of the picture

ObjScrollView* ObjScrollView::spriteWithSize(Size size) { return Create<ObjScrollView>(size); }

bool ObjScrollView::init(Size size) {
	Manner manner;
	manner.hidesAtLeft = true;
	return Init(size, manner);
}

// A row is touched in the window's whole width.
Rect ObjScrollView::Area(const Node* row) const {
	Rect area = CellList::Area(row);
	area.width = GetSize().width;
	return area;
}

void ObjScrollView::FillRow(int row) {
	ObjScrollCell* cell = getCellByIndex(row);
	if (!cell->IsDelay()) return;
	// The creator may change the row's size, so the old length is taken first: a row that grows
	// from 40 to 100 lengthens the list by 60.
	const int length = Length(cell);
	m_creator(cell, row);
	Lengthen(row, Length(cell) - length);
}

// ---- Scrolling

void ObjScrollView::setCurHeight(int offset) { ScrollTo(float(m_offset = offset)); }

void ObjScrollView::SetCellMove(int index, float rowHeight, int step) {
	// Row 3 with a height of 80 is at 240, or at the end if that comes sooner. From 0 with a step
	// of 8 the way takes 30 frames; a step of 0 or less jumps.
	const float to = std::clamp(float(index) * rowHeight, 0.f, End());
	GlideTo(to, step > 0 ? std::abs(to - Offset()) / float(step) * director().frameInterval() : 0);
}

// ---- Touched and selected rows

void ObjScrollView::setMuchCol(bool has, int columns, float columnWidth) {
	// m_columns above 0 implies a positive width, so Tapped can divide by it.
	m_columns = has && columnWidth > 0 ? columns : 0;
	m_columnWidth = columnWidth;
}

void ObjScrollView::Pressed(int row) {
	ObjScrollCell* cell = getCellByIndex(row);
	m_flash = m_flashes ? FitFrame(NineSlice::create(FramePicture()), cell) : nullptr;
	if (!m_flash) return;
	cell->addChild(m_flash, kFlashZ);
}

void ObjScrollView::Released() {
	if (m_flash) m_flash->removeFromParent();
	m_flash = nullptr;
}

void ObjScrollView::touchEnded(const Touch& touch) {
	// Stored before the base class handles the release, so that whatever this sets off reads the
	// new value from getCurHeight.
	m_offset = int(Offset());
	CellList::touchEnded(touch);
}

void ObjScrollView::Tapped(int row, Point point) {
	if (m_stays) selCell(row, true);
	// With 3 columns of 100, x = 250 in row 2 is item 2 * 3 + 2 = 8; x = 320 still counts as the
	// last column.
	m_tapped(m_columns > 0 ? row * m_columns + std::clamp(int(point.x / m_columnWidth), 0, m_columns - 1) : row);
	m_scriptTapped(row, this);
}

int ObjScrollView::selCell(int index, bool marks) {
	if (index >= GetCellNum()) return -1;
	for (int i = 0; i < GetCellNum(); ++i) {
		if (i == index) continue;
		getCellByIndex(i)->removeChildByTag(kFrameTag);
		if (m_tellsCells) getCellByIndex(i)->selCallback(i, false);
	}
	ObjScrollCell* cell = getCellByIndex(index);
	if (!cell) return -1;
	if (!marks || cell->childByTag(kFrameTag)) return index;
	SpriteFrame* picture = findPicture(FramePicture());
	if (!picture) return -1;
	const Rect part = FramePart() == Rect() ? Rect({}, picture->wholeSize()) : FramePart();
	// A part of 50 x 40 keeps corners of 10 x 8 and stretches the 30 x 24 between them.
	const float x = part.width * kMarkCorner, y = part.height * kMarkCorner;
	Node* mark = FitFrame(NineSlice::create(FramePicture(), part, {x, y, part.width - 2 * x, part.height - 2 * y}), cell);
	mark->setAnchor({0.5f, 1});
	mark->setPosition(cell->getSize().width / 2, 0);
	cell->addChild(mark, kMarkZ, kFrameTag);
	if (m_tellsCells) cell->selCallback(index, true);
	return index;
}

void ObjScrollView::setSelectByIndex(int index) {
	if (selCell(index, m_stays) >= 0) Report(index);
}
