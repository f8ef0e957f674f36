/*
 * Strings cells together along one axis, downwards or sideways, and keeps the list's total length
 * in step with them. Adding, removing and lengthening all go through that length: a new cell
 * starts where it ends, and MoveRows shifts the cells behind a change and corrects it by the same
 * amount. Taps go to the owner first, then to the script.
 */
#include "control/lists/CellList.h"
#include "control/text/AysLabel.h"
#include "engine/Log.h"

using namespace engine;

constexpr int kCellZ = 2;
constexpr float kTextGap = 20;

ObjScrollCell* ObjScrollCell::spriteWithNULL() { return Create<ObjScrollCell>(); }

ObjScrollCell* ObjScrollCell::spriteWithSize(Size size) {
	ObjScrollCell* cell = spriteWithNULL();
	cell->setSize(size);
	return cell;
}

ObjScrollCell* ObjScrollCell::spriteWithText(const std::string& text, const RichTextStyle& style) {
	ObjScrollCell* cell = spriteWithNULL();
	AysLabel* label = AysLabel::create(text, style);
	cell->addChild(label);
	cell->setSize({label->textRect().width, label->textRect().height + kTextGap});
	return cell;
}

// ---- Cells

Rect CellList::Area(const Node* row) const {
	const Size size = static_cast<const ObjScrollCell*>(row)->getSize();
	// A position is the top left corner and y grows upwards, so a cell 50 high at y -100 covers
	// -150 to -100.
	return {row->position() - Point{0, size.height}, size};
}

int CellList::Length(const ObjScrollCell* cell) const { return int(IsSideways() ? cell->getSize().width : cell->getSize().height); }

void CellList::addCell(ObjScrollCell* cell) {
	if (!Check(cell)) return;
	// Read before the length grows, since this is where the new cell begins.
	const float end = float(getMaxHeight());
	setMaxHeight(getMaxHeight() + Length(cell));
	AddRow(cell, IsSideways() ? Point{end, 0} : Point{0, -end}, kCellZ);
}

void CellList::removeObjectWithIndex(int index) {
	const ObjScrollCell* cell = getCellByIndex(index);
	if (!cell) return;
	// Taken while the cell is still in the list; afterwards the index belongs to the one behind
	// it.
	const int length = Length(cell);
	RemoveRow(index);
	MoveRows(index, -length);
	FillShown();
}

void CellList::MoveRows(int first, int by) {
	const Point way = IsSideways() ? Point{float(by), 0} : Point{0, float(-by)};
	for (; Node* row = Row(first); ++first) row->setPosition(row->position() + way);
	setMaxHeight(getMaxHeight() + by);
}

// What is seen already stays where it is: a row's end when the row begins out of sight, or comes into sight before filled ones.
void CellList::Lengthen(int row, int by) {
	if (by == 0) return;
	const Point place = Row(row)->position();
	const int last = Shown().second - 1;
	const bool growsBack = (IsSideways() ? place.x : -place.y) < Offset() || (last > row && !getCellByIndex(last)->IsDelay());
	MoveRows(row + 1, by);
	// With an offset of 300, a row at 0 that grows by 40 pushes those behind it 40 on; an offset
	// of 340 keeps them still on the screen.
	if (growsBack) SetOffset(Offset() + float(by));
}

void CellList::ClearAll() {
	RemoveRows();
	ScrollTo(0);
}

// ---- Taps

void CellList::setScriptCallback(Node* list, const ScriptHandler& handler) {
	if (dynamic_cast<CellList*>(list)) m_scriptTapped = handler;
}

void CellList::Report(int index) {
	m_tapped(index);
	m_scriptTapped(index, this);
}

// ---- Frames

void CellList::setSelEffectFile(const std::string& picture, bool usesPart, Rect part) {
	m_picture = picture;
	m_part = usesPart ? part : Rect();
}

Node* CellList::FitFrame(Node* frame, const ObjScrollCell* cell) const {
	if (!frame) return nullptr;
	frame->setContentSize(m_frameSize.width > 0 && m_frameSize.height > 0 ? m_frameSize : cell->getSize());
	frame->setAnchor({0, 1});
	return frame;
}
