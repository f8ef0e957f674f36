/*
 * Draws a picture as a grid of three columns and three rows, so that it can take another size
 * without stretching its corners. The insets, or thirds of the picture part when none were set,
 * say where to cut. On each draw, cut() works out the strips for both directions, and every pair
 * of a row and a column that isn't empty becomes one quad. Picture rows count from the top, node
 * coordinates from the bottom.
 */
#include "engine/NineSlice.h"
#include <algorithm>

namespace engine {

NineSlice* NineSlice::create() { return Create<NineSlice>(); }
NineSlice* NineSlice::create(const std::string& picture) { return create(findPicture(picture)); }
NineSlice* NineSlice::create(const std::string& picture, const Rect& middle) { return create(findPicture(picture), middle); }
NineSlice* NineSlice::create(const std::string& picture, const Rect& part, const Rect& middle) { return Create<NineSlice>(findPicture(picture), part, middle); }
NineSlice* NineSlice::create(SpriteFrame* frame, const Rect& middle) { return frame ? Create<NineSlice>(frame, Rect({}, frame->wholeSize()), middle) : nullptr; }

bool NineSlice::init() {
	setAnchor({0.5f, 0.5f});
	return Node::init();
}

bool NineSlice::init(SpriteFrame* frame, const Rect& part, const Rect& middle) {
	if (!init() || !setPicture(frame)) return false;
	// After setPicture, which resets the part to the whole picture.
	m_part = part;
	setContentSize(part.size());
	// A part 30 wide with a middle from 10 to 20 gets insets of 10 on both sides. An empty middle
	// leaves m_hasInsets false, and draw uses thirds.
	if (middle != Rect()) setInsets(middle.x, middle.y, part.width - middle.right(), part.height - middle.top());
	return true;
}

bool NineSlice::setPicture(const std::string& picture) { return setPicture(findPicture(picture)); }

bool NineSlice::setPicture(SpriteFrame* frame) {
	if (!frame) return false;
	// Only a first picture sets the size, and only if nobody has set one.
	if (!m_frame && size() == Size()) setContentSize(frame->wholeSize());
	m_frame = frame;
	m_part = Rect({}, frame->wholeSize());
	return true;
}

void NineSlice::setInsets(float left, float top, float right, float bottom) {
	m_hasInsets = true;
	m_left = std::max(left, 0.f);
	m_top = std::max(top, 0.f);
	m_right = std::max(right, 0.f);
	m_bottom = std::max(bottom, 0.f);
}

void NineSlice::setGrey(bool grey) { m_shader = grey ? ShaderProgram::find("ShaderPositionTextureGray") : nullptr; }

namespace {
// From where to where a strip of the picture goes, one way.
struct Strip {
	float from, to, start, end;
};
}

// Three strips of `length` picture pixels over `size` points. The outer ones keep their width, unless there is no room for them.
// What the sheet trimmed away, outside `low` to `high`, isn't there to be drawn.
static void cut(Strip (&strips)[3], float offset, float length, float size, float before, float after, float low, float high) {
	// With outer strips of 10 and 10 and a size of 12, the scale is 0.6: they take 6 each and
	// nothing is left for the middle.
	float scale = before + after > size ? size / (before + after) : 1;
	float edges[] = {0, before, length - after, length}, places[] = {0, before * scale, size - after * scale, size};
	for (int i = 0; i < 3; ++i) {
		Strip& strip = strips[i];
		strip = {offset + edges[i], offset + edges[i + 1], places[i], places[i + 1]};
		// Points per picture pixel, to shift the drawn edge along with the cut one: pixels 10 to
		// 20 over points 10 to 50 give 4, so a `high` of 18 ends the strip at 42.
		float perPixel = (strip.end - strip.start) / (strip.to - strip.from);
		if (strip.from < low) strip.start += (low - strip.from) * perPixel, strip.from = low;
		if (strip.to > high) strip.end -= (strip.to - high) * perPixel, strip.to = high;
	}
}

void NineSlice::draw(Renderer& renderer, const Transform& world) {
	if (!m_frame || renderer.isOutside(world.apply(Rect({}, size())))) return;
	float thirdX = m_part.width / 3, thirdY = m_part.height / 3;
	const Rect& rect = m_frame->rect();
	const Point trimmed = m_frame->trimmed();
	Strip columns[3], rows[3];
	cut(columns, m_part.x, m_part.width, size().width, m_hasInsets ? m_left : thirdX, m_hasInsets ? m_right : thirdX, trimmed.x, trimmed.x + rect.width);
	cut(rows, m_part.y, m_part.height, size().height, m_hasInsets ? m_top : thirdY, m_hasInsets ? m_bottom : thirdY, trimmed.y, trimmed.y + rect.height);
	for (const Strip& row : rows)
		for (const Strip& column : columns) {
			// Drops strips without width and those trimmed away entirely.
			if (!(row.to > row.from && column.to > column.from)) continue;
			// Turns rows upside down: at height 40, a row from 0 to 10 starts at y = 30.
			Rect place(column.start, size().height - row.end, column.end - column.start, row.end - row.start);
			// From whole-picture pixels to the sheet: with rect.x 100 and 4 pixels trimmed at the
			// left, pixel 10 is at 106.
			Rect part(rect.x + column.from - trimmed.x, rect.y + row.from - trimmed.y, column.to - column.from, row.to - row.from);
			renderer.add(m_frame->quad(world, place, part, color(), opacity()), m_frame->texture(), {}, m_shader);
		}
}

}
