/*
 * A text that changes colour while a finger is on it and calls back with its id when the finger
 * lifts there. Only the label takes the pressed colour; the node keeps the normal one, from which
 * moving off, lifting and cancelling restore it.
 */
#include "control/widgets/LabelButton.h"
#include "control/Style.h"
#include "data/Texts.h"
#include "engine/Label.h"

using namespace engine;

constexpr Color kPressed = Style::kYellow;

LabelButton* LabelButton::create(int id, const std::string& text, int fontSize) { return Create<LabelButton>(id, text, fontSize); }

bool LabelButton::init(int id, const std::string& text, int fontSize) {
	if (!Node::init()) return false;
	m_id = id;
	m_label = Label::create(text, GetGlobalFontName(), float(fontSize));
	m_label->setAnchor({0, 1});
	addChild(m_label, 2);
	setColor(Style::kLink);
	setPriority(-129);
	// Has to follow setPriority, whose override turns swallowing on.
	setSwallowsTouches(false);
	setTouchEnabled(true);
	return true;
}

void LabelButton::setPriority(int priority) {
	Node::setPriority(priority);
	setSwallowsTouches(true);
}

void LabelButton::setColor(Color color) {
	Node::setColor(color);
	m_label->setColor(color);
}

void LabelButton::setOpacity(int opacity) {
	Node::setOpacity(opacity);
	m_label->setOpacity(opacity);
}

// The label hangs down from the node's origin, so a text 20 high covers y from -20 to 0.
bool LabelButton::IsHit(Point windowPoint) const { return Rect({0, -m_label->size().height}, m_label->size()).contains(toNode(windowPoint)); }

bool LabelButton::touchBegan(const Touch& touch) {
	// Without a callback the touch is refused.
	if (!m_callback || !IsHit(touch.location)) return false;
	m_label->setColor(kPressed);
	return true;
}

void LabelButton::touchMoved(const Touch& touch) { m_label->setColor(IsHit(touch.location) ? kPressed : color()); }
void LabelButton::touchCancelled(const Touch&) { m_label->setColor(color()); }

void LabelButton::touchEnded(const Touch& touch) {
	m_label->setColor(color());
	if (IsHit(touch.location)) m_callback(m_id);
}
