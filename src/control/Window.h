#pragma once
#include "engine/Node.h"
#include "shell/link/PageRequests.h"

// Where a window lives: its child tag in the in-game layer, and its z there. Each window states it:
//   static constexpr WindowPlace kPlace{35, 10};
struct WindowPlace {
	int tag;
	int z;
};

engine::Node* InGameLayer(); // null before the game is entered

// A page in its window. Null also when another class stands under the tag.
template <class T> T* FindChild(const engine::Node* parent, int tag) { return parent ? parent->childByTag<T>(tag) : nullptr; }

// What its parent was made with. A script may have taken it out: then a new one that nobody sees. Pages have their own (LayerEx.h).
template <class T = engine::Node> T* ChildIn(const engine::Node* parent, int tag) {
	T* child = FindChild<T>(parent, tag);
	return child ? child : T::create();
}

template <class T> T* FindWindow() { return FindChild<T>(InGameLayer(), T::kPlace.tag); }

// Scripts put windows of their own into the same places. These three go by the tag alone, whatever class stands there.
engine::Node* WindowAt(WindowPlace place);
void LogTaken(WindowPlace place); // by whom
template <class T> bool IsWindowOpen() { return WindowAt(T::kPlace); }
template <class T> void RemoveWindow() {
	if (engine::Node* open = WindowAt(T::kPlace)) open->removeFromParent();
}

// The open one, or a new one. Null when it can't be made, and while another window holds its place.
template <class T> T* OpenWindow() {
	if (engine::Node* open = WindowAt(T::kPlace)) {
		T* window = dynamic_cast<T*>(open);
		if (!window) LogTaken(T::kPlace);
		return window;
	}
	engine::Node* layer = InGameLayer();
	PageRequests requests;
	T* window = layer ? T::create() : nullptr;
	if (!window) return nullptr;
	layer->addChild(window, T::kPlace.z, T::kPlace.tag);
	requests.BelongTo(window);
	return window;
}
