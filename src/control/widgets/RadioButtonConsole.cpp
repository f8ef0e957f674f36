/*
 * Lays out a strip of tab sprites and turns touches on them into a single selection. touchBegan
 * remembers the tab under the finger in m_pressed and already gives it the selected look.
 * touchEnded then makes it the selection and reports it or, when the finger has left that tab,
 * hands over to touchCancelled, which takes the look back. TabAt finds tabs by m_tabSize and not
 * by the sprites, so a new layout has to set that size too, as resetByBasicLayerInVec does.
 */
#include "control/widgets/RadioButtonConsole.h"
#include "control/Page.h"
#include "control/effects/SoundMgr.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include <algorithm>

using namespace engine;

namespace {

constexpr int kTabTag = 111, kDotTag = 161, kMarkerTag = 666;
constexpr int kLocked = 2;
constexpr Color kLockedColor = Style::kDarkGrey;
constexpr int kManyTabs = 6, kMostTabs = 100;
constexpr float kManyTabsWidth = 850; // what a window's frame has room for
constexpr Point kFirstInFrame{80, 30};

}

RadioButtonConsole* RadioButtonConsole::spriteWithFileName(int direction, const std::string& normal, const std::string& selected, Size tabSize, int count, float spacing) {
	return Create<RadioButtonConsole>(direction, normal, selected, tabSize, count, spacing);
}

bool RadioButtonConsole::init(int direction, const std::string& normal, const std::string& selected, Size tabSize, int count, float spacing) {
	if (!Node::init()) return false;
	m_normal = normal;
	m_selectedPicture = selected;
	m_isColumn = direction == 0;
	m_tabSize = tabSize;
	m_spacing = spacing;
	for (int i = 0; i < std::min(count, kMostTabs); ++i) {
		Sprite* tab = Sprite::create(normal);
		// A picture that can't be loaded still gets an empty sprite, so that a tab's number stays
		// its index in m_tabs.
		if (!tab) tab = Sprite::create();
		tab->setAnchor({0, 0});
		tab->setPosition(m_isColumn ? Point{0, float(i) * tabSize.height} : Point{float(i) * tabSize.width, 0});
		addChild(tab, 3, kTabTag + i);
		m_tabs.push_back(tab);
	}
	setPriority(-131);
	setTouchEnabled(true);
	return true;
}

void RadioButtonConsole::resetByBasicLayerInVec(const std::vector<Node*>& pictures, const std::vector<std::string>& names) {
	// Six tabs share the 850 whatever their spacing. With a spacing of 160 the spread is 850 /
	// 960, about 0.885, and the step 141.7; with 100 the step grows to the same 141.7, but the
	// scale stays 1.
	const float spread = count() == kManyTabs ? kManyTabsWidth / (m_spacing * kManyTabs) : 1;
	const float scale = std::min(spread, 1.f); // tabs that have room keep their width
	const float step = m_spacing * spread;
	m_tabSize = {step, m_tabSize.height * spread};
	for (Label* label : m_labels) label->removeFromParent();
	m_labels.clear();
	for (int i = 0; i < count(); ++i) {
		Sprite* tab = m_tabs[size_t(i)];
		const Size size = tab->size();
		tab->setAnchor({0.5f, 0.5f});
		tab->setScale(scale, 1);
		// The anchor is the middle now, so a squeezed tab moves left by half of what it lost: at a
		// width of 160 and a scale of 0.885 the first one stands at about 70.8 instead of 80, and
		// its left edge stays at 0.
		tab->setPosition(kFirstInFrame + Point{float(i) * step - (1 - scale) * size.width / 2, 0});
		Node* picture = i > 0 && i < int(pictures.size()) ? pictures[size_t(i)] : nullptr;
		if (picture && pictures[0]) SetX(picture, pictures[0]->position().x + float(i) * step);
		if (i >= int(names.size())) continue;
		Label* label = Label::create(names[size_t(i)], GetGlobalFontName(), Style::kTitleSize);
		label->setColor(Style::kText);
		// The label is a child of the squeezed tab; this widens it again, so that the letters keep
		// their shape.
		label->setScale(1 / scale, 1);
		label->setPosition(size.width / 2, size.height / 2 + 3);
		tab->addChild(label);
		m_labels.push_back(label);
	}
}

// ---- Selecting

void RadioButtonConsole::ShowSelected(int tab, bool selected) {
	if (Sprite* sprite = getSpriteByIdx(tab)) sprite->setPicture(selected ? m_selectedPicture : m_normal);
}

// The old tab is reset first: when both are the same tab, it must end with the selected look. A
// number outside the row, such as -1, leaves no tab selected.
void RadioButtonConsole::setSelectIdx(int tab) {
	ShowSelected(m_selected, false);
	m_selected = tab;
	ShowSelected(tab, true);
}

int RadioButtonConsole::TabAt(Point windowPoint) const {
	const Point point = toNode(windowPoint);
	const float along = m_isColumn ? point.y / m_tabSize.height : point.x / m_tabSize.width;
	const float across = m_isColumn ? point.x / m_tabSize.width : point.y / m_tabSize.height;
	// The sign is tested before the cast, since int(-0.5f) would be tab 0. In a row of tabs 160
	// wide, x = 400 gives 2.5 and thus tab 2.
	return along >= 0 && along < float(count()) && across >= 0 && across <= 1 ? int(along) : -1;
}

bool RadioButtonConsole::touchBegan(const Touch& touch) {
	m_pressed = TabAt(touch.location);
	if (m_pressed < 0 || m_isLocked || isRadioBtnDisable(m_pressed) || (m_pressed == m_selected && !m_repeats)) return false;
	ShowSelected(m_pressed, true);
	return true;
}

void RadioButtonConsole::touchEnded(const Touch& touch) {
	if (TabAt(touch.location) != m_pressed) return touchCancelled(touch);
	setSelectIdx(m_pressed);
	if (m_changed.callback) SoundMgr::GetInstance()->PlayEffect(Style::kSoundTab);
	// Of five tabs, tab 0 is reported as 4. The selection is already set when the handler runs.
	m_changed(count() - 1 - m_selected);
}

// With repeats on, the pressed tab can be the selected one, which has to keep its look.
void RadioButtonConsole::touchCancelled(const Touch&) { ShowSelected(m_pressed, m_pressed == m_selected); }

void RadioButtonConsole::setType(int type) {
	m_isLocked = type == kLocked;
	// Tab 2 keeps its colour, yet touchBegan refuses it like the others. Tabs that don't exist are
	// skipped.
	for (int tab : {0, 1, 3, 4})
		if (Sprite* sprite = m_isLocked ? getSpriteByIdx(tab) : nullptr) sprite->setColor(kLockedColor);
}

// ---- Single tabs

void RadioButtonConsole::addDisableRadioBtnByIndex(int tab) { m_disabled.push_back(tab); }
bool RadioButtonConsole::isRadioBtnDisable(int tab) const { return std::find(m_disabled.begin(), m_disabled.end(), tab) != m_disabled.end(); }

// Null until resetByBasicLayerInVec has written the names, and for tabs beyond the last name.
Label* RadioButtonConsole::getLabelByIdx(int tab) const { return tab >= 0 && tab < int(m_labels.size()) ? m_labels[size_t(tab)] : nullptr; }
Sprite* RadioButtonConsole::getSpriteByIdx(int tab) const { return tab >= 0 && tab < count() ? m_tabs[size_t(tab)] : nullptr; }

void RadioButtonConsole::setVisibleRadioBtnByIndex(int tab) {
	if (Label* label = getLabelByIdx(tab)) label->setVisible(false);
	if (Sprite* sprite = getSpriteByIdx(tab)) sprite->setVisible(false);
}

void RadioButtonConsole::setRedDotByIndex(int tab, bool shows) {
	const Sprite* sprite = getSpriteByIdx(tab);
	if (!sprite || isRadioBtnDisable(tab)) return;
	Sprite* dot = shows ? Sprite::create("UI/dot_sel.qelp") : nullptr;
	// Half the scaled size leads from the tab's middle to its upper right corner, so this counts
	// on the middle anchor that resetByBasicLayerInVec sets.
	if (dot) dot->setPosition(sprite->position() + Point{sprite->size().width * sprite->scaleX() / 2 - 15, sprite->size().height * sprite->scaleY() / 2 - 13});
	ReplaceChild(this, dot, 10, kDotTag + tab);
}

void RadioButtonConsole::addRedotByIdx(int tab, bool shows) {
	Sprite* sprite = getSpriteByIdx(tab);
	if (!sprite || isRadioBtnDisable(tab)) return;
	Sprite* marker = shows ? Sprite::create("yuandian_1.qelp") : nullptr;
	if (marker) marker->setPosition(sprite->size().width, sprite->size().height / 1.1f);
	// One tag is enough for all markers because each hangs on its own tab; the dots share this
	// node as parent and need a tag per tab.
	ReplaceChild(sprite, marker, 1, kMarkerTag);
}
