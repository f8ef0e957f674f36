#pragma once
#include "engine/Types.h"
#include <string>
#include <unordered_map>

namespace engine {

class Texture;

// One character of a font.
struct Glyph {
	float advance = 0;
	// The picture, from where the pen stands on the line; filled by Font::draw.
	Texture* page = nullptr; // null when there is nothing to see
	Rect place; // in design points
	Rect part; // of the page, from 0 to 1 and from its top left

	char32_t character = 0;
	int atlas = 0; // the atlas that the picture was drawn for
};

// A font at one size. Widths are known without drawing anything; a character's picture goes into an atlas on first use.
// All measures are whole design points, and lines are equally high whatever font a phone brings: windows look the same everywhere.
class Font {
public:
	// By file or family; an unknown name gives the default. Fonts live as long as the process.
	// With an outline, its characters are that much fatter on every side: they are drawn below the ordinary ones.
	static Font& find(const std::string& name, float size, float outline = 0);

	float ascent() const { return m_ascent; }
	float lineHeight() const { return m_lineHeight; }
	Glyph& glyph(char32_t character); // stays where it is
	void draw(Glyph& glyph) {
		if (glyph.atlas != s_atlas) drawNow(glyph);
	}

	// Pictures are drawn as large as they appear on the screen. Asked once before a text is drawn.
	static void setPixelsPerPoint(float pixels);
	static void clearAtlas(); // everything is drawn anew on its next use
	static int pagesMade(); // so far: for measures

private:
	struct Faces;
	Font(Faces& faces, float size, float outline);
	void drawNow(Glyph& glyph);

	Faces& m_faces;
	float m_size, m_outline, m_ascent, m_lineHeight;
	Glyph* m_latin[128] = {};
	std::unordered_map<char32_t, Glyph> m_glyphs;

	static int s_atlas;
	static float s_pixelsPerPoint;
};

}
