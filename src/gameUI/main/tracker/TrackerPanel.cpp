/*
 * Loads the panel's layout, shows one of its two heads, and slides the whole panel between its
 * place and a point out of sight. InitPanel comes first, since it sets m_head, by which
 * PanelButton picks the menu to search. Lists hang in the panel under the caller's tag, and rows
 * get their ground from the helpers here. m_isHidden holds the state last asked for, which is
 * ahead of the picture while a slide is running.
 */
#include "gameUI/main/tracker/TrackerPanel.h"
#include "control/kit/Once.h"
#include "control/lists/ObjScrollView.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "gameUI/main/menu/GameMenu.h"
#include "world/UrvaAnim.h"
#include <cmath>

using namespace engine;

// kBottom is for a window of the design height. Place takes off half of what the window lacks, cut
// to a whole number: 101 lower gives 50, so y is 203.
static constexpr float kBottom = 253, kSlidOutX = -273, kSlideTime = 0.2f;
static constexpr int kListZ = 1;

bool TrackerPanel::InitPanel(Head head, int priority, Rect touchArea) {
	static const Button<TrackerPanel> kButtons[] = {
		{kFirstTab, kTeamTab, &TrackerPanel::SelectTab},
		{kSlideOut, &TrackerPanel::SlideOut},
		{kSlideIn, &TrackerPanel::SlideIn},
	};
	SetButtons("touchrenwuMenu", kButtons);
	if (!InitMapPanel("ccb/renwuzhuizong.ccbi", touchArea, priority)) return false;
	m_head = head;
	TaskTrackNode->setVisible(head == kQuestHead);
	TaskTrackNode1->setVisible(head == kSceneHead);
	setPosition(Place(false));
	MoveButton(kSlideIn, 40);
	PanelButton(kSlideIn)->setVisible(false);
	for (int tab : {kFirstTab, kTeamTab}) PanelButton(tab)->clearPressAnimation();
	return true;
}

MenuItem* TrackerPanel::PanelButton(int tag) const {
	MenuItem* button = (m_head == kQuestHead ? m_zhuizongMenu : m_zhuizongMenu1)->item(tag);
	// An unknown tag gets a fresh item that stands in no menu, so callers can move or hide it
	// without a null check.
	return button ? button : MenuItem::create();
}

void TrackerPanel::MoveButton(int tag, float right) {
	Node* button = PanelButton(tag);
	button->setPosition(button->position() + Point{right, 0});
}

// ---- Sliding

Point TrackerPanel::Place(bool out) const { return {out ? kSlidOutX : 0, kBottom - std::trunc((Style::kDesignHeight - director().windowSize().height) / 2)}; }

void TrackerPanel::Slide(bool out) {
	if (out == m_isHidden) return;
	m_isHidden = out;
	// A slide the other way may still be running and would pull at the same position. The new one
	// starts from wherever the panel has got to.
	stopAllActions();
	runAction(action::moveTo(kSlideTime, Place(out)));
	PanelButton(kSlideIn)->setVisible(out);
}

bool TrackerPanel::touchBegan(const Touch& touch) {
	if (!LayerEx::touchBegan(touch)) return false;
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->OpenFuLiButton(false);
	return true;
}

// ---- Lists and rows

void TrackerPanel::PlaceList(Node* list, int tag) {
	Put(this, list, {0, kListTop, Anchor::kTopLeft, kListZ, tag});
	list->setSwallowsTouches(true);
}

ObjScrollView* TrackerPanel::AddList(float height, int tag) {
	ObjScrollView* list = ObjScrollView::spriteWithSize({kWidth, height});
	PlaceList(list, tag);
	return list;
}

ObjScrollCell* TrackerPanel::AddRow(ObjScrollView* list, Size size, float gap) {
	ObjScrollCell* row = ObjScrollCell::spriteWithSize(size);
	// A gap as high as the row leaves it without ground. A row of 67 with a gap of 1 gets 66, and
	// the rest parts it from the next.
	if (gap < size.height) AddGround(row, {size.width, size.height - gap});
	list->addCell(row);
	return row;
}

Node* TrackerPanel::AddGround(Node* row, Size size, float top) { return AddPanel(row, "fontBkg.qelp", size, {0, top, Anchor::kTopLeft, -1}); }

Node* TrackerPanel::AddRing(Node* row, Size size, Point centre) {
	// The effect fills this size at scale 1, so a row of 382 by 59 stretches it by 2 and 1.
	constexpr Size kDrawnFor{191, 59};
	Node* ring = AddLoop(row, "UI/roundEffect", {centre, Anchor::kCentre, 2}, 0.5f);
	ring->setScale(size.width / kDrawnFor.width, size.height / kDrawnFor.height);
	return ring;
}
