/*
 * Darkens the window except for one rectangle. It only draws; touches are left to the layers that
 * use it.
 */
#include "gameUI/main/guide/Spotlight.h"
#include "control/Style.h"
#include "engine/Director.h"
#include "engine/Layer.h"

using namespace engine;

Spotlight* Spotlight::create(const Rect& hole, int opacity) { return Create<Spotlight>(hole, opacity); }

// Four strips around the hole: no texture of the window's size, and nothing to lose with the display.
bool Spotlight::init(const Rect& hole, int opacity) {
	if (!Node::init()) return false;
	const Rect window({}, director().windowSize());
	// A hole outside the window becomes an empty one at the origin: the second strip then covers
	// the whole window, and the others have no area and are skipped.
	const Rect clear = window.overlaps(hole) ? window.intersection(hole) : Rect();
	const Rect strips[] = {
		{0, 0, window.width, clear.y},
		{0, clear.top(), window.width, window.height - clear.top()},
		{0, clear.y, clear.x, clear.height},
		{clear.right(), clear.y, window.width - clear.right(), clear.height},
	};
	for (const Rect& strip : strips) {
		if (strip.width <= 0 || strip.height <= 0) continue;
		Node* shade = ColorLayer::create(Style::kBlack, opacity, strip.size());
		shade->setPosition(strip.origin());
		addChild(shade);
	}
	return true;
}
