#pragma once
#include <string>

namespace engine {
class Node;
}

// Covers the screen while the server's answer is awaited.
class WaitAniMgr {
public:
	static WaitAniMgr* GetInstance();

	// The reply with this id takes the cover away, or the time. The kind has no effect.
	void SetWaitAniByKey(int key, const std::string& text, int kind, float seconds);
	void RemoveWaitAnimation(int key); // when it waits for that one
	void ForceRemoveWaitAnimation(); // whatever is awaited
	void UpdateMsg(const std::string& text);
	void setLayerTarget(engine::Node* scene);
};
