#pragma once
#include "engine/Types.h"
#include "engine/draw/Bitmap.h"
#include <vector>

using engine::Color;
using engine::Point;

// A rounded form: a stroke from a to b that is `ra` thick at one end and `rb` at the other; with `b` left out, a disc.
// Squeezed forms are `flat` times as high as they are wide.
struct Form {
	Form(Point a, Point b, float ra, float rb) : a(a), b(b), ra(ra), rb(rb) {}
	Form(Point a, float r, float flat = 1) : a(a), b(a), ra(r), rb(r), flat(flat) {}
	Point a, b;
	float ra, rb, flat = 1;
};

// A row of equal cells side by side, painted one after another. Points count from the figure's foot, to the right and up,
// in pixels or, with a scale, in parts of the larger picture.
class Painter {
public:
	Painter(int cells, int width, int height, Point foot, float scale = 1);
	void Next() { ++m_cell; }

	// Forms of one colour that grow together, with a dark rim around them all.
	void Draw(const std::vector<Form>& forms, Color color, float opacity = 1, bool rim = true);
	// The rim alone, so wide.
	void Ring(const Form& form, float width, Color color, float opacity);
	engine::Bitmap Picture() const;

private:
	template <class Shade> void Paint(const std::vector<Form>& forms, float grow, Shade shade);

	int m_cells, m_width, m_height, m_cell = 0;
	Point m_foot;
	float m_scale;
	std::vector<float> m_pixels; // red, green, blue, opacity; multiplied
};
