/*
 * Tells tests what stands on the screen, by walking the live scene: how a node is called, which
 * buttons can be pressed, which windows are open and whether a tap gets through to the map. The
 * first three only look; the last sends real touches and cancels them.
 */
#include "tests/support/Screen.h"
#include "boot/ResourceLoadLayer.h"
#include "boot/login/LoginMainLayer.h"
#include "engine/Director.h"
#include "engine/Menu.h"
#include "world/map/GameMap.h"
#include "world/map/MapObject.h"
#include <algorithm>
#include <cxxabi.h>
#include <memory>

using namespace engine;

std::string Describe(const Node* node) {
	// The demangled name is allocated with malloc, hence free as the deleter.
	const std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(typeid(*node).name(), nullptr, nullptr, nullptr), std::free);
	return name.get() + (" (tag " + std::to_string(node->tag()) + ')');
}

std::vector<MenuItem*> ButtonsOf(Node* window) {
	std::vector<MenuItem*> buttons;
	ForEachNode(window, [&](Node* node) {
		if (auto* button = dynamic_cast<MenuItem*>(node); button && button->isEnabled() && button->isShown()) buttons.push_back(button);
	});
	return buttons;
}

std::vector<Node*> StandingWindows() {
	std::vector<Node*> windows;
	if (InGameLayer()) windows = InGameLayer()->children();
	// The game layer is left out because its children have been taken already.
	for (Node* child : director().scene()->children())
		if (dynamic_cast<LayerEx*>(child) && !dynamic_cast<ResourceLoadLayer*>(child) && !dynamic_cast<LoginMainLayer*>(child) && child != InGameLayer()) windows.push_back(child);
	return windows;
}

// A node on the map that is asked just before it gets a tap at one of a few places.
bool DoesMapTakeTouches() {
	struct Probe : Node {
		bool touchBegan(const Touch&) override { return isTouched = true; }
		bool isTouched = false;
	};
	GameMap* map = FindWindow<GameMap>();
	if (!map || !map->isShown() || !touches().has(map)) return false;
	// This reference keeps the probe alive after it leaves the map, so that its answer can still
	// be read.
	const RefPtr<Probe> probe = Create<Probe>();
	probe->setPriority(map->priority() - 1);
	probe->setTouchEnabled(true);
	map->addChild(probe);
	std::vector<Node*> objects; // a manor is paved with them
	std::copy_if(map->children().begin(), map->children().end(), std::back_inserter(objects), [](Node* child) { return dynamic_cast<MapObject*>(child); });
	// Otherwise an object lying at one of the points could take the tap before the probe.
	for (Node* object : objects) object->setTouchEnabled(false);
	for (Point at : {Point{560, 280}, Point{380, 400}, Point{640, 200}}) {
		if (!probe->isTouched) touches().began(0, at);
		// Ends the touch after each try, so that the next point starts with no finger down.
		touches().cancelAll();
	}
	for (Node* object : objects) object->setTouchEnabled(true);
	probe->removeFromParent();
	return probe->isTouched;
}
