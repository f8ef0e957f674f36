#pragma once
#include <string>

// The band in which announcements rise.
class BroadCastMgr {
public:
	static BroadCastMgr* GetInstance();

	void AddRadioTips(const std::string& text);
};
