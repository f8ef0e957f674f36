/*
 * Lays text out as placed glyphs and draws them, and draws digit strings from a picture of cells.
 * A setter that changes the layout runs layOut() at once: breakLines() places the glyphs line by
 * line from x = 0, then layOut() aligns the lines, sets the node's size and collects the outline
 * glyphs. draw() only uses that result. m_face has to be set before layOut() runs, since the
 * advances and the line height come from it.
 */
#include "engine/Label.h"
#include "engine/Director.h"
#include "engine/SpriteFrame.h"
#include "engine/Utf8.h"
#include "engine/draw/Font.h"
#include "engine/draw/Shader.h"
#include <algorithm>
#include <cmath>
#include <limits>

namespace engine {

Label* Label::create(const std::string& text, const std::string& font, float fontSize) { return Create<Label>(text, font, fontSize); }

bool Label::init(const std::string& text, const std::string& font, float fontSize) {
	if (!Node::init()) return false;
	setAnchor({0.5f, 0.5f});
	m_text = text;
	m_font = font;
	m_fontSize = fontSize;
	m_face = &Font::find(font, fontSize);
	layOut();
	return true;
}

void Label::setText(const std::string& text) {
	if (m_text == text) return;
	m_text = text;
	layOut();
}

void Label::setFont(const std::string& font) {
	if (m_font == font) return;
	m_font = font;
	m_face = &Font::find(m_font, m_fontSize);
	layOut();
}

void Label::setFontSize(float size) {
	if (m_fontSize == size) return;
	m_fontSize = size;
	m_face = &Font::find(m_font, m_fontSize);
	layOut();
}

void Label::setArea(Size area) {
	if (m_area == area) return;
	m_area = area;
	layOut();
}

void Label::setAlign(Align align, VerticalAlign vertical) {
	// layOut() uses both values as an index into a table of three shares, so they must stay within
	// the enums.
	align = std::clamp(align, Align::Left, Align::Right); // scripts hand over any number
	vertical = std::clamp(vertical, VerticalAlign::Top, VerticalAlign::Bottom);
	if (m_align == align && m_verticalAlign == vertical) return;
	m_align = align;
	m_verticalAlign = vertical;
	layOut();
}

void Label::setOutline(float width, Color color) {
	// Only draw() uses the colour, so a new colour alone needs no layout.
	m_outlineColor = color;
	if (m_outline == width) return;
	m_outline = width;
	layOut();
}

// ---- Layout

static bool isSpace(char32_t c) { return c == ' ' || c == '\t'; }

// Chinese and its neighbours: a line may break before and after each character.
static bool standsAlone(char32_t c) { return c >= 0x2E80 && !(c >= 0xFE00 && c <= 0xFE0F); }

// Puts the characters one after the other, each line from x = 0, and answers where the lines are.
const std::vector<Label::Line>& Label::breakLines() {
	// One buffer for all labels: the answer holds only until the next call of breakLines(), on
	// whichever label.
	static std::vector<Line> lines; // keeps its memory
	lines.clear();
	m_glyphs.clear();

	// Without a width only line feeds end a line.
	const float limit = m_area.width > 0 ? m_area.width : std::numeric_limits<float>::max();
	size_t begin = 0, mayBreak = 0; // the line's first character, and the last one that may begin the next line
	float pen = 0, inked = 0; // where the next character stands, and where the last one that is no space ends
	float penAtBreak = 0, inkedAtBreak = 0;
	char32_t previous = 0;
	// Notes the place before the coming glyph, which isn't in m_glyphs yet, with the pen and the
	// ink end there, so that a later cut needs no second measuring.
	auto allowBreak = [&] {
		mayBreak = m_glyphs.size();
		penAtBreak = pen;
		inkedAtBreak = inked;
	};
	auto endLine = [&](size_t end, float width) {
		lines.push_back({begin, end, width});
		begin = mayBreak = end;
	};
	for (size_t at = 0; at < m_text.size();) {
		char32_t character = utf8::next(m_text, at);
		if (character == '\n') {
			// Trailing spaces count here, but as they may hang over the limit, the width is
			// capped.
			endLine(m_glyphs.size(), std::min(pen, limit));
			pen = inked = 0;
			previous = 0;
			continue;
		}
		Glyph& glyph = m_face->glyph(character);
		if (!isSpace(character)) { // spaces hang over the end
			if (isSpace(previous) || standsAlone(previous) || standsAlone(character)) allowBreak();
			// With a limit of 50 and advances of 10, "aaa bbb" notes a break at index 4 with pen
			// 40 and ink end 30. The second b would reach 60, so the first b moves from 40 to 0,
			// the pen goes back to 10 and the first line ends with width 30. The test against
			// begin lets a glyph wider than the limit stand alone on its line instead of looping
			// forever.
			while (pen + glyph.advance > limit && m_glyphs.size() > begin) {
				if (mayBreak <= begin) allowBreak(); // one word fills the line: cut it
				for (size_t i = mayBreak; i < m_glyphs.size(); ++i) m_glyphs[i].x -= penAtBreak;
				pen -= penAtBreak;
				inked = pen;
				endLine(mayBreak, inkedAtBreak);
			}
		}
		m_glyphs.push_back({&glyph, pen, 0});
		pen += glyph.advance;
		if (!isSpace(character)) inked = pen;
		previous = character;
	}
	// Closes the last line. A text that ends in a line feed so gets an empty line at the end, and
	// an empty text gets no line.
	if (!m_text.empty()) endLine(m_glyphs.size(), std::min(pen, limit));
	return lines;
}

void Label::layOut() {
	const std::vector<Line>& lines = breakLines();
	const float height = float(lines.size()) * m_face->lineHeight();
	Size size = m_area;
	if (m_area.width <= 0)
		for (const Line& line : lines) size.width = std::max(size.width, line.width);
	if (m_area.height <= 0) size = m_text.empty() ? Size{} : Size{size.width, height};

	// How much of the spare room stands before the text.
	static const float kShares[] = {0, 0.5f, 1};
	// y grows upwards and top is the upper edge of the next line. An area 100 high with 40 of
	// text, centred, starts at 100 - 30 = 70. Text higher than the area has no spare room and
	// starts at the upper edge.
	float top = size.height - std::floor(std::max(0.f, size.height - height) * kShares[int(m_verticalAlign)]);
	for (const Line& line : lines) {
		// The lines come in order, so the glyphs of this one and of all later ones can be cut off
		// together.
		if (top <= 0) {
			m_glyphs.resize(line.begin);
			break;
		}
		float left = std::floor((size.width - line.width) * kShares[int(m_align)]);
		for (size_t i = line.begin; i < line.end; ++i) {
			m_glyphs[i].x += left;
			m_glyphs[i].y = top - m_face->ascent();
		}
		top -= m_face->lineHeight();
	}
	setContentSize(size);

	m_outlines.clear();
	if (m_outline <= 0) return;
	m_outlineFace = &Font::find(m_font, m_fontSize, m_outline);
	// One outline glyph for each glyph that is left, in the same order: draw() pairs the two lists
	// by index, so this has to come after the cut above.
	for (const Placed& placed : m_glyphs) m_outlines.push_back(&m_outlineFace->glyph(placed.glyph->character));
}

Size Label::measure(const std::string& text, const std::string& font, float fontSize) {
	// One label reused for every measurement. It never runs init(), so it keeps the default area
	// and has no outline; layOut() needs just the face and the text.
	static Label* ruler = new Label;
	ruler->m_face = &Font::find(font, fontSize);
	ruler->m_text = text;
	ruler->layOut();
	return ruler->size();
}

// ---- Drawing

void Label::draw(Renderer& renderer, const Transform& world) {
	if (m_glyphs.empty() || opacity() == 0 || renderer.isOutside(world.apply(Rect({}, size())))) return;
	// A frame 1440 high over a window 720 high gives 2 pixels per point; snap() then turns 10.3
	// into 21 / 2 = 10.5.
	const float pixels = director().frameSize().height / director().windowSize().height;
	Font::setPixelsPerPoint(pixels);
	// Text that is neither scaled nor turned stands on whole pixels, which keeps it sharp.
	const bool isStraight = world.a == 1 && world.b == 0 && world.c == 0 && world.d == 1;
	auto snap = [=](float value) { return isStraight ? std::round(value * pixels) / pixels : value; };
	const Transform place{world.a, world.b, world.c, world.d, snap(world.x), snap(world.y)};
	ShaderProgram* shader = m_grey ? ShaderProgram::find("ShaderPositionTextureGray") : nullptr;
	auto drawGlyph = [&](Font& face, Glyph& glyph, const Placed& placed, Color color) {
		face.draw(glyph);
		// Looked at only after face.draw(); a glyph that has no page then is left out.
		if (!glyph.page) return;
		Rect box(snap(placed.x + glyph.place.x), snap(placed.y + glyph.place.y), glyph.place.width, glyph.place.height);
		renderer.addRect(place, box, glyph.part, glyph.page, color, opacity(), m_blend, shader);
	};
	// All outlines go first, so that none covers the neighbouring character.
	for (size_t i = 0; i < m_outlines.size(); ++i) drawGlyph(*m_outlineFace, *m_outlines[i], m_glyphs[i], m_outlineColor);
	for (const Placed& placed : m_glyphs) drawGlyph(*m_face, *placed.glyph, placed, color());
}

// ---- Digits

DigitLabel* DigitLabel::create(const std::string& text, const std::string& picture, int cellWidth, int cellHeight, char first) {
	return Create<DigitLabel>(text, picture, cellWidth, cellHeight, first);
}

bool DigitLabel::init(const std::string& text, const std::string& picture, int cellWidth, int cellHeight, char first) {
	if (!Node::init() || cellWidth <= 0 || cellHeight <= 0) return false;
	m_picture = findPicture(picture);
	if (!m_picture) return false;
	setAnchor({0.5f, 0.5f});
	m_cellWidth = cellWidth;
	m_cellHeight = cellHeight;
	m_first = first;
	setText(text);
	return true;
}

void DigitLabel::setText(const std::string& text) {
	m_text = text;
	// Each byte takes one cell, also one that has no picture.
	setContentSize({float(text.size()) * float(m_cellWidth), text.empty() ? 0 : float(m_cellHeight)});
}

void DigitLabel::draw(Renderer& renderer, const Transform& world) {
	const Rect& picture = m_picture->rect();
	const float width = float(m_cellWidth), height = float(m_cellHeight);
	for (size_t i = 0; i < m_text.size(); ++i) {
		// With '0' first and cells 20 wide, '3' starts at 60. A character before the first or
		// beyond the picture's width draws nothing and leaves a gap.
		float x = float(m_text[i] - m_first) * width;
		if (x >= 0 && x + width <= picture.width) renderer.add(m_picture->quad(world, {float(i) * width, 0, width, height}, {picture.x + x, picture.y, width, height}, color(), opacity()), m_picture->texture());
	}
}

}
