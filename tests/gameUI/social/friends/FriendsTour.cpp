/*
 * Builds the friends, mail and player search windows for the tour. Each row of kFriends pairs a
 * name with a function that first brings the game into the wanted state and then returns the node
 * to show. The two templates below take the page or view as a parameter, so that two rows can
 * share one builder.
 */
#include "gameUI/social/friends/Contact.h"
#include "gameUI/social/friends/EmailPage.h"
#include "gameUI/social/friends/FriendChatPage.h"
#include "gameUI/social/friends/SerchPlayerPage.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "gameUI/social/friends/SocialSystemPage.h"
#include "tests/gameUI/social/Social.h"
#include "tests/support/Tour.h"

static constexpr int kPlum = 503;

// Both players' lines are sent before the window opens, and one more comes from player 501, so
// SelFrirendById has to pick kPlum's talk out of two. The page is selected first, as the chat is
// then looked up on the open page.
template <int Page> static engine::Node* Talking(GameTest& game) {
	const sample::Hero& hero = game.Play();
	hero.Send(26, PrivateLine(kPlum, "Plum", int(hero.id), "Shall we go fishing? The lake is at its best today. [E2]"));
	hero.Send(26, PrivateLine(int(hero.id), hero.name, kPlum, "[Vclip,3][/V]Gladly"));
	hero.Send(26, PrivateLine(501, "Little Fox", int(hero.id), "Psst"));
	SocialMainLayer* window = Opens<SocialMainLayer>(game);
	if (!window) return nullptr;
	window->SelPageByIndex(Page);
	window->OpenPage<FriendChatPage>()->SelFrirendById(kPlum);
	return window->OpenPage();
}

template <int View> static engine::Node* Searching(GameTest& game) {
	if (SerchPlayerPage* page = OpenWindow<SerchPlayerPage>()) page->SetSerchType(View);
	return Opens<SerchPlayerPage>(game);
}

static const Tour kFriends{
	TourRow{"SocialMainLayer", Opens<SocialMainLayer>}.Keeps("Kept until", "a mail that came anew"),
	{"EmailPage_writing", [](GameTest& game) {
		 WriteMailTo("Plum");
		 return FindChild<EmailPage>(Opens<SocialMainLayer>(game), EmailPage::kTag);
	 }},
	TourRow{"FriendChatPage_contacts", Talking<SocialMainLayer::kContactsPage>}.Keeps("", "each opening brings lines of its own"),
	TourRow{"FriendChatPage_friends", Talking<SocialMainLayer::kFriendsPage>}.Keeps("", "likewise"),
	TourRow{"SerchPlayerPage_search", Searching<SerchPlayerPage::kSearch>}.Changes({-1}, "in the other view it adds to the black list"),
	{"SerchPlayerPage_blacklist", Searching<SerchPlayerPage::kBlackList>},
	{"SocialSystemPage", Opens<SocialSystemPage>},
};
