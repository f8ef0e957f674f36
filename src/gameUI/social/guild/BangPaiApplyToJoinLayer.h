#pragma once
#include "gameUI/social/guild/PlayerListDialog.h"

// Who wants to join the guild. An answered row goes at once.
class BangPaiApplyToJoinLayer : public PlayerListDialog {
public:
	static constexpr int kTag = 960; // in the guild window
	static constexpr int kListTag = 200;
	static BangPaiApplyToJoinLayer* create();
	BangPaiApplyToJoinLayer();
	bool init() override;

	void LoadData(const std::vector<ApplayInfo>& applications);

private:
	void Accept(int playerId);
	void AnswerAll(int button);

	WIDGET(Menu, m_bangpaiMenu);
};
