/*
 * Computes a point's length and the common part of two rectangles, whose sides are clamped at 0.
 */
#include "engine/Types.h"
#include <algorithm>
#include <cmath>

namespace engine {

float Point::length() const { return std::sqrt(x * x + y * y); }

Rect Rect::intersection(const Rect& o) const {
	float left = std::max(x, o.x), bottom = std::max(y, o.y);
	return {left, bottom, std::max(0.f, std::min(right(), o.right()) - left), std::max(0.f, std::min(top(), o.top()) - bottom)};
}

}
