#pragma once
#include "gameUI/main/NPCChatBaseDialog.h"

struct NpcChatData;

// An NPC's talk, with up to four answers.
class NPCChatDialog : public NPCChatBaseDialog {
public:
	static NPCChatDialog* create();

	void SetData(const NpcChatData& page);
};
