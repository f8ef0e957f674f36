/*
 * Moves points of the 960 x 640 design to where they belong in the real window. Nothing is cached:
 * Surplus reads the window's size at each call, and the other functions add all, half or none of
 * it.
 */
#include "control/ScreenMgr.h"
#include "control/Style.h"
#include "engine/Director.h"
#include "engine/Node.h"

using engine::Point;

namespace {

constexpr Point kMiddle{Style::kDesignWidth / 2, Style::kDesignHeight / 2};

// What the window has more than the design.
Point Surplus() {
	const engine::Size window = engine::director().windowSize();
	return {window.width - Style::kDesignWidth, window.height - Style::kDesignHeight};
}

// In a window 640 high the surplus is 0 and y comes back unchanged.
float RelativeY(float y) { return y < kMiddle.y ? y + Surplus().y / 2 : y - Surplus().y / 2; }

}

// In a window 1136 wide the surplus is 176: x 100 stays, and 900 becomes 1076, still 60 from the
// right edge.
Point ScreenMgr::GetRelativePoint(Point point) const { return point.x < kMiddle.x ? GetRelativePoint_DefLeft(point) : GetRelativePoint_DefRight(point); }
Point ScreenMgr::GetRelativePoint_DefRight(Point point) const { return {point.x + Surplus().x, RelativeY(point.y)}; }
Point ScreenMgr::GetRelativePoint_DefLeft(Point point) const { return {point.x, RelativeY(point.y)}; }
Point ScreenMgr::GetRelativePoint_DefMiddle(Point point) const { return {GetRelativeX_DefMiddle(point.x), RelativeY(point.y)}; }
float ScreenMgr::GetRelativeX_DefMiddle(float x) const { return x + Surplus().x / 2; }
Point ScreenMgr::GetRelativePointByCenterUI(Point point) const { return point + Surplus() * 0.5f; }

void ScreenMgr::ConvertNodePoint(engine::Node* node) const {
	if (node) ConvertNodePoint(node, node->position());
}

void ScreenMgr::ConvertNodePoint(engine::Node* node, Point point) const {
	if (!node) return;
	const Point moved = GetRelativePoint(point);
	// Each axis is tested by itself. Without the test an x of 480 would count as the right half
	// and get the whole surplus.
	node->setPosition(point.x == kMiddle.x ? point.x : moved.x, point.y == kMiddle.y ? point.y : moved.y);
}
