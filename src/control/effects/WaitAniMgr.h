#pragma once
#include "control/NodeSingleton.h"
#include <string>
#include <vector>

namespace engine {
class Label;
}

// Keys that no message has, for waits that other news with the answer's id mustn't end: who handles the answer does.
enum WaitKey {
	kWaitForPets = 0x10000, // until the positions of those that are left are known again
	kWaitForSortedBag
};

// Covers the screen while the server's answer is awaited. Requests are known by their message ids: the reply to any of them
// takes the cover away, or the time that the first one gave. While a WaitKey is awaited, only that takes it away.
class WaitAniMgr : public NodeSingleton<WaitAniMgr> { // tolua_export
public:
	static WaitAniMgr* GetInstance() { return NodeSingleton::GetInstance(); } // tolua_export
	bool init() override;

	void setLayerTarget(engine::Node* scene); // tolua_export
	void SetWaitAniByKey(int key, const std::string& text, int kind, float seconds); // the kind has no effect // tolua_export
	void RemoveWaitAnimation(int key); // tolua_export
	void ForceRemoveWaitAnimation(); // whatever is awaited // tolua_export
	void UpdateMsg(const std::string& text); // tolua_export
	bool IsShown() const { return m_panel; }

	bool touchBegan(const engine::Touch&) override { return true; }

private:
	bool IsAwaited(int key) const;
	void Uncover();

	std::vector<int> m_keys;
	engine::RefPtr<engine::Node> m_panel;
	engine::WeakPtr<engine::Label> m_text;
}; // tolua_export
