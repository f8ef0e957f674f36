/*
 * Turns a touch that passes the virtual hit test into a click callback, and fades a hidden child
 * picture, found by its tag, in and out to mark the object as selected.
 */
#include "world/map/MapObject.h"
#include "control/kit/Place.h"
#include "engine/Action.h"
#include <cmath>

using namespace engine;

static const float kPulseTime = 0.8f;
static const int kPulseOpacity = 200;
static const Size kHalfTile{65, 40};

MapObject::MapObject(Rect area, int priority) : m_area(area) {
	Node::setPriority(priority);
	setTouchEnabled(true);
}

bool MapObject::touchBegan(const Touch& touch) {
	const Point point = toNode(touch.location);
	if (!IsHit(point)) return false;
	m_clicked(this, point);
	return true;
}

// The rhombus is centred at (0, 40): (65, 40) gives 1 + 0 and is its right corner, while (65, 80)
// gives 1 + 1 and misses.
bool MapObject::IsOnTile(Point point) { return std::abs(point.x) / kHalfTile.width + std::abs(point.y - kHalfTile.height) / kHalfTile.height <= 1; }

Node* MapObject::AddSelection(const std::string& picture) {
	Node* selection = AddPicture(this, picture, {0, 0, Anchor::kBottom, 0, kSelectionTag});
	selection->setVisible(false);
	return selection;
}

void MapObject::SetSelectedEffect(bool isShown, bool isForever) {
	Node* selection = childByTag(kSelectionTag);
	if (!selection) return;
	selection->setVisible(isShown);
	// An endless pulse from an earlier call would otherwise go on beside the new one.
	selection->stopAllActions();
	if (!isShown) return;
	Action* pulse = action::sequence({action::fadeTo(kPulseTime, kPulseOpacity), action::fadeTo(kPulseTime, 0)});
	selection->runAction(isForever ? action::repeatForever(pulse) : pulse);
}
