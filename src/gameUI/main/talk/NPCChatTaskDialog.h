#pragma once
#include "gameUI/main/talk/NPCChatBaseDialog.h"
#include <string>

class qov_Stream;

// An NPC offers a quest, or takes a finished one and shows its rewards.
class NPCChatTaskDialog : public NPCChatBaseDialog {
public:
	static NPCChatTaskDialog* create();
	bool init() override;

	void DealTaskNetMsg(qov_Stream& body);
	void CreateGuideArrow(); // points at the button

private:
	void ShowRewards(const std::string& list);
	void Answer();
	void CloseWindow() override { removeFromParent(); }
	bool touchBegan(const engine::Touch& touch) override;

	int m_questId = 0;
	bool m_isFinish = false;
};
