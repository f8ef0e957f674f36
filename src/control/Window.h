#pragma once
#include "engine/Node.h"

// Where a window lives: its child tag in the in-game layer, and its z there. Each window states it:
//   static constexpr WindowPlace kPlace{35, 10};
struct WindowPlace {
	int tag;
	int z;
};

engine::Node* InGameLayer(); // null before the game is entered

// A page in its window. Null also when another class stands under the tag.
template <class T> T* FindChild(const engine::Node* parent, int tag) { return parent ? parent->childByTag<T>(tag) : nullptr; }

template <class T> T* FindWindow() { return FindChild<T>(InGameLayer(), T::kPlace.tag); }

// The open one, or a new one; null when it can't be opened.
template <class T> T* OpenWindow() {
	if (T* open = FindWindow<T>()) return open;
	engine::Node* layer = InGameLayer();
	T* window = layer ? T::create() : nullptr;
	if (window) layer->addChild(window, T::kPlace.z, T::kPlace.tag);
	return window;
}

template <class T> void RemoveWindow() {
	if (T* open = FindWindow<T>()) open->removeFromParent();
}
