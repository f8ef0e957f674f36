/*
 * Opens the social window on the page that a caller needs and hands that page the player's data.
 * OpenSocialPage returns null when no window comes up, so both callers check it before they touch
 * the page. EndFriendship opens nothing: it changes the stored lists and refreshes the window if
 * there is one.
 */
#include "gameUI/social/friends/Contact.h"
#include "data/Lists.h"
#include "data/records/Hero.h"
#include "data/stores/CSocial.h"
#include "gameUI/social/friends/EmailPage.h"
#include "gameUI/social/friends/FriendChatPage.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "net/social/Friends.h"

template <class Page> static Page* OpenSocialPage(SocialMainLayer::Page page) {
	auto* window = OpenWindow<SocialMainLayer>();
	if (!window) return nullptr;
	window->SetFirstEnter(false);
	if (window->GetSelectedPage() != page) window->SelPageByIndex(page);
	return window->OpenPage<Page>();
}

void WriteMailTo(const std::string& name) {
	auto* page = OpenSocialPage<EmailPage>(SocialMainLayer::kMailPage);
	if (!page) return;
	page->ShowEmailPage(true);
	page->SetPostName(name);
}

void ChatWith(const PcChatMsg& player) {
	// The store comes first: SelFrirendById looks the id up in the stored list and does nothing
	// when it isn't there.
	Social().UpdateTmpChatList(player.sendId, player);
	if (auto* page = OpenSocialPage<FriendChatPage>(SocialMainLayer::kContactsPage)) page->SelFrirendById(player.sendId);
}

void ChatWithHero(const HeroData& player) {
	PcChatMsg contact;
	contact.sendId = player.id;
	contact.sendName = player.name;
	contact.sendLv = player.level;
	contact.sendProf = player.professional;
	contact.sendSex = player.sex;
	ChatWith(contact);
}

void EndFriendship(int playerId) {
	constexpr int kStranger = -1;
	MsgDealMgr::QuertDelFriend(playerId);
	CSocial& social = Social();
	if (const int index = FindBy(&FriendsData::id, playerId, social.m_friendData); index >= 0) social.m_friendData.erase(social.m_friendData.begin() + index);
	// A recent contact stays listed and only loses his role.
	if (FriendsData* contact = FindPtrBy(&FriendsData::id, playerId, social.m_tmpChatFriend)) contact->roleType = kStranger;
	if (auto* window = FindWindow<SocialMainLayer>()) window->UpdateSocialList(SocialMainLayer::kFriends);
}
