/*
 * Tells a click from a long touch on a picture and can pass the touch on to a scrolling layer
 * around it. touchBegan sets kPressed and starts the hold timer; HoldEnds turns that into kLong,
 * and a drag within a scroller into kOver. Lifting the finger clicks only from kPressed and ends a
 * long touch only from kLong, so one touch doesn't give both.
 */
#include "control/widgets/LongPressButton.h"
#include "engine/Action.h"
#include "engine/Layer.h"
#include "engine/Sprite.h"

using namespace engine;

constexpr float kDragDistance = 6;
constexpr float kPressedScale = 1.2f, kScaleTime = 0.05f;

LongPressButton* LongPressButton::create() { return Create<LongPressButton>(); }

LongPressButton* LongPressButton::create(Sprite* picture, const Event& longTouch, const Event& longClick, const Event& click) {
	LongPressButton* button = create();
	if (picture) button->SetPicture(picture);
	button->m_longTouch = longTouch;
	button->m_longClick = longClick;
	button->m_click = click;
	return button;
}

bool LongPressButton::init() {
	if (!Node::init()) return false;
	// An empty sprite at first, because the other methods use m_picture without a test.
	SetPicture(Sprite::create());
	// The base method, as the override here would turn swallowing on.
	Node::setPriority(-130);
	setSwallowsTouches(false);
	setTouchEnabled(true);
	return true;
}

// ---- Picture

void LongPressButton::SetPicture(Sprite* picture) {
	if (m_picture) m_picture->removeFromParent();
	m_picture = picture;
	picture->setAnchor({0.5f, 0.5f});
	picture->setPosition(0, 0);
	addChild(picture);
}

bool LongPressButton::initWithSprTexture(Texture* texture) { return texture && m_picture->setPicture(texture, {{}, texture->size()}); }
Texture* LongPressButton::getSprTexture() const { return m_picture->texture(); }
// The size goes to the picture, whose box is also what IsHit tests.
void LongPressButton::setContentSize(Size size) { m_picture->setContentSize(size); }

void LongPressButton::setOpacity(int opacity) {
	Node::setOpacity(opacity);
	m_picture->setOpacity(opacity);
}

void LongPressButton::Animate(float scale) {
	if (m_isAnimated) runAction(action::scaleTo(kScaleTime, scale));
}

// ---- Touches

void LongPressButton::setPriority(int priority) {
	Node::setPriority(priority);
	setSwallowsTouches(true); // from then on, what lies below gets no touch of it
}

bool LongPressButton::IsHit(Point windowPoint) const { return m_picture->box().contains(toNode(windowPoint)); }

Node* LongPressButton::Scroller() const {
	if (!m_isInScroller) return nullptr;
	// A scroller that was set goes before the parent. Either counts only if it is a Layer with
	// touch enabled.
	Node* scroller = m_scroller ? m_scroller.get() : parent();
	return dynamic_cast<Layer*>(scroller) && scroller->isTouchEnabled() ? scroller : nullptr;
}

bool LongPressButton::touchBegan(const Touch& touch) {
	if (!m_isEnabled || !IsHit(touch.location)) return false;
	m_touch = kPressed;
	if (m_hasLongTouch) scheduleOnce(&LongPressButton::HoldEnds, m_holdTime);
	if (Node* scroller = Scroller()) scroller->touchBegan(touch);
	// The timer runs and the scroller has its touch whatever is answered here.
	return m_claims;
}

void LongPressButton::HoldEnds() {
	m_touch = kLong;
	Animate(kPressedScale);
	m_longTouch(this);
}

void LongPressButton::touchMoved(const Touch& touch) {
	// Off the picture no long touch can start any more, but the state stays kPressed: outside a
	// scroller, a finger that comes back and lifts still clicks.
	if (!IsHit(touch.location)) unschedule(&LongPressButton::HoldEnds);
	if (!m_isInScroller) return;
	// A distance of exactly 6 is still a press. A long touch that has begun isn't ended by
	// dragging.
	if (m_touch == kPressed && touch.location.distanceTo(touch.start) > kDragDistance) {
		m_touch = kOver;
		unschedule(&LongPressButton::HoldEnds);
	}
	if (Node* scroller = Scroller()) scroller->touchMoved(touch);
	if (m_scroller) m_moved(m_scroller, int(touch.location.x), int(touch.location.y));
}

void LongPressButton::touchEnded(const Touch& touch) {
	unschedule(&LongPressButton::HoldEnds);
	// Looked up and held before the events, since their handlers may take the button or the list
	// off the page.
	const RefPtr<Node> scroller(Scroller());
	// Comes before the test for a click: it turns kLong into kOver, so the end of a long touch
	// doesn't click too.
	stopLongTouch();
	// Within a scroller the place needn't be tested, because a longer drag has already set kOver.
	if (m_touch == kPressed && (m_isInScroller || IsHit(touch.location))) doSingleClickEvent();
	if (scroller) scroller->touchEnded(touch);
}

// A list has taken the touch over, or the app has lost the focus: that is no click, but a long touch has ended.
void LongPressButton::touchCancelled(const Touch& touch) {
	unschedule(&LongPressButton::HoldEnds);
	EndLongTouch(m_longCancel ? m_longCancel : m_longClick);
	if (Node* scroller = Scroller()) scroller->touchCancelled(touch);
}

void LongPressButton::exit() {
	Node::exit();
	unschedule(&LongPressButton::HoldEnds);
	// A button that is taken away during a long touch still reports its end.
	stopLongTouch();
}

void LongPressButton::doSingleClickEvent() {
	Animate(1);
	m_click(this);
}

void LongPressButton::stopLongTouch() { EndLongTouch(m_longClick); }

void LongPressButton::EndLongTouch(const Handler<Node*>& event) {
	if (m_touch != kLong) return;
	// Set before the event, so that a handler that calls stopLongTouch doesn't get it a second
	// time.
	m_touch = kOver;
	Animate(1);
	event(this);
}
