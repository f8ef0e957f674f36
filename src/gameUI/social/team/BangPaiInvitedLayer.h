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
	enum Subject {
		kGuilds,
		kTeams
	};
	static BangPaiInvitedLayer* create();
	static void Update(Subject subject); // after each change of its list; so also the menu's button
	bool init() override;

	void LoadData(const std::vector<FactionInviteInfo>& invitations);
	void LoadData(const std::vector<BrifHeroInfo>& teamRequests);

private:
	ObjScrollView* NewList(Subject subject, int title);
	template <int Answer> void AnswerGuild(int guildId);
	template <int Answer> void AnswerTeam(int playerId);

	WIDGET(Menu, m_bangpaiMenu);
	WIDGET(Label, text_title);
	Subject m_subject = kGuilds;
};
