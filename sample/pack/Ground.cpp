/*
 * Turns a map of letters into a picture of raw RGB bytes, and tells which cells block the way or
 * are hidden behind something tall. The constructor keeps the letters and derives a second map
 * with just the ground under things. Painting fills a canvas point by point from that ground map,
 * then adds tufts, bridges, shadows and at last the things themselves, row by row from the top so
 * that nearer ones overlap farther ones. Chance comes from hashing positions with a seed, not from
 * a running generator, so separate passes can find the same places again.
 */
#include "sample/pack/Ground.h"
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstring>

// Pixels per side of a cell. Sizes of trees, walls and roofs are plain pixels and don't follow a
// change here.
static constexpr int kCell = 32;

namespace {

// Channels are meant for 0 to 255 but may leave that range while shades multiply them; Paint
// clamps them when it writes the bytes.
struct Color {
	float r, g, b;
	Color operator*(float factor) const { return {r * factor, g * factor, b * factor}; }
};

float Mix(float a, float b, float part) { return a + (b - a) * part; }
Color Mix(Color a, Color b, float part) { return {Mix(a.r, b.r, part), Mix(a.g, b.g, part), Mix(a.b, b.b, part)}; }
// Eases from 0 to 1 with no slope at either end. `from` may be the larger one, which gives a
// falling edge: Step(1, 0.86, 0.93) has t = 0.5 and returns 0.5. The two must differ, or this
// divides by zero.
float Step(float from, float to, float value) {
	const float t = std::clamp((value - from) / (to - from), 0.f, 1.f);
	return t * t * (3 - 2 * t);
}

// ---- Chance that is the same every time

float Random(int x, int y, int seed) {
	// Unsigned on purpose: overflow wraps, and negative positions or seeds turn into large values
	// instead of undefined behaviour.
	uint32_t value = uint32_t(x) * 374761393u + uint32_t(y) * 668265263u + uint32_t(seed) * 2246822519u;
	value = (value ^ (value >> 13)) * 1274126177u;
	// 16 bits fit a float exactly, so the result can be 0 but never reaches 1. Code that turns it
	// into an array index relies on that.
	return float((value ^ (value >> 16)) & 0xFFFF) / 65536;
}

float Noise(float x, float y, int seed) { // smooth, a change every unit
	// floor, not a cast, so that negative positions work: -0.3 lies in unit -1 at 0.7, while a
	// cast would give unit 0 and a negative fraction.
	const float fx = std::floor(x), fy = std::floor(y);
	const int ix = int(fx), iy = int(fy);
	const float u = Step(0, 1, x - fx), v = Step(0, 1, y - fy);
	return Mix(Mix(Random(ix, iy, seed), Random(ix + 1, iy, seed), u), Mix(Random(ix, iy + 1, seed), Random(ix + 1, iy + 1, seed), u), v);
}

// Each call raises `turn` and so gets a fresh number. A copy counts on by itself, and a new Dice
// with the same x and y repeats the row from its start. One more call in the middle of a painter
// changes everything drawn after it.
struct Dice { // a row of numbers for one thing
	int x, y, turn = 0;
	float operator()(float from, float to) { return Mix(from, to, Random(x, y, 1000 + ++turn)); }
};

// ---- The picture

struct Canvas {
	int width, height;
	// Row by row, width * height of them; Put relies on that size.
	std::vector<Color> points;

	void Put(int x, int y, Color color, float opacity) {
		// Points outside are dropped here, so shapes may hang over the picture's edge without
		// checks of their own.
		if (opacity <= 0 || x < 0 || y < 0 || x >= width || y >= height) return;
		Color& point = points[size_t(y) * size_t(width) + size_t(x)];
		point = Mix(point, color, std::min(opacity, 1.f));
	}

	// Calls shade(x, y, dx, dy) for each point around; dx and dy are -1 to 1.
	template <class Shade> void Around(float cx, float cy, float rx, float ry, Shade shade) {
		// The casts widen the range to whole pixels, so dx can fall a little below -1: cx 10.5 and
		// rx 3 start at x 7, where dx is -1.17. A shade has to cut off its own outline. Neither
		// radius may be 0.
		for (int y = int(cy - ry); y <= int(cy + ry); ++y)
			for (int x = int(cx - rx); x <= int(cx + rx); ++x) shade(x, y, (float(x) - cx) / rx, (float(y) - cy) / ry);
	}

	// `soft` is the share of the radius over which the edge fades: with 0.15 it is full up to 0.85
	// and gone at 1. It must not be 0.
	void Ellipse(float cx, float cy, float rx, float ry, Color color, float opacity = 1, float soft = 0.15f) {
		Around(cx, cy, rx, ry, [&](int x, int y, float dx, float dy) { Put(x, y, color, opacity * Step(1, 1 - soft, std::hypot(dx, dy))); });
	}
	void Shadow(float cx, float cy, float rx, float ry) { Ellipse(cx, cy, rx, ry, {20, 34, 30}, 0.42f, 0.5f); }

	// A round thing in the light, which comes from the upper left.
	void Ball(float cx, float cy, float rx, float ry, Color color, int seed) {
		Around(cx, cy, rx, ry, [&](int x, int y, float dx, float dy) {
			const float far = std::hypot(dx, dy);
			if (far > 1) return;
			// Half way to the upper left (dx and dy -0.5) this gives 1.13, half way to the lower
			// right 0.43, each with a grain of up to 0.12 either way.
			const float light = 0.78f - 0.28f * dx - 0.42f * dy + 0.24f * (Random(x, y, seed) - 0.5f);
			Put(x, y, color * std::clamp(light, 0.35f, 1.35f), Step(1, 0.86f, far));
		});
	}

	// Dividing the column by 3 makes the grain run in short level dashes, like wood or plaster. A
	// width or height of 0 or less draws nothing.
	void Box(int x, int y, int w, int h, Color color, float opacity = 1) {
		for (int row = y; row < y + h; ++row)
			for (int column = x; column < x + w; ++column) Put(column, row, color * (0.94f + 0.12f * Random(column / 3, row, 5)), opacity);
	}

	void Line(float x, float y, float toX, float toY, float thick, Color color) {
		// About three stamps for every two pixels, so they overlap into an unbroken stroke. The +
		// 1 keeps `steps` above 0 for a line without length, where `part` would otherwise be 0 /
		// 0.
		const int steps = int(std::hypot(toX - x, toY - y) * 1.5f) + 1;
		for (int i = 0; i <= steps; ++i) {
			const float part = float(i) / float(steps);
			Ellipse(Mix(x, toX, part), Mix(y, toY, part), thick + 0.5f, thick + 0.5f, color, 1, 0.6f);
		}
	}
};

// How much of a kind of ground there is around a point: 1 in the middle of it, 0 far from it.
class Cover {
public:
	// Needs at least one row, and all rows as long as the first, because the cells lie in one flat
	// list indexed by that length.
	Cover(const std::vector<std::string>& floor, const char* kinds) : m_columns(int(floor[0].size())), m_rows(int(floor.size())) {
		for (const std::string& row : floor)
			for (char letter : row) m_cells.push_back(std::strchr(kinds, letter) ? 1 : 0);
	}
	float At(float x, float y) const {
		// Takes pixels. The half shifts the grid to the cells' middles: x = 48 is the middle of
		// cell 1 and gives its value alone, x = 64 is the border and gives half of cells 1 and 2.
		// Thresholds near 0.5 therefore follow the borders.
		const float cx = x / kCell - 0.5f, cy = y / kCell - 0.5f, fx = std::floor(cx), fy = std::floor(cy);
		const int ix = int(fx), iy = int(fy);
		return Mix(Mix(Is(ix, iy), Is(ix + 1, iy), cx - fx), Mix(Is(ix, iy + 1), Is(ix + 1, iy + 1), cx - fx), cy - fy);
	}

private:
	// Clamping repeats the outermost cells beyond the map, which At needs within half a cell of
	// the edge and for its wandering points.
	float Is(int x, int y) const { return m_cells[size_t(std::clamp(y, 0, m_rows - 1) * m_columns + std::clamp(x, 0, m_columns - 1))]; }

	int m_columns, m_rows;
	std::vector<float> m_cells;
};

// ---- The floor

Color Grass(float x, float y) {
	Color color = Mix({82, 132, 58}, {128, 164, 74}, Noise(x / 150, y / 150, 1));
	color = Mix(color, {104, 156, 62}, Noise(x / 42, y / 34, 2) * 0.7f);
	// Stretched three times as tall as wide, so the finest noise looks like upright blades. The
	// sum stays within 0.8 either way, which changes the brightness by at most 16%.
	const float blades = Noise(x / 2.2f, y / 6, 3) - 0.5f + 0.6f * (Noise(x / 9, y / 7, 4) - 0.5f);
	return color * (1 + 0.2f * blades);
}

Color Path(float x, float y) {
	const Color color = Mix({188, 156, 106}, {212, 184, 134}, Noise(x / 60, y / 40, 5));
	const float pebble = Noise(x / 5, y / 4, 6);
	return color * (0.95f + 0.1f * Noise(x / 3, y / 3, 7) + (pebble > 0.82f ? 0.1f : pebble < 0.14f ? -0.12f
																									: 0));
}

// Flagstones: each point belongs to the nearest of the stones' middles.
Color Paving(float x, float y) {
	const float size = 30, cx = std::floor(x / size), cy = std::floor(y / (size * 0.75f));
	float first = 9, second = 9, tone = 0;
	// The nine cells around are enough to find the nearest middle: the own cell's is at most 1.13
	// away, and one two cells off at least 1.2. Distances count in cells, so the starting 9 is
	// beyond any of them.
	for (int j = -1; j <= 1; ++j)
		for (int i = -1; i <= 1; ++i) {
			const int sx = int(cx) + i, sy = int(cy) + j;
			const float dx = (float(sx) + 0.2f + 0.6f * Random(sx, sy, 8)) - x / size, dy = (float(sy) + 0.2f + 0.6f * Random(sx, sy, 9)) - y / (size * 0.75f);
			const float far = std::hypot(dx, dy);
			if (far < first) {
				second = first;
				first = far;
				tone = Random(sx, sy, 10);
			} else {
				second = std::min(second, far);
			}
		}
	const Color stone = Mix({158, 154, 144}, {190, 182, 164}, tone) * (0.95f + 0.1f * Noise(x / 3, y / 3, 11));
	// Where the two nearest middles are almost equally far, the point lies between two stones and
	// gets the joint's colour.
	return Mix({112, 112, 92}, stone, Step(0.03f, 0.12f, second - first));
}

Color Water(float x, float y, float depth) {
	const Color color = Mix({112, 178, 172}, {46, 112, 138}, depth);
	// Squeezed in y, so crests lie level; the inner noise bends them. Only the highest values,
	// above 0.8, show as light streaks.
	const float wave = Noise(x / 26, y / 7 + Noise(x / 40, y / 40, 12) * 3, 13);
	return Mix(color, {206, 234, 230}, 0.5f * Step(0.8f, 0.93f, wave)) * (0.97f + 0.06f * Noise(x / 11, y / 5, 14));
}

void PaintFloor(Canvas& canvas, const std::vector<std::string>& floor) {
	// Paved cells count as path too, so a rim of path shows around paving. A bridge counts as path
	// and as water; water is laid on last and runs on beneath it.
	const Cover path(floor, ":+="), paving(floor, "+"), water(floor, "~=");
	for (int y = 0; y < canvas.height; ++y)
		for (int x = 0; x < canvas.width; ++x) {
			const float px = float(x), py = float(y); // borders wander a little
			// Moves the point where the map is read by at most 13.5 pixels, less than half a cell,
			// so a border bends but a cell keeps its place.
			const float wx = px + 20 * (Noise(px / 38, py / 38, 15) - 0.5f) + 7 * (Noise(px / 9, py / 9, 16) - 0.5f);
			const float wy = py + 20 * (Noise(px / 38, py / 38, 17) - 0.5f) + 7 * (Noise(px / 9, py / 9, 18) - 0.5f);
			Color color = Grass(px, py);
			if (const float part = path.At(wx, wy); part > 0.3f) {
				// Darkens the grass just outside the path, before the path itself fades in from
				// 0.44.
				color = color * (1 - 0.18f * Step(0.3f, 0.48f, part));
				color = Mix(color, Path(px, py), Step(0.44f, 0.54f, part));
			}
			// Only about a third of the wandering, as laid stone has straighter borders.
			if (const float part = paving.At(Mix(px, wx, 0.35f), Mix(py, wy, 0.35f)); part > 0.4f) color = Mix(color, Paving(px, py), Step(0.46f, 0.52f, part));
			if (const float part = water.At(wx, wy); part > 0.25f) {
				color = Mix(color, {186, 170, 118}, 0.8f * Step(0.3f, 0.44f, part)); // the shore
				// Near 1 only with water 46 pixels away on all four sides; land on one side is
				// enough to keep it shallow.
				const float deep = std::min(water.At(wx - 46, wy), water.At(wx + 46, wy)) * std::min(water.At(wx, wy - 46), water.At(wx, wy + 46));
				Color wet = Water(px, py, Mix(0.25f * part, 1, deep));
				// Little water 13 pixels further up means that the point lies right below a
				// northern shore, so it gets earth instead of water.
				const float bank = water.At(wx, wy - 13); // the northern bank is seen from the front
				if (bank < 0.48f) wet = Mix({122, 96, 62}, {84, 66, 48}, Step(0.2f, 0.48f, bank)) * (0.85f + 0.3f * Noise(px / 4, py / 12, 19));
				color = Mix(color, wet, Step(0.47f, 0.51f, part));
			}
			canvas.points[size_t(y) * size_t(canvas.width) + size_t(x)] = color;
		}
}

void PaintTufts(Canvas& canvas, const std::vector<std::string>& floor) {
	for (int y = 0; y < int(floor.size()); ++y)
		for (int x = 0; x < int(floor[size_t(y)].size()); ++x) {
			Dice dice{x, y};
			// Tufts grow on about 30% of the grass cells, also on those where a thing will stand.
			if (floor[size_t(y)][size_t(x)] != '.' || dice(0, 1) > 0.3f) continue;
			const float px = (float(x) + dice(0.2f, 0.8f)) * kCell, py = (float(y) + dice(0.3f, 0.9f)) * kCell;
			const Color color = Mix({70, 118, 48}, {150, 186, 88}, dice(0, 1));
			for (int blade = -2; blade <= 2; ++blade) canvas.Line(px + float(blade) * 2, py, px + float(blade) * dice(2.5f, 4), py - dice(5, 10), 0.4f, color);
		}
}

// ---- What stands on it; x and y are the middle of its foot.

void Leaves(Canvas& canvas, float x, float y, float rx, float ry, Color dark, Color light, Dice& dice, int count) {
	for (int i = 0; i < count; ++i) { // from the lower right to the upper left, as the light falls
		// The square root spreads the leaves evenly over the area; without it they would crowd in
		// the middle. Later leaves are lighter, lie closer in and shift up and left, over the dark
		// ones. The caller's dice are taken by reference, so its next draws go on after these.
		const float part = float(i) / float(count), angle = dice(0, 6.28f), far = std::sqrt(dice(0, 1)) * Mix(1, 0.72f, part);
		const float lx = x + std::cos(angle) * far * rx - 0.12f * rx * part, ly = y + std::sin(angle) * far * ry - 0.2f * ry * part + 0.06f * ry;
		canvas.Ball(lx, ly, rx * dice(0.2f, 0.3f), ry * dice(0.17f, 0.25f), Mix(dark, light, part * part * 0.8f + dice(0, 0.2f)), i);
	}
}

void Tree(Canvas& canvas, float x, float y, Dice dice) {
	const float size = dice(0.9f, 1.15f);
	const Color trunk{104, 76, 50};
	canvas.Line(x, y, x + dice(-3, 3), y - 34 * size, 5 * size, trunk);
	canvas.Line(x, y - 20 * size, x + 16 * size, y - 44 * size, 2.5f, trunk);
	const Color leaf = Mix({58, 112, 50}, {88, 124, 44}, dice(0, 1));
	Leaves(canvas, x, y - 62 * size, 42 * size, 36 * size, leaf * 0.62f, leaf * 1.55f, dice, 90);
}

void Pine(Canvas& canvas, float x, float y, Dice dice) {
	canvas.Line(x, y, x, y - 20, 4, {92, 66, 46});
	const float size = dice(0.9f, 1.2f);
	for (int layer = 0; layer < 5; ++layer) {
		// From the lowest, widest layer up. Layers are 17 apart but 30 high (times `size`), so
		// each one covers the upper part of the one below.
		const float top = y - (34 + float(layer) * 17) * size, half = (34 - float(layer) * 6) * size, height = 30 * size;
		const Color color = Mix({38, 82, 58}, {74, 124, 76}, float(layer) / 5);
		canvas.Around(x, top, half, height / 2, [&](int px, int py, float dx, float dy) {
			const float edge = (dy + 1) / 2 * (0.86f + 0.28f * Noise(float(px) / 4, float(layer), 20)); // a triangle with a torn hem
			// The closing * -1 turns the last term into a plus: the hem hangs lower towards the
			// sides.
			const float hem = 0.9f - 0.16f * Noise(float(px) / 3.5f, float(layer), 21) - 0.2f * dx * dx * -1;
			if (std::abs(dx) > edge || dy > hem) return;
			canvas.Put(px, py, color * (1.12f - 0.32f * dx - 0.35f * Step(0.2f, 1, dy) + 0.25f * (Random(px, py / 2, 22) - 0.5f)), Step(edge, edge - 0.08f, std::abs(dx)));
		});
	}
}

void Willow(Canvas& canvas, float x, float y, Dice dice) {
	const Color trunk{112, 88, 62};
	canvas.Line(x, y, x - 8, y - 44, 6, trunk);
	canvas.Line(x - 8, y - 40, x + 14, y - 68, 3, trunk);
	Leaves(canvas, x - 2, y - 74, 46, 26, {74, 116, 52}, {156, 186, 92}, dice, 60);
	for (int i = 0; i < 70; ++i) {
		// Outer strands start lower and hang longer. The longest could reach the foot itself (-78
		// + 16 + 62 = 0), so their ends are held 4 pixels above it.
		const float at = dice(-1, 1), from = y - 78 + 16 * at * at, length = dice(30, 62) * (0.6f + 0.4f * std::abs(at));
		const Color color = Mix({88, 134, 60}, {176, 202, 108}, dice(0, 1));
		canvas.Line(x - 2 + at * 48, from, x - 2 + at * 54, std::min(from + length, y - 4), 0.5f, color);
	}
}

void Bamboo(Canvas& canvas, float x, float y, Dice dice) {
	for (int i = 0; i < 5; ++i) {
		const float foot = x + dice(-14, 14), down = y + dice(-8, 4), height = dice(76, 118), lean = dice(-9, 9);
		const Color color = Mix({74, 118, 56}, {148, 170, 78}, dice(0, 1));
		canvas.Line(foot, down, foot + lean, down - height, 1.8f, color);
		// lean * joint / height finds the cane's place at that height, so the joints follow its
		// slant.
		for (float joint = 12; joint < height; joint += 15) canvas.Line(foot + lean * joint / height - 2, down - joint, foot + lean * joint / height + 2, down - joint, 0.4f, color * 0.6f);
		for (int leaf = 0; leaf < 44; ++leaf) {
			const float part = dice(0.45f, 1.05f), lx = foot + lean * part, ly = down - height * part, side = dice(-17, 17);
			canvas.Line(lx, ly, lx + side, ly + dice(0, 9), 0.9f, Mix({24, 72, 40}, {118, 166, 66}, float(leaf) / 44));
		}
	}
}

void Bush(Canvas& canvas, float x, float y, Dice dice) {
	Leaves(canvas, x, y - 10, 19, 14, {50, 96, 44}, {130, 172, 74}, dice, 34);
	for (int i = 0; i < 5; ++i) canvas.Ellipse(x + dice(-14, 12), y - dice(6, 20), 1.8f, 1.8f, {236, 120, 120}, 1, 0.5f);
}

void Rock(Canvas& canvas, float x, float y, Dice dice) {
	const float rx = dice(14, 19), ry = dice(11, 15);
	canvas.Around(x, y - ry * 0.6f, rx, ry, [&](int px, int py, float dx, float dy) {
		const float far = std::hypot(dx, dy) + 0.22f * (Noise(float(px) / 7, float(py) / 7, 23) - 0.5f);
		// Rounds the noise down to steps of 0.2, which makes flat patches with hard edges instead
		// of a smooth change.
		const float facet = std::floor(Noise(float(px) / 9, float(py) / 8, 24) * 5) / 5;
		const Color stone = Mix({126, 126, 120}, {176, 170, 156}, facet) * (0.95f - 0.3f * dx - 0.5f * dy + 0.08f * Random(px, py, 25));
		canvas.Put(px, py, dy < -0.35f && facet > 0.5f ? Mix(stone, {104, 140, 70}, 0.45f) : stone, Step(0.95f, 0.86f, far));
	});
}

void Flowers(Canvas& canvas, float x, float y, Dice dice) {
	static const Color kPetals[] = {{244, 224, 110}, {240, 240, 236}, {232, 130, 160}, {176, 146, 226}};
	// 3.99 keeps the index within 0 to 3; the upper limit has to change with the number of
	// colours.
	const Color petal = kPetals[int(dice(0, 3.99f))];
	for (int i = 0; i < 9; ++i) {
		const float fx = x + dice(-14, 14), fy = y - dice(-2, 26);
		canvas.Line(fx, fy + 5, fx, fy, 0.4f, {64, 110, 46});
		canvas.Ellipse(fx, fy, 2.6f, 2.2f, petal, 1, 0.4f);
		canvas.Ellipse(fx, fy, 0.9f, 0.9f, {196, 130, 40}, 1, 0.5f);
	}
}

void Lilies(Canvas& canvas, float x, float y, Dice dice) {
	for (int i = 0; i < 4; ++i) {
		const float lx = x + dice(-15, 15), ly = y - dice(0, 26), size = dice(6, 10);
		canvas.Ellipse(lx, ly + 2, size, size * 0.55f, {36, 84, 92}, 0.5f);
		canvas.Ball(lx, ly, size, size * 0.55f, {96, 156, 84}, i);
		// Only the first leaf carries a blossom.
		if (i > 0) continue;
		for (int petal = -2; petal <= 2; ++petal) canvas.Ball(lx + float(petal) * 2.4f, ly - 4 + std::abs(float(petal)), 2.6f, 5, {246, 172, 196}, petal);
	}
}

void Lantern(Canvas& canvas, float x, float y, Dice) {
	canvas.Line(x, y, x, y - 52, 1.6f, {92, 62, 44});
	canvas.Line(x, y - 52, x + 12, y - 52, 1.2f, {92, 62, 44});
	// The glow goes first, so that the lantern stays sharp on top of it.
	canvas.Ellipse(x + 12, y - 38, 15, 16, {255, 196, 96}, 0.25f, 0.9f);
	canvas.Ball(x + 12, y - 38, 8, 9, {232, 74, 54}, 1);
	canvas.Box(int(x) + 8, int(y) - 48, 9, 2, {214, 176, 84});
	canvas.Box(int(x) + 8, int(y) - 30, 9, 2, {214, 176, 84});
}

void Well(Canvas& canvas, float x, float y, Dice) {
	canvas.Ellipse(x, y - 4, 21, 13, {104, 102, 96});
	canvas.Ellipse(x, y - 12, 21, 12, {186, 180, 164});
	canvas.Ellipse(x, y - 12, 15, 8, {32, 48, 56});
	for (int side : {-1, 1}) canvas.Line(x + float(side) * 17, y - 10, x + float(side) * 17, y - 50, 1.8f, {104, 74, 50});
	// Each row is one pixel lower, two wider and a little darker: 28 wide at the top, 50 at the
	// bottom.
	for (int row = 0; row < 12; ++row) canvas.Box(int(x) - 14 - row, int(y) - 60 + row, 28 + row * 2, 1, Color{126, 84, 58} * (1.1f - 0.04f * float(row)));
}

// A house of plaster and beams under a roof of tiles; the corner is its ground's upper left one.
void House(Canvas& canvas, int left, int top, int width, int depth, Dice dice) {
	static const Color kTiles[] = {{86, 108, 128}, {150, 84, 66}, {96, 118, 108}};
	const Color tile = kTiles[int(dice(0, 2.99f))], beam{108, 70, 48}, plaster{232, 218, 190};
	const int foot = top + depth, wall = 62, middle = left + width / 2;

	canvas.Box(left, foot - wall, width, wall, plaster);
	canvas.Box(left - 3, foot - 9, width + 6, 10, {150, 146, 136});
	const int posts = std::max(2, width / 48);
	// Multiplying before dividing makes the last post end flush with the wall. A width of 160 has
	// 3 spaces and posts at 0, 51, 102 and 154.
	for (int i = 0; i <= posts; ++i) canvas.Box(left + (width - 6) * i / posts, foot - wall, 6, wall - 8, beam);
	canvas.Box(left, foot - wall + 18, width, 4, beam);
	for (int i = 0; i < posts; ++i) {
		const int from = left + (width - 6) * i / posts + 14, to = left + (width - 6) * (i + 1) / posts - 8;
		// No window where it would come within 22 pixels of the door's middle. At a width of 160
		// the spaces give windows at 14 to 43 and 116 to 146, and the middle one is left out.
		if (from < middle + 22 && to > middle - 22) continue;
		canvas.Box(from, foot - 38, to - from, 20, {74, 60, 52});
		for (int x = from + 3; x < to; x += 6) canvas.Box(x, foot - 38, 2, 20, {206, 176, 120});
		canvas.Box(from, foot - 29, to - from, 2, {206, 176, 120});
	}
	canvas.Box(middle - 17, foot - 42, 34, 36, beam * 0.7f);
	for (int side : {-15, 1}) canvas.Box(middle + side, foot - 40, 14, 34, {150, 58, 44});
	canvas.Ellipse(float(middle) - 4, float(foot) - 24, 1.6f, 1.6f, {226, 190, 96});
	canvas.Ellipse(float(middle) + 4, float(foot) - 24, 1.6f, 1.6f, {226, 190, 96});
	// The eaves' shadow, laid over wall, posts and beam alike, fading out downwards.
	for (int y = 0; y < 18; ++y) canvas.Box(left, foot - wall + y, width, 1, {30, 26, 30}, 0.6f * (1 - float(y) / 18));

	// The roof bends up towards its corners.
	const float ridge = float(top) - 26, eave = float(foot - wall) + 10, half = float(width) / 2;
	for (int y = int(ridge) - 10; y <= int(eave) + 6; ++y)
		for (int x = left - 26; x <= left + width + 26; ++x) {
			// `lift` is 0 in the middle, 1.75 half way out and 14 at the corner. Adding it to y
			// makes outer points count as lower, so the eave curves upwards there.
			const float across = (float(x) + 0.5f - float(middle)) / (half + 24), lift = 14 * std::pow(std::abs(across), 3.f);
			const float down = (float(y) + lift - ridge) / (eave - ridge); // 0 at the ridge, 1 at the eave
			const float reach = Mix(0.72f, 1, std::pow(std::clamp(down, 0.f, 1.f), 1.7f));
			if (down < 0 || down > 1 || std::abs(across) > reach) continue;
			// Dividing by `reach` keeps the number of tile columns the same in each row, so they
			// fan out from the ridge to the eave.
			const float column = across / reach * (half + 24) / 6, row = down * (eave - ridge) / 9;
			const float round = std::sin((column - std::floor(column)) * 3.14f), lap = row - std::floor(row);
			// floor keeps the columns on both sides of the middle apart; a bare cast would give
			// -0.5 and 0.5 the same tile.
			Color color = tile * (0.62f + 0.42f * round + 0.16f * lap - 0.12f * across + 0.1f * Random(int(std::floor(column)), int(row), 26));
			if (down > 0.95f) color = Mix(color, {58, 48, 46}, 0.6f);
			canvas.Put(x, y, color, 1);
		}
	for (float side : {-1.f, 1.f}) {
		// The ends match the bent roof: the lift is about 5 at 0.72 of the way out and 14 at the
		// corner.
		canvas.Line(float(middle) + side * (half + 24) * 0.72f, ridge - 5, float(middle) + side * (half + 24), eave - 14, 2.4f, tile * 0.72f);
		canvas.Line(float(middle) + side * (half + 24) * 0.72f, ridge - 5, float(middle) + side * ((half + 24) * 0.72f + 7), ridge - 14, 2.6f, tile * 1.25f);
	}
	canvas.Line(float(middle) - (half + 24) * 0.72f, ridge - 5, float(middle) + (half + 24) * 0.72f, ridge - 5, 4.5f, tile * 0.8f);
	canvas.Line(float(middle) - (half + 24) * 0.72f, ridge - 7, float(middle) + (half + 24) * 0.72f, ridge - 7, 2, tile * 1.35f);
}

void Bridge(Canvas& canvas, int x, int y, bool first, bool last) { // one cell of it; it leads from west to east
	const int top = y * kCell, left = x * kCell;
	if (last) canvas.Box(left, top + kCell, kCell, 9, {70, 54, 42});
	// Numbers the planks on across cells, four to each, and leaves y out, so a plank keeps its
	// tone over all rows of a bridge.
	for (int plank = 0; plank < kCell; plank += 8) canvas.Box(left + plank, top, 7, kCell, Mix({156, 114, 74}, {184, 142, 94}, Random(x * 4 + plank / 8, 0, 27)));
	for (int plank = 7; plank < kCell; plank += 8) canvas.Box(left + plank, top, 1, kCell, {84, 60, 42});
	// -99 stands for no rail. A real one can't have that value, as the smallest is -8 in the top
	// row.
	for (int rail : {first ? top - 8 : -99, last ? top + kCell - 10 : -99}) {
		if (rail == -99) continue;
		canvas.Box(left, rail, kCell, 4, {150, 62, 46});
		canvas.Box(left + 13, rail - 5, 6, 15, {126, 48, 38});
	}
}

struct Thing {
	char letter;
	void (*paint)(Canvas& canvas, float x, float y, Dice dice);
	bool blocks;
	int high, wide; // cells that its crown covers: above its foot, and to each side
	float shadow; // half its width
};
// IsCovered looks 3 cells down and 1 to each side, so a larger `high` or `wide` would have no
// effect there. A shadow of 0 means none.
constexpr Thing kThings[] = {
	{'T', Tree, true, 2, 1, 36},
	{'P', Pine, true, 2, 0, 28},
	{'W', Willow, true, 2, 1, 42},
	{'I', Bamboo, true, 2, 0, 24},
	{'B', Bush, true, 0, 0, 20},
	{'R', Rock, true, 0, 0, 20},
	{'F', Flowers, false, 0, 0, 0},
	{'N', Lilies, true, 0, 0, 0},
	{'L', Lantern, true, 1, 0, 9},
	{'O', Well, true, 1, 0, 24},
};

// Both letters shape the house, but IsBlocked stops only at H. The door is painted at the middle
// of the width wherever the D is, so the map has to put it there.
bool IsHouse(char letter) { return letter == 'H' || letter == 'D'; }

const Thing* ThingOf(char letter) {
	for (const Thing& thing : kThings)
		if (thing.letter == letter) return &thing;
	// No entry: ground or house letters, for example. Callers test for this.
	return nullptr;
}

}

// `floor` copies the member `rows`, which therefore has to be declared before it in the class.
Ground::Ground(std::vector<std::string> letters) : rows(std::move(letters)), floor(rows) {
	// Goes from left to right, so a changed letter passes its ground on: "~NN" becomes "~~~", and
	// "TT+" becomes "..+" because the first column falls back to grass.
	for (std::string& row : floor)
		for (size_t x = 0; x < row.size(); ++x)
			if (!std::strchr(".:+~=", row[x])) row[x] = x == 0 ? '.' : row[x - 1];
}

bool Ground::IsBlocked(int x, int y) const {
	// No range check: x and y must lie within the map.
	const char letter = rows[size_t(y)][size_t(x)];
	const Thing* thing = ThingOf(letter);
	return thing ? thing->blocks : letter == '~' || letter == 'H';
}

bool Ground::IsCovered(int x, int y) const {
	const auto at = [&](int column, int row) { return row < int(rows.size()) && column >= 0 && column < int(rows[size_t(row)].size()) ? rows[size_t(row)][size_t(column)] : '.'; };
	// A roof rises above its house's ground into the cell behind it.
	if (IsHouse(at(x, y + 1)) && !IsHouse(at(x, y))) return true;
	for (int down = 1; down <= 3; ++down)
		for (int side = -1; side <= 1; ++side) {
			// A tree (high 2, wide 1) hides the two cells above its foot and their neighbours left
			// and right; a pine only the two straight above.
			const Thing* thing = ThingOf(at(x + side, y + down));
			if (thing && thing->high >= down && thing->wide >= std::abs(side)) return true;
		}
	return false;
}

std::string Ground::Paint(int width, int height) const {
	Canvas canvas{width, height, std::vector<Color>(size_t(width) * size_t(height))};
	PaintFloor(canvas, floor);
	PaintTufts(canvas, floor);
	// Outside the map counts as a blank, which ends the searches along a house at the map's edge.
	const auto at = [&](int x, int y) { return x >= 0 && y >= 0 && y < int(rows.size()) && x < int(rows[size_t(y)].size()) ? rows[size_t(y)][size_t(x)] : ' '; };
	const auto eachCell = [&](auto paint) {
		for (int y = 0; y < int(rows.size()); ++y)
			for (int x = 0; x < int(rows[size_t(y)].size()); ++x) paint(x, y, at(x, y));
	};
	eachCell([&](int x, int y, char letter) {
		if (letter == '=') Bridge(canvas, x, y, at(x, y - 1) != '=', at(x, y + 1) != '=');
	});
	// Both passes below start new dice from the cell, so a thing stands exactly on its shadow.
	const auto footOf = [](int x, int y, Dice dice) { return std::pair{(float(x) + dice(0.35f, 0.65f)) * kCell, (float(y) + dice(0.7f, 0.95f)) * kCell}; };
	// All shadows come before the first thing, or they would darken things already painted.
	eachCell([&](int x, int y, char letter) {
		const auto [footX, footY] = footOf(x, y, {x, y});
		const Thing* thing = ThingOf(letter);
		if (thing && thing->shadow > 0) canvas.Shadow(footX + thing->shadow * 0.3f, footY, thing->shadow, thing->shadow * 0.4f);
		if (IsHouse(letter) && !IsHouse(at(x, y + 1))) canvas.Shadow(float(x) * kCell + 24, float(y + 1) * kCell, 40, 16);
	});
	eachCell([&](int x, int y, char letter) {
		const auto [footX, footY] = footOf(x, y, {x, y});
		if (const Thing* thing = ThingOf(letter)) thing->paint(canvas, footX, footY, {x, y});
		if (!IsHouse(letter) || IsHouse(at(x, y + 1)) || IsHouse(at(x - 1, y))) return; // a house's lower left corner
		// Measures along the bottom row and up the left column, so a house must be a full
		// rectangle and not touch another. With its lower left corner at (4, 6), 3 wide and 2
		// deep, it is painted at 128, 160 with 96 by 64 pixels.
		int wide = 1, deep = 1;
		while (IsHouse(at(x + wide, y))) ++wide;
		while (IsHouse(at(x, y - deep))) ++deep;
		House(canvas, x * kCell, (y - deep + 1) * kCell, wide * kCell, deep * kCell, {x, y});
	});

	std::string bytes;
	bytes.reserve(canvas.points.size() * 3);
	// Three bytes a point, top row first, with no header. The clamp has to come before the cast,
	// which is undefined for values that don't fit.
	for (const Color& point : canvas.points)
		for (float part : {point.r, point.g, point.b}) bytes += char(uint8_t(std::clamp(part, 0.f, 255.f)));
	return bytes;
}
