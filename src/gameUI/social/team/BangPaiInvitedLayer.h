#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct BrifHeroInfo;
struct FactionInviteInfo;

// Invitations to guilds, or requests of teams.
class BangPaiInvitedLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{51, 10};
	static BangPaiInvitedLayer* create();

	void LoadData(const std::vector<FactionInviteInfo>& invitations);
	void LoadData(const std::vector<BrifHeroInfo>& teamRequests);
};
