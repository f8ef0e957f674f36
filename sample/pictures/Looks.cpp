/*
 * Turns a text of colours and looks into pixels, without the graphics card. The constructor parses
 * the text into tables; Looks::Draw splits a picture into cells and lets a LookPainter draw each
 * one. The painter resolves a form's numbers and words, chooses its shades and calls the method
 * for its kind. Most of these methods build a distance function, from which Fill works out how
 * much of a pixel is covered; letters come from FreeType instead. Shape methods read the area,
 * turn, rim and shades from the painter's fields, so these must be set before the call.
 */
#include "sample/pictures/Looks.h"
#include "engine/Utf8.h"
#include <algorithm>
#include <cmath>
#include <ft2build.h>
#include <sstream>
#include <tuple>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

using engine::Bitmap;
using engine::Color;
using engine::Point;

namespace {

constexpr size_t kColorLength = 6; // of digits, which may look like a number
constexpr float kDegree = 3.14159265f / 180;
constexpr float kStep = 0.17f; // of + and - towards white and black
// The rim is in hundredths of the area's smaller side, like the numbers of a disc or a line.
constexpr float kGlyphRim = 4.5f, kGlyphLight = 0.14f;
constexpr float kBoldness = 0.05f; // of a letter's size, added to its strokes

struct Shade {
	float part[4]; // red, green, blue, opacity; 0 to 1
	// Light above 1 stops at full colour instead of overflowing the byte later; opacity stays as
	// it is.
	Shade operator*(float light) const { return {{std::min(part[0] * light, 1.f), std::min(part[1] * light, 1.f), std::min(part[2] * light, 1.f), part[3]}}; }
};

Shade Between(const Shade& a, const Shade& b, float share) {
	Shade mixed;
	for (int i = 0; i < 4; ++i) mixed.part[i] = a.part[i] + (b.part[i] - a.part[i]) * share;
	return mixed;
}

struct Area {
	float left, bottom, right, top; // pixels, y up
	float Width() const { return right - left; }
	float Height() const { return top - bottom; }
	float Smaller() const { return std::min(Width(), Height()); }
	Point Middle() const { return {(left + right) / 2, (bottom + top) / 2}; }
};

// Lays the shade over the pixel, whose colour is not multiplied by its opacity. Hence the division
// by `all`: on an empty pixel `under` is 0 and the shade's colour arrives undarkened, however thin
// it is. At opacity 0.5 over an opaque pixel both count half.
void Blend(unsigned char* pixel, const Shade& shade, float opacity) {
	const float under = float(pixel[3]) / 255 * (1 - opacity), all = opacity + under;
	if (all <= 0) return;
	for (int i = 0; i < 3; ++i) pixel[i] = static_cast<unsigned char>((shade.part[i] * 255 * opacity + float(pixel[i]) * under) / all + 0.5f);
	pixel[3] = static_cast<unsigned char>(all * 255 + 0.5f);
}

// `distance` tells how far a point lies outside the form. The colour goes from `high` at the top to `low`.
template <class Distance> void Fill(Bitmap& to, const Area& area, const Shade& high, const Shade& low, Distance distance) {
	// The range reaches past the area so that the soft edge isn't cut off, and is clipped to the
	// bitmap. Rows count downwards but y upwards: with a height of 100 and a top of 80, it begins
	// at row 18.
	const int left = std::max(int(area.left) - 1, 0), right = std::min(int(area.right) + 2, to.width);
	const int top = std::max(to.height - int(area.top) - 2, 0), bottom = std::min(to.height - int(area.bottom) + 1, to.height);
	for (int row = top; row < bottom; ++row) {
		const float y = float(to.height - row) - 0.5f;
		// At least 1 as the divisor, since an area may have no height.
		const Shade shade = Between(high, low, std::clamp((area.top - y) / std::max(area.Height(), 1.f), 0.f, 1.f));
		auto* pixel = reinterpret_cast<unsigned char*>(&to.pixels[size_t(row * to.width + left) * 4]);
		for (int column = left; column < right; ++column, pixel += 4) {
			// Distances are in pixels, negative inside. A pixel centre right on the edge is half
			// covered, one half a pixel inside fully, one half a pixel outside not at all.
			const float covers = std::clamp(0.5f - distance(Point{float(column) + 0.5f, y}), 0.f, 1.f);
			if (covers > 0) Blend(pixel, shade, covers * shade.part[3]);
		}
	}
}

// Finds the nearest point of the stroke by projecting p on it, held between the ends. `length` is
// the squared length, and 0 if both ends coincide; then the distance to a counts. From (0,0) to
// (10,0), the point (13,4) projects to 1.3, is held at 1 and gives 5.
float ToStroke(Point p, Point a, Point b) {
	const Point axis = b - a, to = p - a;
	const float length = axis.x * axis.x + axis.y * axis.y;
	return (to - axis * (length > 0 ? std::clamp((to.x * axis.x + to.y * axis.y) / length, 0.f, 1.f) : 0)).length();
}

float ToPolygon(Point p, const std::vector<Point>& corners) {
	float nearest = 1e9f;
	bool isInside = false;
	for (size_t i = 0, last = corners.size() - 1; i < corners.size(); last = i++) {
		const Point a = corners[i], b = corners[last];
		nearest = std::min(nearest, ToStroke(p, a, b));
		// Counts the edges to the right of p: an odd number means inside. Comparing with > on both
		// ends counts a corner shared by two edges properly, and skips level edges, which would
		// divide by zero.
		if ((a.y > p.y) != (b.y > p.y) && p.x < (b.x - a.x) * (p.y - a.y) / (b.y - a.y) + a.x) isInside = !isInside;
	}
	return isInside ? -nearest : nearest;
}

// Opened at the first call and kept; null if FreeType or the font fails. All text shares this
// face, and with it the pixel size and the one glyph slot, so WidthOf and Write set their size
// anew.
FT_Face Face() {
	static const FT_Face face = [] {
		FT_Library library;
		FT_Face made = nullptr;
		if (FT_Init_FreeType(&library) == 0) FT_New_Face(library, "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc", 0, &made);
		return made;
	}();
	return face;
}

struct Type {
	int size;
	bool isBold = false;
};

// Null for a letter that can't be had.
FT_GlyphSlot Letter(char32_t letter, Type type) {
	// Without embedded bitmaps there is an outline to thicken and render. The next load overwrites
	// the slot, so use a letter before asking for another.
	if (FT_Load_Char(Face(), letter, FT_LOAD_NO_BITMAP) != 0) return nullptr;
	const FT_GlyphSlot glyph = Face()->glyph;
	if (type.isBold) {
		// FreeType counts in 64ths of a pixel: size 40 gives 128, or two pixels across and one
		// upwards.
		const auto more = FT_Pos(float(type.size) * kBoldness * 64);
		FT_Outline_EmboldenXY(&glyph->outline, more, more / 2);
		glyph->advance.x += more + 32; // rounded to whole pixels
	}
	return glyph;
}

// Adds up the same whole-pixel advances by which Write moves on. Pass both the same type, as bold
// letters are wider.
int WidthOf(const std::string& text, Type type) {
	FT_Set_Pixel_Sizes(Face(), 0, FT_UInt(type.size));
	int width = 0;
	for (size_t at = 0; at < text.size();)
		if (const FT_GlyphSlot glyph = Letter(engine::utf8::next(text, at), type)) width += int(glyph->advance.x >> 6);
	return width;
}

void Write(Bitmap& to, const std::string& text, Type type, int x, int baseline, const Shade& shade) {
	FT_Set_Pixel_Sizes(Face(), 0, FT_UInt(type.size));
	for (size_t at = 0; at < text.size();) {
		const FT_GlyphSlot glyph = Letter(engine::utf8::next(text, at), type);
		if (!glyph || FT_Render_Glyph(glyph, FT_RENDER_MODE_NORMAL) != 0) continue;
		for (int row = 0; row < int(glyph->bitmap.rows); ++row)
			for (int column = 0; column < int(glyph->bitmap.width); ++column) {
				// `bitmap_top` counts upwards from the baseline while rows go down, hence the
				// minus. Letters may stick out of the bitmap, so each pixel is checked.
				const int px = x + glyph->bitmap_left + column, py = baseline - glyph->bitmap_top + row;
				if (px < 0 || py < 0 || px >= to.width || py >= to.height) continue;
				const float covers = float(glyph->bitmap.buffer[row * glyph->bitmap.pitch + column]) / 255;
				if (covers > 0) Blend(reinterpret_cast<unsigned char*>(&to.pixels[size_t(py * to.width + px) * 4]), shade, covers * shade.part[3]);
			}
		x += int(glyph->advance.x >> 6);
	}
}

}

// Draws one look, and those that it uses, into one cell.
class LookPainter {
public:
	LookPainter(const Looks& looks, const Looks::Traits& traits, Bitmap& to) : m_looks(looks), m_traits(traits), m_to(to) {}

	void Draw(const std::string& name, const Area& area, float turn = 0) {
		const auto look = m_looks.m_looks.find(Word(name));
		// The depth ends a look that uses itself, directly or through others. An empty area would
		// make Unit() zero, by which Ridge divides.
		if (look == m_looks.m_looks.end() || area.Smaller() <= 0 || m_depth > kDeepest) return;
		// A "use" form comes back here in the middle of the outer look, which then needs its own
		// state again. The shades aren't saved, because Draw(form) chooses them before each shape.
		const auto saved = std::make_tuple(m_area, m_turn, m_rim, m_isGlyph);
		++m_depth;
		m_area = area;
		m_turn += turn;
		m_isGlyph = look->second.isGlyph;
		// A glyph is drawn twice: first its forms in ink, then in their own colours. Drawing rim
		// and colour form by form would put the rim of a later form over an earlier one.
		for (bool isRim : {true, false}) {
			m_rim = isRim ? kGlyphRim : 0;
			if (m_isGlyph || !isRim)
				for (const Looks::Form& form : look->second.forms) Draw(form);
		}
		--m_depth;
		std::tie(m_area, m_turn, m_rim, m_isGlyph) = saved;
	}

private:
	static constexpr int kDeepest = 8;

	// Follows traits that name other traits: "$look" may lead to "$usual" and that to a look. The
	// limit ends a circle of names; an unknown trait gives an empty word.
	std::string Word(std::string word) const {
		for (int i = 0; i < kDeepest && !word.empty() && word[0] == '$'; ++i) {
			const auto trait = m_traits.find(word.substr(1));
			word = trait == m_traits.end() ? "" : trait->second;
		}
		return word;
	}
	// A trait that is there but doesn't start with a number counts as 0, not as `usual`.
	float Trait(const char* name, float usual) const {
		const auto trait = m_traits.find(name);
		return trait == m_traits.end() ? usual : std::strtof(trait->second.c_str(), nullptr);
	}

	// "gold+/50"
	Shade Paint(const std::string& word) const {
		// Changes from the trait come before those of the word: with c=gold-, "$c+/50" is gold,
		// darkened, then lightened, at half opacity.
		const size_t end = word.find_first_of("+-/");
		const std::string name = Word(word.substr(0, end));
		const size_t changes = name.find_first_of("+-/"); // a trait may bring its own
		const std::string plain = name.substr(0, changes);
		const auto known = m_looks.m_colors.find(plain);
		// What isn't a known name is read as hex digits: ff8000 gives 255, 128, 0.
		const unsigned long rgb = known == m_looks.m_colors.end() ? std::strtoul(plain.c_str(), nullptr, 16) : 0;
		const Color color = known == m_looks.m_colors.end() ? Color{uint8_t(rgb >> 16), uint8_t(rgb >> 8), uint8_t(rgb)} : known->second;
		Shade shade{{float(color.r) / 255, float(color.g) / 255, float(color.b) / 255, 1}};
		const std::string rest = (changes == std::string::npos ? "" : name.substr(changes)) + (end == std::string::npos ? "" : word.substr(end));
		for (size_t i = 0; i < rest.size(); ++i) {
			// A step covers a share of the way that is left, so it can't overshoot: 0.5 becomes
			// 0.585, then about 0.656.
			if (rest[i] == '+') shade = Between(shade, {{1, 1, 1, shade.part[3]}}, kStep);
			if (rest[i] == '-') shade = Between(shade, {{0, 0, 0, shade.part[3]}}, kStep);
			if (rest[i] == '/') shade.part[3] = std::strtof(rest.c_str() + i + 1, nullptr) / 100;
		}
		// The weights add up to 1, so white and greys keep their brightness. The picture's "grey"
		// applies before its "light", and both after the word's own changes.
		const float grey = shade.part[0] * 0.3f + shade.part[1] * 0.59f + shade.part[2] * 0.11f;
		return Between(shade, {{grey, grey, grey, shade.part[3]}}, Trait("grey", 0)) * Trait("light", 1);
	}

	using Numbers = std::vector<float>;
	// Trailing numbers may be left out of a form; they count as 0.
	static float At(const Numbers& numbers, size_t i) { return i < numbers.size() ? numbers[i] : 0; }

	float Unit() const { return m_area.Smaller() / 100; }
	// With y up, positive degrees turn clockwise: at 90, (0,1) becomes (1,0).
	Point Turned(Point p) const {
		const float cosine = std::cos(m_turn * kDegree), sine = std::sin(m_turn * kDegree);
		return {p.x * cosine + p.y * sine, p.y * cosine - p.x * sine};
	}
	// Coordinates run from 0 to 100 over a square in the middle of the area. In one of 200 by 100
	// pixels from the origin, (0,0) lands at (50,0).
	Point Place(float x, float y) const { return m_area.Middle() + Turned(Point{x - 50, y - 50} * Unit()); }

	// Nothing, the same from all edges, or left, bottom, right and top.
	Area Inner(const Numbers& edges) const {
		const float all = At(edges, 0);
		if (edges.size() < 4) return {m_area.left + all, m_area.bottom + all, m_area.right - all, m_area.top - all};
		return {m_area.left + all, m_area.bottom + edges[1], m_area.right - edges[2], m_area.top - edges[3]};
	}

	void Draw(const Looks::Form& form) {
		static const std::unordered_map<std::string, void (LookPainter::*)(const Numbers&)> kShapes{
			{"box", &LookPainter::Box},
			{"rim", &LookPainter::Rim},
			{"stud", &LookPainter::Studs},
			{"disc", &LookPainter::Disc},
			{"oval", &LookPainter::Oval},
			{"ring", &LookPainter::Ring},
			{"line", &LookPainter::Line},
			{"poly", &LookPainter::Polygon},
			{"ridge", &LookPainter::Ridge},
			{"text", &LookPainter::Text},
			{"name", &LookPainter::Name},
		};
		Numbers numbers;
		// Shares become pixels here. Insets, Box, Rim, Studs and Name take their numbers as
		// pixels, while Round, Path, Ridge and Text multiply by Unit() themselves.
		for (const Looks::Number& number : form.numbers) numbers.push_back(number.isShare ? number.value * Unit() : number.value);
		// Both "use" and ChooseShades read the first word.
		if (form.words.empty()) return;
		// The fifth number is an extra turn, so it needs all four insets before it.
		if (form.kind == "use") return Draw(form.words[0], Inner(numbers), At(numbers, 4));
		const auto shape = kShapes.find(form.kind);
		if (shape == kShapes.end()) return;
		ChooseShades(form.words);
		(this->*shape->second)(numbers);
	}

	void ChooseShades(const std::vector<std::string>& words) {
		const size_t split = words[0].find('>');
		m_high = Paint(words[0].substr(0, split));
		m_low = split == std::string::npos ? m_high : Paint(words[0].substr(split + 1));
		// Without a second word the edge has opacity 0, which Text takes as no rim.
		m_edge = words.size() > 1 ? Paint(words[1]) : Shade{};
		if (m_rim > 0) {
			// The rim keeps the form's opacity, so that a faint form doesn't get a solid outline.
			const float opacity = m_high.part[3];
			m_high = m_low = Paint("ink");
			m_high.part[3] = m_low.part[3] = opacity;
		} else if (m_isGlyph && split == std::string::npos) {
			// The low shade must come first, as the next line changes `m_high`. A part of 0.5
			// becomes 0.43 below and 0.57 above; a form with its own ">" is left alone.
			m_low = m_high * (1 - kGlyphLight);
			m_high = m_high * (1 + kGlyphLight);
		}
	}

	template <class Distance> void Fill(const Area& area, Distance distance) { ::Fill(m_to, area, m_high, m_low, distance); }

	void Box(const Numbers& n) {
		const bool isEach = n.size() >= 5;
		// Five numbers are four insets and a corner, fewer are one inset and a corner. The huge
		// width leaves no hole.
		Rounded(Inner(isEach ? n : Numbers{At(n, 0)}), At(n, isEach ? 4 : 1), 1e9f);
	}
	void Rim(const Numbers& n) { Rounded(Inner({At(n, 0)}), At(n, 1), At(n, 2)); }
	void Rounded(const Area& area, float corner, float width) {
		const Point middle = area.Middle();
		// The corner is held to half the smaller side; beyond that the straight parts would turn
		// negative.
		const float round = std::min(corner, area.Smaller() / 2), across = area.Width() / 2 - round, up = area.Height() / 2 - round;
		Fill(area, [&](Point p) {
			// Folds the four quarters into one. For 100 by 60 with corner 10, `across` is 40 and
			// `up` 20; the middle of the right edge gives x = 10, y = -20, and so a distance of 0.
			const float x = std::abs(p.x - middle.x) - across, y = std::abs(p.y - middle.y) - up;
			const float out = std::min(std::max(x, y), 0.f) + Point{std::max(x, 0.f), std::max(y, 0.f)}.length() - round;
			// The second term turns positive deeper than `width`, which opens the middle.
			return std::max(out, -out - width);
		});
	}

	void Studs(const Numbers& n) {
		const float inset = At(n, 0), r = At(n, 1);
		for (float x : {m_area.left + inset, m_area.right - inset})
			for (float y : {m_area.bottom + inset, m_area.top - inset})
				Fill({x - r, y - r, x + r, y + r}, [&](Point p) { return (p - Point{x, y}).length() - r; });
	}

	void Disc(const Numbers& n) { Round(n, At(n, 2), 0); }
	void Oval(const Numbers& n) { Round(n, At(n, 3), 0); }
	void Ring(const Numbers& n) { Round(n, At(n, 2), At(n, 3)); }
	void Round(const Numbers& n, float height, float width) { // with a width it is open in the middle
		const Point middle = Place(At(n, 0), At(n, 1));
		const float grow = m_rim * Unit(), across = At(n, 2) * Unit() + grow, up = height * Unit() + grow;
		// The outer radius has grown by the rim once, so the hole takes off two to shrink by one.
		// At radius 40, width 10 and rim 4.5 it is 44.5 - 10 - 9 = 25.5, which is 4.5 less than
		// the plain 30.
		const float hole = width > 0 ? across - width * Unit() - 2 * grow : 0, smaller = std::min(across, up), larger = std::max(across, up);
		// Once turned, the form gets a square of its larger half axis, which holds it at any
		// angle.
		const Area area = m_turn == 0 ? Area{middle.x - across, middle.y - up, middle.x + across, middle.y + up} : Area{middle.x - larger, middle.y - larger, middle.x + larger, middle.y + larger};
		const Point right = Turned({1, 0}), top = Turned({0, 1});
		Fill(area, [&](Point p) {
			const Point to = p - middle;
			// Exact for a circle, an approximation for an oval, whose edge is therefore less
			// evenly soft.
			const float out = (Point{(to.x * right.x + to.y * right.y) / across, (to.x * top.x + to.y * top.y) / up}.length() - 1) * smaller;
			return hole > 0 ? std::max(out, hole - to.length()) : out;
		});
	}

	void Line(const Numbers& n) {
		// Halved, because the stroke spreads to both sides. A single corner has no stroke and
		// draws nothing.
		Path(n, At(n, 0) / 2, [](Point p, const std::vector<Point>& corners) {
			float nearest = 1e9f;
			for (size_t i = 1; i < corners.size(); ++i) nearest = std::min(nearest, ToStroke(p, corners[i - 1], corners[i]));
			return nearest;
		});
	}
	// Here the first number isn't halved: it pushes the outline outwards and rounds the corners.
	void Polygon(const Numbers& n) { Path(n, At(n, 0), ToPolygon); }
	template <class Distance> void Path(const Numbers& n, float thickness, Distance distance) {
		std::vector<Point> corners;
		// Corners are pairs after the first number; an odd one at the end is dropped.
		for (size_t i = 1; i + 1 < n.size(); i += 2) corners.push_back(Place(n[i], n[i + 1]));
		if (corners.empty()) return;
		const float r = (thickness + m_rim) * Unit();
		// Inside out, so that the first corner sets all four edges.
		Area area{1e9f, 1e9f, -1e9f, -1e9f};
		for (Point p : corners) area = {std::min(area.left, p.x - r), std::min(area.bottom, p.y - r), std::max(area.right, p.x + r), std::max(area.top, p.y + r)};
		Fill(area, [&](Point p) { return distance(p, corners) - r; });
	}

	// Peaks from overlapping waves; the seed shifts them.
	void Ridge(const Numbers& n) {
		std::vector<float> line(size_t(m_area.Width()) + 2);
		for (size_t i = 0; i < line.size(); ++i) {
			const float x = float(i) / Unit();
			float peak = 0, share = 0.55f, length = 0.021f;
			// 1 - |sin| gives sharp peaks and round valleys. Each wave is 0.48 times as high and
			// 2.13 times as dense as the one before, and the seed shifts each by a different
			// amount. The shares add up to about 1.03.
			for (int wave = 0; wave < 5; ++wave, share *= 0.48f, length *= 2.13f) peak += share * (1 - std::abs(std::sin(x * length + At(n, 2) * float(wave + 2) * 1.7f)));
			line[i] = m_area.bottom + (At(n, 0) + At(n, 1) * peak) * Unit();
		}
		Fill({m_area.left, m_area.bottom, m_area.right, m_area.bottom + (At(n, 0) + At(n, 1)) * Unit()}, [&](Point p) {
			// 0.7 of the vertical gap is close to the true distance on a slope of 45 degrees. The
			// clamp keeps the index in `line`, as Fill also asks just outside the area.
			return (p.y - line[size_t(std::clamp(p.x - m_area.left, 0.f, float(line.size() - 1)))]) * 0.7f;
		});
	}

	// As large as fits. With a rim it is bold: thin light letters in a thin rim look hollow on a light ground.
	void Text(const Numbers& n) {
		const std::string text = Caption("$text");
		const bool hasRim = m_edge.part[3] > 0;
		Type type{int(At(n, 0) * Unit()), hasRim};
		if (text.empty() || type.size < 1) return;
		// Taken from the wanted size, before the loop below shrinks the text to the width.
		const int rim = hasRim ? std::clamp(type.size / 16, 2, 3) : 0;
		while (type.size > 1 && WidthOf(text, type) > int(m_area.Width()) - 2) --type.size;
		const Point middle = Place(At(n, 1), At(n, 2));
		// The baseline lies 0.36 of the size below the middle, half the height of a letter that is
		// 0.72 high.
		const int x = int(middle.x) - WidthOf(text, type) / 2, baseline = m_to.height - int(middle.y - float(type.size) * 0.36f);
		// Writes the text at each offset within a small disc, then once more on top in its own
		// colour. With a rim of 2, (2,1) belongs to it and (2,2) doesn't.
		for (int right = -rim; right <= rim; ++right)
			for (int down = -rim; down <= rim; ++down)
				if (rim > 0 && right * right + down * down <= rim * rim + 1) Write(m_to, text, type, x + right, baseline + down, m_edge);
		Write(m_to, text, type, x, baseline, m_high);
	}

	void Name(const Numbers& n) {
		const int size = int(std::min(At(n, 0), m_area.Height() - 1));
		if (size > 0) Write(m_to, Caption("$name"), {size}, int(m_area.left) + 3, m_to.height - int(m_area.top) + size + 1, m_high);
	}

	std::string Caption(const char* trait) const {
		std::string text = Face() ? Word(trait) : "";
		// Blanks separate the words of a line, so a trait writes them as underscores.
		std::replace(text.begin(), text.end(), '_', ' ');
		return text;
	}

	// Kept by reference: looks, traits and bitmap must outlive the painter.
	const Looks& m_looks;
	const Looks::Traits& m_traits;
	Bitmap& m_to;
	Area m_area{};
	Shade m_high{}, m_low{}, m_edge{}; // at the top, at the bottom, around a text
	// Round and Path follow both turn and rim. Text is placed by the turn but its letters stay
	// upright; boxes, studs and ridges ignore both.
	float m_turn = 0, m_rim = 0; // of glyphs the rims are drawn first, so much wider
	bool m_isGlyph = false;
	int m_depth = 0;
};

Looks::Looks(const std::string& text) {
	Look* look = nullptr;
	std::string line, kind;
	for (std::istringstream lines(text); std::getline(lines, line);) {
		std::istringstream words(line);
		// An empty line passes the first test, as line[0] is then '\0', and fails the second.
		if (line[0] == '#' || !(words >> kind)) continue;
		std::string word;
		if (kind == "color") {
			unsigned rgb = 0;
			words >> word >> std::hex >> rgb;
			m_colors[word] = {uint8_t(rgb >> 16), uint8_t(rgb >> 8), uint8_t(rgb)};
		} else if (kind == "look" || kind == "glyph") {
			words >> word;
			// The pointer survives later insertions, since an unordered_map doesn't move its
			// elements. A name that comes again adds to the forms it has.
			look = &m_looks[word];
			look->isGlyph = kind == "glyph";
		} else if (look) {
			Form form{kind, {}, {}};
			while (words >> word) {
				char* end = nullptr;
				const float value = std::strtof(word.c_str(), &end);
				// "50" and "50%" are numbers, but 102030 has six characters and stays a word, to
				// be read as a colour.
				if (word.size() < kColorLength && (*end == '\0' || *end == '%'))
					form.numbers.push_back({value, *end == '%'});
				else
					form.words.push_back(word);
			}
			look->forms.push_back(std::move(form));
		}
	}
}

Bitmap Looks::Draw(int width, int height, const Traits& traits) const {
	// Zero bytes are transparent pixels, four bytes each.
	Bitmap picture{width, height, std::string(size_t(width * height) * 4, '\0')};
	const auto trait = [&](const char* name) { return traits.count(name) ? traits.at(name) : std::string(); };
	std::vector<Traits> cells;
	std::string frame;
	// "a@30,b" gives two cells: look a turned by 30, and look b with the picture's own turn, if
	// any.
	for (std::istringstream frames(trait("frames")); std::getline(frames, frame, ',');) {
		const size_t turn = frame.find('@');
		cells.push_back(traits);
		cells.back()["look"] = frame.substr(0, turn);
		if (turn != std::string::npos) cells.back()["turn"] = frame.substr(turn + 1);
	}
	// Goes byte by byte, so it suits characters of one byte. These cells follow those of the
	// frames.
	for (char letter : trait("letters")) {
		cells.push_back(traits);
		cells.back()["text"] = letter;
	}
	if (cells.empty()) cells.push_back(traits);
	// Whole pixels: 100 across three cells gives 33 each and leaves the last column empty.
	const float cell = float(width / int(cells.size()));
	for (size_t i = 0; i < cells.size(); ++i) {
		const std::string turn = cells[i].count("turn") ? cells[i].at("turn") : "0";
		LookPainter(*this, cells[i], picture).Draw("$look", {cell * float(i), 0, cell * float(i + 1), float(height)}, std::strtof(turn.c_str(), nullptr));
	}
	return picture;
}
