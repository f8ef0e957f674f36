#pragma once
#include "engine/Node.h"
#include <utility>

// One node of a class for the whole process, made on first use. It owns itself; the scene only borrows it. When the scene
// ends, so does the node: whoever asks next gets a fresh one, which waits for the next scene.
template <class T> class NodeSingleton : public engine::Node {
public:
	static T* GetInstance() {
		if (!s_instance) {
			s_instance = new T;
			s_instance->init();
		}
		return s_instance;
	}
	static bool HasInstance() { return s_instance; }
	static void FreeInstance() {
		if (s_instance) s_instance->removeFromParent();
		LetGo();
	}
	void cleanup() override {
		Node::cleanup();
		if (s_instance == this) LetGo();
	}

private:
	static void LetGo() {
		if (s_instance) std::exchange(s_instance, nullptr)->release();
	}
	inline static T* s_instance = nullptr;
};
