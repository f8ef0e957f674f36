/*
 * Paints rounded forms into a strip of cells kept as floats, and turns the strip into bytes at the
 * end. Draw and Ring both go through Paint, which asks Distance how far each point lies from the
 * forms and blends the shade over what the current cell holds, so later calls cover earlier ones.
 */
#include "sample/pack/Painter.h"
#include <algorithm>
#include <cmath>

constexpr float kRim = 1.3f, kRimShade = 0.35f;
constexpr float kShadeDepth = 0.3f; // light comes from the upper left

// How far the point lies outside the form; negative inside.
static float Distance(const Form& form, Point p) {
	const Point axis = form.b - form.a, to = p - form.a;
	const float length = axis.x * axis.x + axis.y * axis.y;
	// Runs from 0 at a to 1 at b. A disc has no axis, so the check spares it a division by zero.
	const float along = length > 0 ? std::clamp((to.x * axis.x + to.y * axis.y) / length, 0.f, 1.f) : 0;
	Point from = to - axis * along;
	from.y /= form.flat;
	// Undoes the stretching of y: 10 above the centre of a disc with radius 10 and flat 0.5 gives
	// (20 - 10) * 0.5 = 5.
	return (from.length() - (form.ra + (form.rb - form.ra) * along)) * std::min(form.flat, 1.f);
}

Painter::Painter(int cells, int width, int height, Point foot, float scale) : m_cells(cells), m_width(width), m_height(height), m_foot(foot), m_scale(scale), m_pixels(size_t(cells * width * height) * 4) {}

// The shade tells colour and opacity of a point inside.
template <class Shade> void Painter::Paint(const std::vector<Form>& forms, float grow, Shade shade) {
	float left = 1e9f, right = -1e9f, bottom = 1e9f, top = -1e9f;
	for (const Form& form : forms) {
		const float r = std::max(form.ra, form.rb) * std::max(form.flat, 1.f) + grow + 1;
		left = std::min({left, form.a.x - r, form.b.x - r});
		right = std::max({right, form.a.x + r, form.b.x + r});
		bottom = std::min({bottom, form.a.y - r, form.b.y - r});
		top = std::max({top, form.a.y + r, form.b.y + r});
	}
	// Clipped to the cell, or a form would spill into its neighbour.
	const int x1 = std::max(int(left * m_scale + m_foot.x), 0), x2 = std::min(int(right * m_scale + m_foot.x) + 1, m_width);
	const int y1 = std::max(m_height - int(top * m_scale + m_foot.y) - 1, 0), y2 = std::min(m_height - int(bottom * m_scale + m_foot.y), m_height);
	for (int y = y1; y < y2; ++y)
		for (int x = x1; x < x2; ++x) {
			const Point p = Point{float(x) + 0.5f - m_foot.x, float(m_height - y) - 0.5f - m_foot.y} * (1 / m_scale);
			float distance = 1e9f;
			// The nearest form decides, so translucent forms that overlap blend only once.
			for (const Form& form : forms) distance = std::min(distance, Distance(form, p));
			// Softens the edge over one pixel: at scale 2, a point 0.1 outside is covered by 0.5 -
			// 0.2 = 0.3.
			const float covers = std::clamp(0.5f + (grow - distance) * m_scale, 0.f, 1.f);
			if (covers == 0) continue;
			float color[4];
			shade(color, distance, (p.x - left) / (right - left), (p.y - bottom) / (top - bottom));
			float* pixel = &m_pixels[size_t((y * m_cells + m_cell) * m_width + x) * 4];
			const float opacity = color[3] * covers;
			for (int i = 0; i < 3; ++i) pixel[i] = pixel[i] * (1 - opacity) + color[i] * opacity;
			pixel[3] = pixel[3] * (1 - opacity) + opacity;
		}
}

void Painter::Draw(const std::vector<Form>& forms, Color color, float opacity, bool rim) {
	const auto fill = [&](float* out, float light) {
		out[0] = std::min(color.r * light, 255.f), out[1] = std::min(color.g * light, 255.f), out[2] = std::min(color.b * light, 255.f);
		out[3] = opacity;
	};
	// This fills the whole grown shape, so it must come before the colour, which leaves just the
	// border dark if opaque.
	if (rim) Paint(forms, kRim / std::sqrt(m_scale), [&](float* out, float, float, float) { fill(out, kRimShade); });
	Paint(forms, 0, [&](float* out, float, float across, float up) { fill(out, 1 + kShadeDepth * (up - across)); });
}

void Painter::Ring(const Form& form, float width, Color color, float opacity) {
	Paint({form}, 0, [&](float* out, float distance, float, float) {
		out[0] = color.r, out[1] = color.g, out[2] = color.b;
		// Fades inwards: with width 4, nothing at distance -4, half at -3, full from -2 on.
		out[3] = opacity * std::clamp((distance + width) / width * 2, 0.f, 1.f);
	});
}

engine::Bitmap Painter::Picture() const {
	engine::Bitmap picture{m_cells * m_width, m_height, std::string(m_pixels.size(), '\0')};
	for (size_t i = 0; i < m_pixels.size(); i += 4) {
		const float opacity = m_pixels[i + 3];
		if (opacity <= 0) continue;
		// Takes back the multiplication by opacity that blending left in the colours.
		for (size_t c = 0; c < 3; ++c) picture.pixels[i + c] = char(uint8_t(m_pixels[i + c] / opacity));
		picture.pixels[i + 3] = char(uint8_t(opacity * 255));
	}
	return picture;
}
