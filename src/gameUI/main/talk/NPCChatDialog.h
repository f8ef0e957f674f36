#pragma once
#include "gameUI/main/talk/NPCChatBaseDialog.h"
#include <vector>

struct NpcChatData;

// An NPC's talk, with up to four answers.
class NPCChatDialog : public NPCChatBaseDialog {
public:
	static NPCChatDialog* create();
	bool init() override;

	void SetData(const NpcChatData& page);

private:
	void ChooseOption(int button);
	void CloseWindow() override;

	std::vector<int> m_optionIds;
};
