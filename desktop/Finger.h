#pragma once
#include "engine/Node.h"
#include <string>

namespace engine {
class EditBox;
class MenuItem;
}

// For whoever plays without hands: the road, and the tests.
namespace finger {

engine::Point middle(const engine::Rect& box);
engine::Point middle(const engine::Node* node); // in the window
const engine::MenuItem* findButton(const engine::Node* page, int tag); // one that is shown; null

void tap(engine::Point at);
bool tap(const engine::Node* page, int tag); // false: there is no such button, or no page
void type(engine::EditBox* box, const std::string& text); // in place of what it holds

template <class T> T* find(const engine::Node* parent, int index = 0) { // of its children; null
	for (engine::Node* child : parent->children())
		if (auto* found = dynamic_cast<T*>(child); found && index-- == 0) return found;
	return nullptr;
}

template <class T> T* findBelow(const engine::Node* parent) { // the first, however deep; null
	for (engine::Node* child : parent->children()) {
		if (auto* found = dynamic_cast<T*>(child)) return found;
		if (T* found = findBelow<T>(child)) return found;
	}
	return nullptr;
}

}
