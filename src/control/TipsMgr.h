#pragma once
#include <string>
#include <vector>

// Short messages in the middle of the screen.
class TipsMgr {
public:
	static TipsMgr* GetInstance();

	void SetCenterTip(const std::string& text);
	// Held back until after a battle.
	void SetDelayTips(const std::vector<std::string>& texts);
	void PlayDelayTips();
};
