#pragma once
#include "gameUI/main/NPCChatBaseDialog.h"

class qov_Stream;

// An NPC offers a quest, or takes a finished one and shows its rewards.
class NPCChatTaskDialog : public NPCChatBaseDialog {
public:
	static NPCChatTaskDialog* create();

	void DealTaskNetMsg(qov_Stream& body);
	void CreateGuideArrow(); // points at the button
};
