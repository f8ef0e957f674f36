/*
 * Turns touches into button taps and slider values. A menu looks for an item under the finger when
 * a touch begins and holds it until the touch ends or is cancelled; the item then calls its
 * callback if the release still counts as a tap. The pictures of items and sliders are not
 * children: their owner holds them and draws them itself, so an item hands its colour, opacity and
 * grey on to them. A slider needs no menu; it takes touches itself and reports while the finger
 * moves, not on release.
 */
#include "engine/Menu.h"
#include "engine/Director.h"
#include "engine/Sprite.h"
#include <algorithm>

namespace engine {

// ---- Items

MenuItem* MenuItem::create() { return Create<MenuItem>(); }
MenuItem* MenuItem::create(Node* normal, Node* selected, Node* disabled) { return Create<MenuItem>(normal, selected, disabled); }

MenuItem* MenuItem::create(const std::string& normal, const std::string& selected, const std::string& disabled) {
	Sprite* picture = Sprite::create(normal);
	if (!picture) return nullptr;
	return create(picture, selected.empty() ? nullptr : Sprite::create(selected), disabled.empty() ? nullptr : Sprite::create(disabled));
}

bool MenuItem::init(Node* normal, Node* selected, Node* disabled) {
	if (!Node::init()) return false;
	setAnchor({0.5f, 0.5f});
	setPicture(Normal, normal);
	setPicture(Selected, selected);
	setPicture(Disabled, disabled);
	return true;
}

void MenuItem::setPicture(State state, Node* picture) {
	m_pictures[state] = picture;
	if (!picture) return;
	picture->setAnchor({0, 0});
	picture->setPosition({0, 0});
	picture->setColor(color());
	picture->setOpacity(opacity());
	// Only the normal picture sets the size, so the touch area stays the same while another one
	// shows.
	if (state == Normal) setContentSize(picture->size());
}

bool MenuItem::setPicture(State state, const std::string& picture) {
	Sprite* sprite = Sprite::create(picture);
	if (sprite) setPicture(state, sprite);
	return sprite;
}

void MenuItem::setGrey(bool grey) {
	for (const RefPtr<Node>& picture : m_pictures)
		if (picture) picture->setGrey(grey);
}

void MenuItem::setOpacity(int opacity) {
	Node::setOpacity(opacity);
	for (const RefPtr<Node>& picture : m_pictures)
		if (picture) picture->setOpacity(opacity);
}

void MenuItem::setColor(Color color) {
	Node::setColor(color);
	for (const RefPtr<Node>& picture : m_pictures)
		if (picture) picture->setColor(color);
}

void MenuItem::setPressAnimation(float pressed, float after, float time) {
	m_pressed = pressed;
	m_after = after;
	m_pressTime = time;
}

void MenuItem::animatePress(float dt) {
	m_sincePress += dt;
	// t runs from 0 to 2: up to 1 the scale goes to m_pressed, then on to m_after. With 1.2, 1.0
	// and 0.2 s, starting at scale 1, it is 1.1 after 0.1 s, 1.2 after 0.2 s and 1.1 again after
	// 0.3 s. The cap makes t exactly 2 at the end, which the test that stops the timer relies on.
	float t = m_pressTime > 0 ? std::min(m_sincePress / m_pressTime, 2.f) : 2;
	m_pressScale = t < 1 ? m_pressScaleBefore + (m_pressed - m_pressScaleBefore) * t : m_pressed + (m_after - m_pressed) * (t - 1);
	if (t == 2) unschedule(&MenuItem::animatePress);
}

void MenuItem::press() {
	m_isPressed = true;
	if (!hasPressAnimation()) return;
	// Starts from the scale shown now, so a press during a running animation doesn't make the item
	// jump.
	m_pressScaleBefore = m_pressScale;
	m_sincePress = 0;
	schedule(&MenuItem::animatePress);
}

void MenuItem::endPress(bool tapped) {
	bool wasPressed = std::exchange(m_isPressed, false);
	// The menu lets go before the callback runs, so the callback finds it free for a new press.
	if (auto* menu = dynamic_cast<Menu*>(parent()); menu && menu->m_item == this) menu->m_item = nullptr;
	if (wasPressed && tapped) activate();
}

void MenuItem::activate() {
	// The callback may drop the last other reference to this item.
	RefPtr<Node> held(this);
	if (m_enabled) m_tapped(this);
}

void MenuItem::exit() {
	m_isPressed = false;
	// Timers only wait off stage; without this the item would come back half grown.
	m_pressScale = 1;
	unschedule(&MenuItem::animatePress);
	Node::exit();
}

void MenuItem::visit(Renderer& renderer, const Transform& parent) {
	const float grown = m_pressScale;
	// Scales about the item's position in the parent's space: at x = 100 and 1.2 the offset is
	// -20, and 1.2 * 100 - 20 is 100 again. windowBox() doesn't know this scale, so the touch area
	// doesn't grow.
	Node::visit(renderer, grown == 1 ? parent : parent * Transform{grown, 0, 0, grown, position().x * (1 - grown), position().y * (1 - grown)});
}

void MenuItem::draw(Renderer& renderer, const Transform& world) {
	Node* picture = m_pictures[!m_enabled ? Disabled : m_isPressed ? Selected
																   : Normal];
	if (!picture) picture = m_pictures[Normal];
	if (!picture || m_isBeingDrawn) return;
	m_isBeingDrawn = true;
	picture->visit(renderer, world);
	m_isBeingDrawn = false;
}

// ---- Menus

Menu* Menu::create() { return Create<Menu>(); }

bool Menu::init() {
	if (!Node::init()) return false;
	setAnchor({0.5f, 0.5f});
	setAnchorCounts(false);
	setContentSize(director().windowSize());
	setPriority(kMenuPriority);
	setTouchEnabled(true);
	return true;
}

MenuItem* Menu::itemAt(Point windowPoint) const {
	const std::vector<Node*>& all = children();
	// Backwards, since what is drawn last lies on top.
	for (auto child = all.rbegin(); child != all.rend(); ++child) {
		auto* item = dynamic_cast<MenuItem*>(*child);
		if (item && item->isVisible() && item->isEnabled() && item->windowBox().contains(windowPoint)) return item;
	}
	return nullptr;
}

bool Menu::touchBegan(const Touch& touch) {
	if (!m_enabled || m_item) return false;
	m_item = itemAt(touch.location);
	if (!m_item) return false;
	m_item->press();
	return true;
}

void Menu::touchMoved(const Touch& touch) {
	// Sliding off clears only the flag. The item stays held, so sliding back on presses it again,
	// without a new animation.
	if (m_item) m_item->m_isPressed = m_item->windowBox().contains(touch.location);
}

void Menu::touchEnded(const Touch& touch) {
	touchMoved(touch);
	// An item that was hidden or given another parent since the press ends its press without a
	// tap.
	if (RefPtr<MenuItem> item = std::move(m_item)) item->endPress(m_enabled && item->isVisible() && item->parent() == this);
}

void Menu::touchCancelled(const Touch&) {
	if (RefPtr<MenuItem> item = std::move(m_item)) item->endPress(false);
}

void Menu::exit() {
	m_item = nullptr;
	Node::exit(); // the items' own exit ends the press
}

// ---- Slider

// The thumb stands at its track's ends only beyond the smallest and the largest value.
constexpr float kDrawnFrom = -0.04f, kDrawnTo = 1.04f;

Slider* Slider::create(const std::string& track, const std::string& progress, const std::string& thumb) { return Create<Slider>(track, progress, thumb); }

bool Slider::init(const std::string& track, const std::string& progress, const std::string& thumb) {
	m_track = Sprite::create(track);
	m_progress = Sprite::create(progress);
	m_thumb = Sprite::create(thumb);
	if (!Node::init() || !m_track || !m_progress || !m_thumb) return false;
	setAnchor({0.5f, 0.5f});
	setContentSize(m_track->size());
	setPriority(kMenuPriority);
	setTouchEnabled(true);
	const Size track_ = size();
	m_track->setPosition(track_.width / 2, track_.height / 2);
	m_progress->setAnchor({0, 0.5f});
	m_progress->setPosition((track_.width - m_progress->size().width) / 2, track_.height / 2);
	// Kept before setValue cuts the rectangle for the first time, since each cut starts from the
	// whole.
	m_wholeProgress = m_progress->textureRect();
	setValue(0);
	return true;
}

void Slider::setValue(float value) {
	m_value = std::clamp(value, 0.f, 1.f);
	// Value 0 stands at 0.04 / 1.08, about 0.037 of the track, 0.5 at its middle and 1 at about
	// 0.963.
	float part = (m_value - kDrawnFrom) / (kDrawnTo - kDrawnFrom);
	Rect shown = m_wholeProgress;
	shown.width *= part;
	m_progress->setTextureRect(shown);
	m_thumb->setPosition(part * size().width, size().height / 2);
}

void Slider::follow(const Touch& touch) {
	float before = m_value;
	// The reverse of the mapping in setValue: on a track 200 wide, x = 100 gives 0.5 and x = 0
	// gives -0.04, which is clamped to 0.
	setValue(kDrawnFrom + toNode(touch.location).x / size().width * (kDrawnTo - kDrawnFrom));
	// Compared after clamping, so dragging on beyond an end calls nobody.
	if (m_value != before) m_changed(this);
}

bool Slider::touchBegan(const Touch& touch) {
	Rect thumb = m_thumb->box(), track({}, size());
	Point point = toNode(touch.location);
	if (!m_enabled || !(track.contains(point) || thumb.contains(point))) return false;
	follow(touch);
	return true;
}

void Slider::touchMoved(const Touch& touch) {
	if (m_enabled) follow(touch);
}

void Slider::draw(Renderer& renderer, const Transform& world) {
	for (Sprite* piece : {m_track.get(), m_progress.get(), m_thumb.get()}) piece->visit(renderer, world);
}

}
