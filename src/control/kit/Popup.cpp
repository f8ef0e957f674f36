#include "control/kit/Popup.h"
#include "control/ScreenMgr.h"
#include "control/Window.h"
#include <algorithm>

using namespace engine;

constexpr int kPopupZ = 3000; // pages stand at up to 1000
constexpr int kAhead = 7; // buttons in rows are up to 6 ahead of their page

// What stands in the in-game layer or in a scene. Before it is added there, a window has no parent.
static Node* WindowOf(Node* node) {
	const Node* layer = InGameLayer();
	while (node != layer && node->parent() && node->parent() != layer && !(node->isRunning() && !node->parent()->parent())) node = node->parent();
	return node;
}

void ShowPopup(Node* opener, Node* popup) {
	Node* window = WindowOf(opener);
	int priority = popup->priority();
	for (const Node* node = opener; node != window->parent(); node = node->parent()) priority = std::min(priority, node->priority() - kAhead);
	popup->setPriority(priority);
	popup->setCoversBelow(true);
	popup->setPosition(window->toNode(popup->position()));
	window->addChild(popup, kPopupZ);
}

void ShowPopup(Node* opener, Node* popup, Point at) {
	popup->setPosition(ScreenMgr::GetInstance()->GetRelativePointByCenterUI(at));
	ShowPopup(opener, popup);
}
