/*
 * Maps rectangles through an affine transform and computes the transform that undoes it.
 */
#include "engine/Transform.h"
#include <algorithm>

namespace engine {

Rect Transform::apply(const Rect& rect) const {
	// A turn can make any corner the outermost, so the result is the upright box around all four.
	Point corners[] = {apply(Point{rect.x, rect.y}), apply(Point{rect.right(), rect.y}), apply(Point{rect.x, rect.top()}), apply(Point{rect.right(), rect.top()})};
	Point low = corners[0], high = corners[0];
	for (Point corner : corners) {
		low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
		high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
	}
	return {low, Size{high.x - low.x, high.y - low.y}};
}

Transform Transform::inverse() const {
	float determinant = a * d - b * c;
	// Nothing can undo a flattening, so all coefficients become 0.
	if (determinant == 0) return {0, 0, 0, 0, 0, 0};
	float scale = 1 / determinant;
	return {d * scale, -b * scale, -c * scale, a * scale, (c * y - d * x) * scale, (b * x - a * y) * scale};
}

}
