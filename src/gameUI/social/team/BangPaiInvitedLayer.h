#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

class ObjScrollView;
struct BrifHeroInfo;
struct FactionInviteInfo;

// Invitations to guilds, or requests of teams. It closes when the last is answered.
class BangPaiInvitedLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{51, 10};
	static BangPaiInvitedLayer* create();
	bool init() override;

	void LoadData(const std::vector<FactionInviteInfo>& invitations);
	void LoadData(const std::vector<BrifHeroInfo>& teamRequests);

private:
	ObjScrollView* NewList(int title);
	template <int Answer> void AnswerGuild(int guildId);
	template <int Answer> void AnswerTeam(int playerId);

	WIDGET(Menu, m_bangpaiMenu);
	WIDGET(Label, text_title);
};
