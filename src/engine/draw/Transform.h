#pragma once
#include "engine/Types.h"

namespace engine {

// Moves, scales, turns and mirrors points: from a node's space to its parent's, or to the window's.
struct Transform {
	float a = 1, b = 0, c = 0, d = 1, x = 0, y = 0;

	Point apply(Point p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }
	Rect apply(const Rect& rect) const; // the box around the result
	// First `inner`, then this one.
	Transform operator*(const Transform& inner) const {
		return {a * inner.a + c * inner.b, b * inner.a + d * inner.b, a * inner.c + c * inner.d, b * inner.c + d * inner.d,
			a * inner.x + c * inner.y + x, b * inner.x + d * inner.y + y};
	}
	Transform inverse() const; // a scale of 0 gives 0 back, never infinity
};

}
