/*
 * Lights the pressed entry and marks the one touched last by showing and hiding children with
 * fixed tags; an entry without such a child just shows nothing.
 */
#include "control/lists/ScrollViewNode.h"
#include "engine/Log.h"

using namespace engine;

constexpr int kLightTag = 101, kMarkTag = 102;

static void ShowChild(const Node* entry, int tag, bool shows) {
	if (Node* child = entry ? entry->childByTag(tag) : nullptr) child->setVisible(shows);
}

ScrollViewNode* ScrollViewNode::spriteWithSize(Size size) { return Create<ScrollViewNode>(size); }

bool ScrollViewNode::init(Size size) {
	Manner manner;
	manner.priority = -129;
	manner.obeysGuide = manner.keepsGrip = false;
	manner.hidesAtLeft = true;
	if (!Init(size, manner)) return false;
	setSwallowsTouches(true);
	return true;
}

void ScrollViewNode::addCell(Node* entry) {
	if (Check(entry)) insertCell(GetCellNum(), entry);
}

void ScrollViewNode::clearAll() {
	RemoveRows();
	// Entries added next are then seen from the top.
	ScrollTo(0);
}

// The position is the top left corner, so an entry of 60 at y = -100 reaches from -160 to -100.
Rect ScrollViewNode::Area(const Node* row) const { return {row->position().x, row->position().y - row->size().height, GetSize().width, row->size().height}; }

void ScrollViewNode::ShowLight(bool shows) { ShowChild(Row(PressedRow()), kLightTag, shows); }

void ScrollViewNode::Pressed(int row) {
	ShowLight(true);
	for (int i = 0; i < GetCellNum(); ++i) ShowChild(Row(i), kMarkTag, i == row);
}

void ScrollViewNode::touchMoved(const Touch& touch) {
	// Done first, because ShowLight finds the entry through PressedRow, which the base class may
	// change as it handles the movement.
	ShowLight(false);
	Scroller::touchMoved(touch);
}
