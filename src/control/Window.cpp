/*
 * Finds windows by their child tag in the current in-game layer and logs who holds a place.
 */
#include "control/Window.h"
#include "engine/Log.h"
#include "gameUI/main/layer/GameLayer.h"
#include <typeinfo>

engine::Node* InGameLayer() { return GameLayer::Current(); }

engine::Node* WindowAt(WindowPlace place) { return FindChild<engine::Node>(InGameLayer(), place.tag); }

void LogTaken(WindowPlace place) {
	// The place must be occupied, since the result is dereferenced unchecked.
	const engine::Node& holder = *WindowAt(place);
	LogInfo("a window doesn't open: its place %d is taken by %s", place.tag, typeid(holder).name());
}
