/*
 * Compares the areas of a root's direct sprite and nine-slice children, mapped through the root's
 * transform.
 */
#include "gameUI/activity/PanelGround.h"
#include "engine/NineSlice.h"
#include "engine/Sprite.h"

using namespace engine;

Rect GroundOf(const Node* root) {
	Rect ground;
	for (const Node* child : root->children()) {
		const Rect box = root->toParent().apply(child->box());
		const bool isPicture = dynamic_cast<const Sprite*>(child) || dynamic_cast<const NineSlice*>(child);
		// Of equal areas the first child wins.
		if (isPicture && box.width * box.height > ground.width * ground.height) ground = box;
	}
	return ground;
}
