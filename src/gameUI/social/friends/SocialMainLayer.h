#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Mails, contacts, friends, master and apprentices, marriage.
class SocialMainLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{47, 10};
	static SocialMainLayer* create();

	enum List {
		kFriends = 11,
		kMasters,
		kCouples,
		kBlackList,
		kMails
	};
	void UpdateSocialList(int list); // shows it anew
};
