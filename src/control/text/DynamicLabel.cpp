/*
 * Puts a rich text in a clipping box and, if it is too wide, moves it left at an even pace, then
 * back, for ever. A text that fits stands still.
 */
#include "control/text/DynamicLabel.h"
#include "control/text/AysLabel.h"
#include "engine/Action.h"

using namespace engine;

constexpr float kSecondsAPoint = 0.1f, kPause = 0.5f, kJump = 0.01f;
constexpr int kGap = 15; // how far the end comes in

DynamicLabel* DynamicLabel::createActLab(const std::string& text, int fontSize, Color color, Size boxSize, Size labelSize) {
	return Create<DynamicLabel>(text, fontSize, color, boxSize, labelSize);
}

bool DynamicLabel::init(const std::string& text, int fontSize, Color color, Size boxSize, Size labelSize) {
	if (!Node::init()) return false;
	ClipBox* box = ClipBox::create(boxSize);
	box->setPosition(0, -boxSize.height);
	addChild(box);

	AysLabel* label = AysLabel::create(text, {labelSize.width, fontSize, color});
	label->setPosition(0, boxSize.height);
	box->addChild(label);
	m_overflow = int(boxSize.width - label->textRect().width);
	if (m_overflow >= 0) return true;
	// A box 100 wide with a text of 160 gives an overflow of -60 and a way of 75: after the pause
	// it runs for 7.5 seconds, then jumps back.
	const float way = float(kGap - m_overflow);
	label->runAction(action::repeatForever(action::sequence({action::delay(kPause), action::moveBy(way * kSecondsAPoint, {-way, 0}), action::moveBy(kJump, {way, 0})})));
	return true;
}
