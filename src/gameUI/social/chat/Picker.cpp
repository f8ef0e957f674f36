/*
 * Shows a grid of pictures on a panel and reports a picked one by the index given with it. Pick
 * finds that index by the cell's position, so AddCell and RemoveCells keep m_indexes in step with
 * the grid. InitGrid has to come first, since the other methods use m_grid.
 */
#include "gameUI/social/chat/Picker.h"
#include "control/kit/Place.h"

using namespace engine;

static constexpr int kColumns = 5;
static constexpr int kGridTag = 111, kGridAhead = 2;

bool Picker::InitGrid(Rect panel, Size grid, Point gridTopLeft) {
	if (!Node::init()) return false;
	AddPanel(this, "cm_pop_layer_back.qelp", panel.size(), {panel.origin(), Anchor::kBottomLeft, 1});
	m_grid = Put(this, ObjGridScrollView::spriteWithData(grid, kColumns), {gridTopLeft, Anchor::kBottomLeft, 1, kGridTag});
	m_grid->setSelEffectFile("UI/obj_sel_huang.qelp");
	m_grid->setCallBack({this, &Picker::Pick});
	return true;
}

void Picker::AddCell(Node* picture, Size size, int index) {
	ObjScrollCell* cell = ObjScrollCell::spriteWithNULL();
	Put(cell, picture, {0, 0, Anchor::kTopLeft, 2});
	cell->setSize(size);
	m_grid->addCell(cell);
	m_indexes.push_back(index);
}

void Picker::RemoveCells() {
	m_grid->ClearAll();
	m_indexes.clear();
}

void Picker::Pick(int cell) {
	if (cell < 0 || cell >= int(m_indexes.size())) return;
	const int index = m_indexes[size_t(cell)];
	m_picked(index);
	m_scriptPicked(index, Grid());
}

void Picker::setPriority(int priority) {
	Node::setPriority(priority);
	setTouchEnabled(true);
	// The grid must get a touch before the picker, whose touchBegan closes it; -130 here gives the
	// grid -132.
	m_grid->setPriority(priority - kGridAhead);
}

bool Picker::touchBegan(const Touch&) {
	removeFromParent();
	return true;
}
