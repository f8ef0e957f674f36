#pragma once
#include "control/LayerEx.h"

struct HeroData;

// The players nearby who could join the team. Each can be invited once.
class TeamInvitedLayer : public LayerEx {
public:
	static TeamInvitedLayer* create();
	bool init() override;

	void LoadData(const std::vector<HeroData>& players);

private:
	void Invite(int playerId);

	WIDGET(Menu, m_bangpaiMenu);
	WIDGET(Label, text_title);
};
