/*
 * Wraps a label so that its outline counts towards the node's size. Every change of text, stroke
 * or line width goes to the label first and then through Fit(), which measures it again.
 */
#include "control/text/EffectStrokeLabel.h"
#include "engine/Label.h"
#include <cmath>

using namespace engine;

CEffectStrokeLabel* CEffectStrokeLabel::create(const std::string& text, const std::string& fontName, int fontSize, float strokeWidth, Color textColor, Color strokeColor) {
	return Create<CEffectStrokeLabel>(text, fontName, fontSize, strokeWidth, textColor, strokeColor);
}

bool CEffectStrokeLabel::init(const std::string& text, const std::string& fontName, int fontSize, float strokeWidth, Color textColor, Color strokeColor) {
	if (!Node::init()) return false;
	m_label = Label::create(text, fontName, float(fontSize));
	m_label->setAnchor({0, 0});
	m_label->setColor(textColor);
	addChild(m_label);
	// Also does the first Fit(), so the node has its size from the start.
	setStroke(strokeWidth, strokeColor);
	return true;
}

void CEffectStrokeLabel::setText(const std::string& text) {
	m_label->setText(text);
	Fit();
}

void CEffectStrokeLabel::setTextColor(Color color) { m_label->setColor(color); }

void CEffectStrokeLabel::setStroke(float width, Color color) {
	m_strokeWidth = width;
	m_label->setOutline(width, color);
	Fit();
}

void CEffectStrokeLabel::setLineWidth(float width) {
	m_label->setArea({width, 0});
	Fit();
}

// The outline belongs to the size.
void CEffectStrokeLabel::Fit() {
	// Room for the stroke on both sides, rounded down: a text of 50 by 20 with a stroke of 0.5
	// sits at (0.5, 0.5) in a node of 51 by 21.
	const Size text = m_label->size();
	m_label->setPosition(m_strokeWidth, m_strokeWidth);
	setContentSize({std::floor(text.width + 2 * m_strokeWidth), std::floor(text.height + 2 * m_strokeWidth)});
}

Node* CEffectStrokeLabel::GetTextureSprite() const { return m_label; }

void CEffectStrokeLabel::setOpacity(int opacity) {
	Node::setOpacity(opacity);
	m_label->setOpacity(opacity);
}
