#pragma once
#include "control/NodeSingleton.h"
#include <string>
#include <vector>

namespace engine {
class Label;
}

// Covers the screen while the server's answer is awaited. Requests are known by their message ids: the reply to any of them
// takes the cover away, or the time that the first one gave.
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
