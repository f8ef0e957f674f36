/*
 * Hangs blocks of buttons below main rows and moves the later rows and the list's height along
 * when a block is added, folded, unfolded or removed. Each block has a nodeInfo in m_infos, found
 * by the index of its main row, so these indices must follow when a row is removed. Touches go to
 * the base list first; where it finds no main row, the button under the finger is kept in
 * m_pressedSub and reported on release if the finger never left it.
 */
#include "control/lists/ObjectScrollViewPage.h"
#include "control/Style.h"
#include "control/effects/SoundMgr.h"
#include "engine/Sprite.h"
#include <algorithm>

using namespace engine;

constexpr int kSubNodeTag = 200, kButtonTag = 111; // and up
constexpr int kButtonZ = 3;
constexpr int kMostSubRows = 100;

ObjectScrollViewPage* ObjectScrollViewPage::spriteWithSize(Size size) { return Create<ObjectScrollViewPage>(size); }

bool ObjectScrollViewPage::init(Size size) {
	Manner manner;
	manner.hidesAtLeft = manner.claimsGaps = true;
	return Init(size, manner);
}

// ---- Sub-rows. They hang on their main row and move with it.

nodeInfo* ObjectScrollViewPage::getStateCellByIndex(int mainIndex) {
	for (const auto& info : m_infos)
		if (info->mainIndex == mainIndex) return info.get();
	return nullptr;
}

void ObjectScrollViewPage::addSubNode(int mainIndex, Point place, const std::string& normal, const std::string& selected, Size size, int count) {
	ObjScrollCell* row = getCellByIndex(mainIndex);
	if (!row) return;
	auto info = std::make_unique<nodeInfo>();
	info->mainIndex = mainIndex;
	info->size = size;
	info->normal = normal;
	info->selectedPicture = selected;
	info->node = Node::create();
	// The place is given in the content but the node hangs on the row: (10, -260) below a row at
	// (0, -200) becomes (10, -60).
	info->node->setPosition(place - row->position());
	row->addChild(info->node, 0, kSubNodeTag + mainIndex);
	for (int i = 0; i < std::min(count, kMostSubRows); ++i) {
		Sprite* button = Sprite::create(normal);
		// A missing picture still gets an empty sprite, so that the button numbers have no gap.
		if (!button) button = Sprite::create();
		button->setAnchor({0, 1});
		button->setPosition(0, float(-i) * size.height);
		info->node->addChild(button, kButtonZ, kButtonTag + i);
		info->buttons.push_back(button);
	}
	// Taken now, because info is empty once it has been moved into m_infos.
	const int length = info->Length();
	m_infos.push_back(std::move(info));
	MoveRowsBehind(mainIndex, length);
	moveByLength(float(length), false);
}

void ObjectScrollViewPage::MoveRowsBehind(int mainIndex, int by) {
	// Down is towards smaller y. Three buttons of 40 put each later row 120 lower and make the
	// list 120 longer; a negative value closes the gap again.
	for (int i = mainIndex + 1; Node* row = Row(i); ++i) row->setPosition(row->position() - Point{0, float(by)});
	setMaxHeight(getMaxHeight() + by);
}

void ObjectScrollViewPage::setSubCellVisible(int mainIndex) {
	nodeInfo* info = getStateCellByIndex(mainIndex);
	if (!info) return;
	info->isExpanded = !info->isExpanded;
	info->node->setVisible(info->isExpanded);
	// isExpanded has been switched already, so it tells the new state: unfolding adds the length,
	// folding takes the same length away.
	const int length = info->isExpanded ? info->Length() : -info->Length();
	MoveRowsBehind(mainIndex, length);
	moveByLength(float(length), false);
	setSelectIdx(mainIndex, 0);
}

void ObjectScrollViewPage::setSelectIdx(int mainIndex, int button) {
	nodeInfo* info = getStateCellByIndex(mainIndex);
	if (!info || button < 0 || button >= int(info->buttons.size())) return;
	// The old button is reset before the new one is lit; in the other order, choosing the same
	// button again would leave it looking unselected.
	if (info->selected >= 0) info->buttons[size_t(info->selected)]->setPicture(info->normal);
	info->buttons[size_t(button)]->setPicture(info->selectedPicture);
	info->selected = button;
}

void ObjectScrollViewPage::setSubNodeSelectedState(int mainIndex, int button) {
	nodeInfo* info = getStateCellByIndex(mainIndex);
	// Any negative number means none; one beyond the last button changes nothing.
	if (info && button < int(info->buttons.size())) info->selected = std::max(button, -1);
}

void ObjectScrollViewPage::removeObjectWithIndex(int index) {
	// It points into m_infos, so it has to go before the block it may belong to.
	m_pressedSub = {};
	if (nodeInfo* info = getStateCellByIndex(index)) {
		// A folded block has given its room back already.
		if (info->isExpanded) MoveRowsBehind(index, -info->Length());
		m_infos.erase(std::find_if(m_infos.begin(), m_infos.end(), [&](const auto& one) { return one.get() == info; }));
	}
	// Asked while the row is still there. When row 3 goes, the block of row 5 belongs to row 4
	// from then on.
	if (getCellByIndex(index))
		for (const auto& info : m_infos)
			if (info->mainIndex > index) --info->mainIndex;
	ObjScrollView::removeObjectWithIndex(index);
}

void ObjectScrollViewPage::ClearAll() {
	m_pressedSub = {};
	m_infos.clear();
	ObjScrollView::ClearAll();
}

// ---- Taps on them

ObjectScrollViewPage::SubRow ObjectScrollViewPage::SubRowAt(Point windowPoint) {
	for (const auto& info : m_infos) {
		// Hidden buttons keep their place, where other rows are now, so they mustn't be found.
		if (!info->isExpanded) continue;
		const Point point = info->node->toNode(windowPoint);
		// Button i reaches down from -i times the height: with a height of 40, button 1 lies
		// between -80 and -40.
		for (int i = 0; i < int(info->buttons.size()); ++i)
			if (Rect({0, float(-i - 1) * info->size.height}, info->size).contains(point)) return {info.get(), i};
	}
	return {};
}

bool ObjectScrollViewPage::touchBegan(const Touch& touch) {
	m_pressedSub = {};
	if (!ObjScrollView::touchBegan(touch)) return false;
	if (!IsDragged() && PressedRow() < 0) m_pressedSub = SubRowAt(touch.location);
	return true;
}

void ObjectScrollViewPage::touchMoved(const Touch& touch) {
	// While the finger stays on its button the base class doesn't hear of the movement, so
	// trembling can't start a drag. Once it has left, coming back doesn't count.
	if (m_pressedSub.info && SubRowAt(touch.location) == m_pressedSub) return;
	m_pressedSub = {};
	ObjScrollView::touchMoved(touch);
}

void ObjectScrollViewPage::touchCancelled(const Touch& touch) {
	m_pressedSub = {};
	ObjScrollView::touchCancelled(touch);
}

void ObjectScrollViewPage::touchEnded(const Touch& touch) {
	// Asked before the base class ends the touch and can change the answers.
	const bool isBeside = !IsDragged() && PressedRow() < 0; // main rows
	ObjScrollView::touchEnded(touch);
	if (isBeside) TapSubRow(std::exchange(m_pressedSub, {}));
}

// Only one button of the whole list shows that it is selected; a tap on none takes that away too.
void ObjectScrollViewPage::TapSubRow(const SubRow& tapped) {
	if (tapped.info && tapped.info->selected == tapped.button) return;
	for (const auto& info : m_infos)
		for (Sprite* button : info->buttons) button->setPicture(info->normal);
	if (!tapped.info) return;
	tapped.info->selected = tapped.button;
	if (!m_subTapped) return;
	tapped.info->buttons[size_t(tapped.button)]->setPicture(tapped.info->selectedPicture);
	SoundMgr::GetInstance()->PlayEffect(Style::kSoundTab);
	// Nothing may use tapped.info after this call, as the owner can remove the block in it.
	m_subTapped(tapped.button, tapped.info->mainIndex);
}
