/*
 * Carries rectangles through an affine map and gives the map that undoes another.
 */
#include "engine/draw/Transform.h"
#include <algorithm>
#include <cmath>

namespace engine {

Rect Transform::apply(const Rect& rect) const {
	float right = a * rect.width, up = b * rect.width, across = c * rect.height, top = d * rect.height;
	Point corner = apply(rect.origin());
	// A negative edge reaches back from the corner: with a = -2 and c = 0 a width of 10 gives
	// right = -20, so x moves by -20 and the width is 20.
	return {corner.x + std::min(right, 0.f) + std::min(across, 0.f), corner.y + std::min(up, 0.f) + std::min(top, 0.f),
		std::abs(right) + std::abs(across), std::abs(up) + std::abs(top)};
}

Transform Transform::inverse() const {
	float factor = 1 / (a * d - b * c);
	if (!std::isfinite(factor)) return {0, 0, 0, 0, 0, 0};
	return {d * factor, -b * factor, -c * factor, a * factor, (c * y - d * x) * factor, (b * x - a * y) * factor};
}

}
