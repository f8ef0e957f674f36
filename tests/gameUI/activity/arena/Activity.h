#pragma once
#include "engine/Menu.h"
#include "tests/gameUI/activity/daily/DailyTest.h"

// Those of that class in and below the node, in the order of drawing.
template <class T> std::vector<T*> AllIn(engine::Node* node) {
	std::vector<T*> found;
	ForEachNode(node, [&](engine::Node* one) {
		if (T* match = dynamic_cast<T*>(one)) found.push_back(match);
	});
	return found;
}

// Whether the player sees a button with that tag.
inline bool Offers(engine::Node* page, int tag) {
	const std::vector<engine::MenuItem*> buttons = ButtonsOf(page);
	return std::any_of(buttons.begin(), buttons.end(), [tag](const engine::MenuItem* button) { return button->tag() == tag; });
}
