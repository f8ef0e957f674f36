/*
 * Plays by feeding touches and text into the engine at the middle of a node's box in the window,
 * after finding buttons by their tag down the tree.
 */
#include "desktop/Finger.h"
#include "control/Window.h"
#include "engine/EditBox.h"
#include "engine/Menu.h"
#include "engine/Touch.h"

using namespace engine;

namespace finger {

Point middle(const Rect& box) { return {box.x + box.width / 2, box.y + box.height / 2}; }
Point middle(const Node* node) { return middle(node->windowBox()); }

const MenuItem* findButton(const Node* page, int tag) {
	if (const auto* menu = dynamic_cast<const Menu*>(page))
		if (const MenuItem* item = menu->item(tag); item && item->isShown()) return item;
	const MenuItem* found = nullptr;
	for (const Node* child : page->children()) {
		if (const MenuItem* item = findButton(child, tag)) found = item;
		// Under InGameLayer a later child's match replaces an earlier one; elsewhere the first
		// ends the search.
		if (found && page != InGameLayer()) break; // of the windows, the one on top
	}
	return found;
}

void tap(Point at) {
	touches().began(0, at);
	touches().ended(0, at);
}

bool tap(const Node* page, int tag) {
	const MenuItem* button = page ? findButton(page, tag) : nullptr;
	if (button) tap(middle(button));
	return button;
}

void type(EditBox* box, const std::string& text) {
	// Emptied first, since the text is inserted.
	box->setText("");
	tap(middle(box));
	textInput().insert(text);
	textInput().done();
}

}
