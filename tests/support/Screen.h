#pragma once
#include "engine/Node.h"
#include <string>
#include <vector>

namespace engine {
class MenuItem;
}

// What is on the screen, for those who play without knowing the windows.

template <class Act> void ForEachNode(engine::Node* node, const Act& act) {
	if (!node) return;
	act(node);
	for (engine::Node* child : node->children()) ForEachNode(child, act);
}

std::string Describe(const engine::Node* node); // its class and tag
std::vector<engine::MenuItem*> ButtonsOf(engine::Node* window); // those that are shown and enabled
std::vector<engine::Node*> StandingWindows(); // in the in-game layer, and among the managers' nodes in the scene
bool DoesMapTakeTouches();
