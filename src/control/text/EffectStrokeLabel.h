#pragma once
#include "engine/Node.h"
#include <string>

namespace engine {
class Label;
}

// A text with an outline: names over characters, timers, tips in a battle.
class CEffectStrokeLabel : public engine::Node { // tolua_export
public:
	static CEffectStrokeLabel* create(const std::string& text, const std::string& fontName, int fontSize, float strokeWidth, engine::Color textColor, engine::Color strokeColor); // tolua_export
	using Node::init;
	bool init(const std::string& text, const std::string& fontName, int fontSize, float strokeWidth, engine::Color textColor, engine::Color strokeColor);

	void setText(const std::string& text);
	void setTextColor(engine::Color color);
	void setStroke(float width, engine::Color color);
	void setLineWidth(float width); // wraps there; 0: never
	engine::Label* label() const { return m_label; }
	int getWidth() const { return int(size().width); } // tolua_export
	engine::Node* GetTextureSprite() const; // what shows the text // tolua_export

	void setOpacity(int opacity) override;

private:
	void Fit();

	engine::RefPtr<engine::Label> m_label;
	float m_strokeWidth = 0;
}; // tolua_export
