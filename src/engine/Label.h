#pragma once
#include "engine/Node.h"
#include "engine/draw/Renderer.h"
#include <string>

namespace engine {

class Font;
class SpriteFrame;
struct Glyph;

enum class Align { // tolua_export
	Left,
	Center,
	Right
};
enum class VerticalAlign { // tolua_export
	Top,
	Center,
	Bottom
};

// Text. Its size is right at once, also off stage and without a display.
class Label : public Node { // tolua_export
public:
	static Label* create(const std::string& text = "", const std::string& font = "", float fontSize = 20); // tolua_export
	using Node::init;
	bool init(const std::string& text, const std::string& font, float fontSize);

	const std::string& text() const { return m_text; } // tolua_export
	void setText(const std::string& text); // tolua_export
	const std::string& font() const { return m_font; }
	void setFont(const std::string& font); // a file or a family; an unknown one gives the default
	float fontSize() const { return m_fontSize; }
	void setFontSize(float size); // tolua_export
	// (0, 0): the text's own size. (w, 0): wraps, as high as needed. (w, h): a fixed area; lines that begin below it aren't drawn.
	// An empty text is 0 x 0 unless the area is fixed.
	Size area() const { return m_area; }
	void setArea(Size area); // tolua_export
	Align align() const { return m_align; }
	VerticalAlign verticalAlign() const { return m_verticalAlign; }
	void setAlign(Align align, VerticalAlign vertical = VerticalAlign::Top); // tolua_export
	// Around every character; the size stays. A width of 0 takes it away.
	void setOutline(float width, Color color);
	void setBlend(Blend blend) { m_blend = blend; }
	Blend blend() const { return m_blend; }
	void setGrey(bool grey) override { m_grey = grey; }
	void draw(Renderer& renderer, const Transform& world) override;

	// The size of a text that no label shows yet.
	static Size measure(const std::string& text, const std::string& font, float fontSize);

private:
	struct Placed {
		Glyph* glyph;
		float x, y; // where the pen stands
	};
	struct Line {
		size_t begin, end; // its characters
		float width;
	};
	const std::vector<Line>& breakLines();
	void layOut();

	std::string m_text, m_font;
	float m_fontSize = 20;
	Size m_area;
	Align m_align = Align::Left;
	VerticalAlign m_verticalAlign = VerticalAlign::Top;
	Blend m_blend;
	bool m_grey = false;
	Font* m_face = nullptr;
	Font* m_outlineFace = nullptr;
	float m_outline = 0;
	Color m_outlineColor;
	std::vector<Placed> m_glyphs;
	std::vector<Glyph*> m_outlines; // of the same characters
}; // tolua_export

// Digits from a picture of equal cells; the first is "0", the 11th ":". Null without the picture.
class DigitLabel : public Node {
public:
	static DigitLabel* create(const std::string& text, const std::string& picture, int cellWidth, int cellHeight, char first = '0');
	using Node::init;
	bool init(const std::string& text, const std::string& picture, int cellWidth, int cellHeight, char first);
	const std::string& text() const { return m_text; }
	void setText(const std::string& text);
	void draw(Renderer& renderer, const Transform& world) override;

private:
	std::string m_text;
	RefPtr<SpriteFrame> m_picture;
	int m_cellWidth = 0, m_cellHeight = 0;
	char m_first = '0';
};

}
