#pragma once
#include "engine/Clip.h"
#include <string>

// One line of rich text in a box; a longer one runs through it again and again. Its place is the box's top left corner.
class DynamicLabel : public engine::Node {
public:
	static DynamicLabel* createActLab(const std::string& text, int fontSize, engine::Color color, engine::Size boxSize, engine::Size labelSize);
	using Node::init;
	bool init(const std::string& text, int fontSize, engine::Color color, engine::Size boxSize, engine::Size labelSize);
	int overflow() const { return m_overflow; } // what the box is wider than the text; below 0 it runs

private:
	int m_overflow = 0;
};
