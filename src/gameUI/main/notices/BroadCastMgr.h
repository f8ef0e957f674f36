#pragma once
#include <string>

namespace engine {
class Node;
}

// The band in which announcements rise.
class BroadCastMgr {
public:
	static BroadCastMgr* GetInstance();

	void SetParentTarget(engine::Node* scene);
	void AddRadioTips(const std::string& text);
};
