#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// Mails, contacts, friends, master and apprentices, marriage.
class SocialMainLayer : public TabWindow {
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
	void SetFirstEnter(bool isFirst); // without new mails it turns to the contacts by itself
};
