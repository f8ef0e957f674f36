/*
 * Opens a menu of actions on a listed player and handles the choices that belong to this page.
 * onCheckFriendInfo finds his record, brings it up to date from the map, copies it into a HeroData
 * and passes that with the actions to ShowPlayerMenu. Giving a gift takes two steps: OfferGift
 * asks first, and SendGift reads the player back from the question.
 */
#include "control/kit/AskPlayer.h"
#include "control/kit/PlayerMenu.h"
#include "control/text/PlainText.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "data/stores/DataMgr.h"
#include "gameUI/shop/welfare/FriendGavingLayer.h"
#include "gameUI/social/friends/Contact.h"
#include "gameUI/social/friends/FriendChatPage.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "net/social/FriendGift.h"
#include "net/social/Friends.h"
#include "net/social/Guild.h"
#include "shell/LuaMgr.h"
#include "shell/UserConfig.h"
#include "world/map/GameMap.h"

namespace {

enum {
	kTextNoGiftsHere = 23208,
	kTextReallyGive, // his name
	kTextJoinTeam = 26423,
	kTextInviteToTeam,
	kTextInviteToGuild,
	kTextAddFriend,
	kTextNoGift,
	kTextWriteMail,
	kTextJoinGuild = 26486,
	kTextRemoveFriend,
	kTextGift = 26527
};
constexpr int kGiftToken = 2919;
constexpr int kReviewServer = 2000; // its number; the scripts say whether it has gifts

// On a server other than 2000 the left side is already true and the scripts aren't asked. On 2000
// a value of 0 means no gifts.
bool HasGifts() { return UserConfig::GetInstance()->GetLastSelServerNum() != kReviewServer || LuaMgr::GetInstance()->executeReadInt("IS_SHOW_ZENGSONG") != 0; }

// A request to join needs both a guild on his side and none on ours: 7 against 0 asks to join,
// while 7 against 3 or 0 against 0 invites him.
void GuildUp(const HeroData& player) {
	if (player.FactionId > 0 && MyHero().FactionId == 0)
		MsgDealMgr::QueryBangPaiJoin(player.FactionId);
	else
		MsgDealMgr::QueryFactionInvite(player.id);
}

void RemoveFriend(const HeroData& player) {
	EndFriendship(player.id);
	MsgDealMgr::QueryFriendList();
}

// Of one who stands nearby the map knows best.
void TakeNews(FriendsData& player) {
	const GameMap* map = FindWindow<GameMap>();
	// Without an open map the index is -1, the same as for a player who isn't near, and the record
	// keeps its ids.
	const int index = map ? map->GetNearPlayerIdx(player.id) : -1;
	if (index < 0) return;
	player.teamId = map->getNearPlayer()[size_t(index)].TeamId;
	player.factionId = map->getNearPlayer()[size_t(index)].FactionId;
}

}

void FriendChatPage::onCheckFriendInfo(int playerId) {
	// This points into the stored list, so what TakeNews writes stays there after the menu has
	// closed.
	FriendsData* listed = FindPtrBy(&FriendsData::id, playerId, Stored());
	if (!listed || m_isFightMode) return;
	TakeNews(*listed);
	HeroData player;
	player.id = playerId;
	player.name = listed->name;
	player.TeamId = listed->teamId;
	player.FactionId = listed->factionId;

	DataMgr& data = *DataMgr::GetInstance();
	// The friend data is searched and not Stored(), which may hold the contacts, where a player
	// can be a friend or not.
	const bool isFriend = FindBy(&FriendsData::id, playerId, data.GetSocial().m_friendData) >= 0;
	const std::vector<PlayerAction> actions{
		{kTextViewPlayer, Players::View},
		{player.IsTeam() && !data.GetHero().IsTeam() ? kTextJoinTeam : kTextInviteToTeam, Players::TeamUp},
		{player.FactionId > 0 ? kTextJoinGuild : kTextInviteToGuild, GuildUp},
		{HasGifts() ? kTextGift : kTextNoGift, {this, &FriendChatPage::OfferGift}, HasGifts()},
		{isFriend ? kTextRemoveFriend : kTextAddFriend, isFriend ? RemoveFriend : Players::AddFriend},
		{kTextWriteMail, [](const HeroData& one) { WriteMailTo(one.name); }},
		{kTextVisitHome, Players::VisitHome},
	};
	ShowPlayerMenu(this, player, actions, {375, 50});
}

void FriendChatPage::OfferGift(const HeroData& player) {
	if (IsCrossServer()) return Tip(kTextNoGiftsHere);
	if (CountInBag(kGiftToken) > 0) {
		AskAbout(player.id, Str(kTextReallyGive, PlainText(player.name)), {this, &FriendChatPage::SendGift});
	} else {
		OpenWindow<FriendGavingLayer>();
		// The page itself sits in this window, so the removal comes last and nothing may use the
		// page after it.
		RemoveWindow<SocialMainLayer>();
	}
}

void FriendChatPage::SendGift(Node* question) { MsgDealMgr::QueryFriendGavingPay(PlayerOf(question)); }
