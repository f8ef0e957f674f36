/*
 * Plain values for positions, sizes, rectangles and colours, which own nothing and can be copied
 * freely. A rectangle keeps its lower left corner and its size; the right and top edges are worked
 * out at each call, so moving the corner moves them too. Negative sizes aren't corrected.
 */
#pragma once
#include <cstdint>

namespace engine {

// Lengths are design points, angles degrees, times seconds. Comparison is exact.
struct Point {
	float x = 0, y = 0;
	bool operator==(const Point& o) const { return x == o.x && y == o.y; }
	bool operator!=(const Point& o) const { return !(*this == o); }
	Point operator+(const Point& o) const { return {x + o.x, y + o.y}; }
	Point operator-(const Point& o) const { return {x - o.x, y - o.y}; }
	Point operator*(float factor) const { return {x * factor, y * factor}; }
	float length() const;
	float distanceTo(const Point& o) const { return (*this - o).length(); }
};

struct Size {
	float width = 0, height = 0;
	bool operator==(const Size& o) const { return width == o.width && height == o.height; }
	bool operator!=(const Size& o) const { return !(*this == o); }
};

struct Rect {
	float x = 0, y = 0, width = 0, height = 0;
	Rect() = default;
	Rect(float x, float y, float width, float height) : x(x), y(y), width(width), height(height) {}
	Rect(Point origin, Size size) : x(origin.x), y(origin.y), width(size.width), height(size.height) {}
	bool operator==(const Rect& o) const { return x == o.x && y == o.y && width == o.width && height == o.height; }
	bool operator!=(const Rect& o) const { return !(*this == o); }
	Point origin() const { return {x, y}; }
	Size size() const { return {width, height}; }
	float right() const { return x + width; }
	float top() const { return y + height; }
	// All four edges count as inside, so a point on the line between two neighbours is in both.
	bool contains(Point p) const { return p.x >= x && p.x <= right() && p.y >= y && p.y <= top(); }
	// Here a shared edge isn't enough: of {0, 0, 10, 10} and {10, 0, 10, 10} the test 10 < 10
	// fails.
	bool overlaps(const Rect& o) const { return x < o.right() && o.x < right() && y < o.top() && o.y < top(); }
	Rect intersection(const Rect& o) const; // empty when they don't overlap
};

struct Color {
	uint8_t r = 255, g = 255, b = 255;
	bool operator==(const Color& o) const { return r == o.r && g == o.g && b == o.b; }
	bool operator!=(const Color& o) const { return !(*this == o); }
};

}
