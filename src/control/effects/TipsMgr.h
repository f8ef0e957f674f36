#pragma once
#include "control/NodeSingleton.h"
#include <deque>
#include <string>
#include <vector>

// Short messages in the middle of the screen. Each slides in, stays until two seconds after it was raised and slides away.
// They enter one after another; at most three have settled, the oldest gives way.
class TipsMgr : public NodeSingleton<TipsMgr> { // tolua_export
public:
	static TipsMgr* GetInstance() { return NodeSingleton::GetInstance(); } // tolua_export

	void SetParentTarget(engine::Node* scene); // tolua_export
	void SetCenterTip(const std::string& text); // tolua_export
	// Held back until after a battle.
	void SetDelayTips(const std::vector<std::string>& texts); // tolua_export
	void PlayDelayTips(); // tolua_export
	void ClearDelayTips(); // tolua_export

private:
	void EnterNext();
	void Arrive(engine::Node* tip);
	void Leave(engine::Node* tip);

	engine::WeakPtr<engine::Node> m_host;
	std::deque<std::string> m_queue;
	std::vector<std::string> m_held;
	std::vector<engine::WeakPtr<engine::Node>> m_settled; // oldest first
	bool m_entering = false;
}; // tolua_export
