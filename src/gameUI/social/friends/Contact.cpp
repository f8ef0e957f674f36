#include "gameUI/social/friends/Contact.h"
#include "data/stores/CSocial.h"
#include "data/stores/DataMgr.h"
#include "gameUI/social/friends/EmailPage.h"
#include "gameUI/social/friends/FriendChatPage.h"
#include "gameUI/social/friends/SocialMainLayer.h"

static const int kContactsTab = 3; // as the tab bar reports it

void WriteMailTo(const std::string& name) {
	auto* page = FindChild<EmailPage>(OpenWindow<SocialMainLayer>(), EmailPage::kTag);
	if (!page) return;
	page->ShowEmailPage(true);
	page->SetPostName(name);
}

void ChatWith(const PcChatMsg& player) {
	DataMgr::GetInstance()->GetSocial().UpdateTmpChatList(player.sendId, player);
	auto* window = OpenWindow<SocialMainLayer>();
	if (!window) return;
	window->RadioCallBack(kContactsTab);
	if (auto* page = FindChild<FriendChatPage>(window, FriendChatPage::kTag)) page->SelFrirendById(player.sendId);
}
