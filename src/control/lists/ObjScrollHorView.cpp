/*
 * Routes a tap on a sideways list: with m_stays on it goes through selectCellByIndex, which moves
 * the one frame and reports, else to the owner's callback, or to the scripts when there is none.
 */
#include "control/lists/ObjScrollHorView.h"
#include "engine/NineSlice.h"

using namespace engine;

ObjScrollHorView* ObjScrollHorView::spriteWithSize(Size size) { return Create<ObjScrollHorView>(size); }

bool ObjScrollHorView::init(Size size) {
	Manner manner;
	manner.sideways = true;
	return Init(size, manner);
}

void ObjScrollHorView::Tapped(int row, Point) {
	if (m_stays)
		selectCellByIndex(row, true);
	else if (m_tapped)
		m_tapped(row);
	else
		m_scriptTapped(row, this);
}

void ObjScrollHorView::selectCellByIndex(int index, bool notifies) {
	if (index >= GetCellNum()) return;
	// A negative index gets this far and takes the frame off every cell.
	for (int i = 0; i < GetCellNum(); ++i)
		if (i != index) getCellByIndex(i)->removeChildByTag(kFrameTag);
	ObjScrollCell* cell = getCellByIndex(index);
	if (!cell) return;
	SpriteFrame* picture = cell->childByTag(kFrameTag) ? nullptr : findPicture(FramePicture());
	if (picture) cell->addChild(FitFrame(NineSlice::create(picture, Rect({}, picture->wholeSize())), cell), 0, kFrameTag); // all of it grows
	if (notifies) m_tapped(index);
	m_scriptTapped(index, this);
}
