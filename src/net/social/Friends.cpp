/*
 * Sends the requests about friends, the blacklist, the couple and the search for players, and
 * reads the replies into the social store. Another player's equipment goes to the other hero's
 * record instead. Several records look alike but order their fields differently, so each reader
 * fits its own message only. A successful addition doesn't touch the lists itself: it asks for the
 * list again, and that reply brings the new entry. The table at the end refreshes the social
 * window after the store has changed.
 */
#include "net/social/Friends.h"
#include "control/Page.h"
#include "control/kit/Follow.h"
#include "data/Lists.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "data/tables/DataConsts.h"
#include "gameUI/social/friends/SerchPlayerPage.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "net/Common.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/Request.h"

enum {
	kTextFriendAdded = 11615,
	kTextBlackAdded = 11617,
	kTextNobodyFound = 18802
};

namespace MsgDealMgr {

// ---- Requests

void QueryFriendList() { QueryMsgHeader(Msg::kFriendList); }
void QueryAddFriend(int playerId) { Request(Msg::kAddFriend).Byte(0).UInt(playerId).Send(); }
void QuertDelFriend(int playerId) { Request(Msg::kDeleteFriend).UInt(playerId).Send(); }
void QueryCoupleInfo() { QueryMsgHeader(Msg::kCouple); }
void QueryBlackListInfo() { QueryMsgHeader(Msg::kBlackList); }
void QueryAddBlack(int playerId) { Request(Msg::kAddBlack).UInt(playerId).Send(); }
void QueryDelBlack(int playerId) { Request(Msg::kDeleteBlack).UInt(playerId).Send(); }
void QuerySerchPlayer(const std::string& name) { Request(Msg::kSearchPlayer).Byte(SearchOp::kByName).Text(name).Send(); }
void QueryRecommendPlayer() { Request(Msg::kSearchPlayer).Byte(SearchOp::kRecommend).Send(); }
void QueryFriendEquip(int playerId, int slot) { Request(Msg::kFriendEquip).Byte(0).UInt(playerId).Byte(slot).Send(); }

// ---- Lists

static void ReadProfession(qov_Stream& body, FriendsData& player) {
	player.prof = body.ReadByte();
	// The name is looked up here, so every record that is read this way has it beside the number.
	player.profession = DataConsts::GetInstance()->GetProfNameBy5BaseIndex(player.prof);
}

static FriendsData ReadPlayer(qov_Stream& body) {
	FriendsData one;
	one.id = int(body.ReadUInt());
	one.name = body.ReadString();
	one.level = body.ReadByte();
	ReadProfession(body, one);
	one.sex = body.ReadByte();
	one.fightPower = int(body.ReadUInt());
	one.mapId = body.ReadWord();
	one.optVal = body.ReadWord();
	return one;
}

static FriendsData ReadFriend(qov_Stream& body) {
	// A friend's record is a blacklist record with three more numbers, so a change to ReadPlayer
	// alters how both lists are read.
	FriendsData one = ReadPlayer(body);
	one.teamId = int(body.ReadUInt());
	one.factionId = int(body.ReadUInt());
	one.QingMiDu = int(body.ReadUInt());
	return one;
}

static void KeepFriend(const FriendsData& one) {
	CSocial& social = Social();
	social.PutFriend(one.id, one);
	// Needs the friend to be in the list already, hence after PutFriend. The test for an empty
	// chat list keeps a repeated reply from adding the entry again.
	if (one.id == 0 && social.m_tmpChatFriend.empty() && social.FindFriend(0, social.m_friendData) >= 0) // the game's service, in editions that have it
		social.m_tmpChatFriend.push_back(one);
}

// Adds and replaces: nobody leaves the list this way.
void DealMsgFriendsList(qov_Stream& body) {
	std::vector<FriendsData> friends;
	ReadList(body, body.ReadByte(), [&](int) {
		FriendsData one = ReadFriend(body);
		// A record without a name is read to its end and then left out, so the next one still
		// starts in the right place.
		if (!one.name.empty()) friends.push_back(std::move(one));
	});
	for (const FriendsData& one : friends) KeepFriend(one);
	CSocial& social = Social();
	// Sorted after all entries are in, and before the change is announced.
	social.SortFriendList(social.m_friendData);
	social.SortFriendList(social.m_tmpChatFriend);
	OwnChanged(Own::kFriends);
}

bool DealMsgBlackList(qov_Stream& body) {
	std::vector<FriendsData> players;
	// Kept because it decides the result below: it counts the records sent, not those with a name,
	// so two nameless ones still return true with an empty list.
	int count = body.ReadByte();
	ReadList(body, count, [&](int) {
		FriendsData one = ReadPlayer(body);
		if (!one.name.empty()) players.push_back(std::move(one));
	});

	std::vector<FriendsData>& blackList = Social().m_blackList;
	blackList = std::move(players);
	// By now the stored list is already emptied; only the search page isn't given the empty list.
	if (count == 0) return false;
	if (SerchPlayerPage* page = FindWindow<SerchPlayerPage>()) page->LoadPlayer(SerchPlayerPage::kBlackList, blackList);
	return true;
}

bool DealMsgCoupleInfo(qov_Stream& body) {
	std::vector<FriendsData>& couple = Social().m_coupleData;
	// Cleared before the first byte is looked at, so a reply of 0 also removes the couple known so
	// far.
	couple.clear();
	if (body.ReadByte() == 0) return false;
	FriendsData& one = couple.emplace_back();
	// This record has no sex between profession and power, so ReadPlayer would read everything
	// behind the profession wrongly.
	one.id = int(body.ReadUInt());
	one.name = body.ReadString();
	one.level = body.ReadByte();
	ReadProfession(body, one);
	one.fightPower = int(body.ReadUInt());
	one.mapId = body.ReadWord();
	one.optVal = body.ReadWord();
	return true;
}

static void ShowList(SocialMainLayer::List list) {
	if (SocialMainLayer* window = FindWindow<SocialMainLayer>()) window->UpdateSocialList(list);
}

// ---- Answers

void DealMsgAddFriends(qov_Stream& body) {
	if (!ReadSuccess(body)) return;
	QueryFriendList();
	Tip(kTextFriendAdded);
}

void DealMsgAddBlack(qov_Stream& body) {
	if (!ReadSuccess(body)) return;
	Tip(kTextBlackAdded);
	QueryBlackListInfo();
}

static void ShowFoundPlayers(qov_Stream& body, int count) {
	std::vector<FriendsData> players;
	ReadList(body, count, [&](int) {
		// Here the level follows the sex and the name comes last, another order than in
		// ReadPlayer.
		FriendsData& one = players.emplace_back();
		one.id = int(body.ReadUInt());
		ReadProfession(body, one);
		one.sex = body.ReadByte();
		one.level = body.ReadByte();
		one.fightPower = int(body.ReadUInt());
		one.name = body.ReadString();
	});
	if (SerchPlayerPage* page = FindWindow<SerchPlayerPage>()) page->LoadPlayer(SerchPlayerPage::kSearch, players);
}

void DealMsgSerchPlayer(qov_Stream& body) {
	switch (body.ReadByte()) {
	case SearchOp::kByName:
		if (int count = body.ReadByte())
			ShowFoundPlayers(body, count);
		else
			Tip(kTextNobodyFound);
		break;
	case SearchOp::kRecommend:
		// Recommended players have a result before their count; a search by name starts with the
		// count, and 0 there means nobody was found.
		if (ReadResult(body)) ShowFoundPlayers(body, body.ReadByte());
		break;
	}
}

int DealMsgFriendEquip(qov_Stream& body) {
	if (body.ReadByte() != 0) return -1;
	int playerId = int(body.ReadUInt());
	int slot = body.ReadByte();
	// The slot is tested before anything is written, so one out of range leaves the other hero as
	// it was.
	if (slot >= HeroData::kEquipSlots) return -1;
	HeroData& other = Heroes().otherHero;
	other.id = playerId;
	ReadItemData(&other.equip.Write(slot), body);
	return slot;
}

// Functions that return a value are wrapped in lambdas that drop it, since a handler returns
// nothing.
static const Replies kFriends{
	{Msg::kFriendEquip, [](qov_Stream& body) { DealMsgFriendEquip(body); }},
	{Msg::kFriendList, [](qov_Stream& body) {
		 DealMsgFriendsList(body);
		 ShowList(SocialMainLayer::kFriends);
	 }},
	{Msg::kAddFriend, DealMsgAddFriends},
	{Msg::kCouple, [](qov_Stream& body) {
		 DealMsgCoupleInfo(body);
		 ShowList(SocialMainLayer::kCouples);
	 }},
	{Msg::kBlackList, [](qov_Stream& body) { DealMsgBlackList(body); }},
	{Msg::kAddBlack, DealMsgAddBlack},
	{Msg::kSearchPlayer, DealMsgSerchPlayer},
};

}
