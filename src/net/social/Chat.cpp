/*
 * Sends the player's chat lines and takes in those that arrive, along with the emoticon packs. The
 * first byte of a chat message is its channel, which sends it to the result, the private or the
 * public branch. A line is read whole, stored, and then added to the chat windows that are open.
 * What follows from the player's own line, such as the pause for the world, starts when that line
 * comes back and not when it is sent.
 */
#include "net/social/Chat.h"
#include "data/stores/CChat.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "gameUI/social/chat/Channels.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/chat/ChatPage.h"
#include "gameUI/social/friends/FriendChatPage.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/helpers/SystemHelper.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

constexpr int kWorldPause = 10; // seconds between two lines to the world

// ---- Requests

void QuerySendChatMsg(int channel, const std::string& text) {
	// kAll is sent as kWorld; other channels go out as they are.
	if (!text.empty()) RequestOf<4096>(Msg::kChat).Byte(channel == Channel::kAll ? Channel::kWorld : channel).FreeText(text).Send();
}

void QuerySendPriateMsg(int channel, int playerId, const std::string& text) {
	if (!text.empty()) RequestOf<2048>(Msg::kChat).Byte(channel).FreeText(text, 5).Byte(1).UInt(playerId).Send();
}

void QuerryBiaoqingbao() { Request(Msg::kEmoticons).Byte(EmoticonOp::kAll).Send(); }

// ---- Lines

static void DealPrivateLine(qov_Stream& body) {
	PcChatMsg line;
	line.sendId = int(body.ReadUInt());
	line.sendName = body.ReadString();
	line.sendVip = body.ReadByte();
	line.sendProf = body.ReadByte();
	line.sendSex = body.ReadByte();
	line.sendLv = body.ReadByte();
	line.sendTeamId = int(body.ReadUInt());
	line.sendFactionId = int(body.ReadUInt());
	line.revId = int(body.ReadUInt());
	line.time = body.ReadUInt();
	line.msg = body.ReadString();
	// The check for an empty text has to follow the filter, so that a line with nothing left is
	// neither stored nor shown.
	SystemHelper::FilterLimitedMsg(line.msg, false);
	if (line.msg.empty()) return;

	CSocial& social = Social();
	social.AddPcChatMsg(line.sendId, line.revId, line);
	social.UpdateTmpChatList(line.sendId, line);
	const SocialMainLayer* window = FindWindow<SocialMainLayer>();
	// The page is null unless the social window is open on the friends' chat. The unread state
	// below is updated in either case, after the line is stored.
	if (FriendChatPage* page = window ? window->OpenPage<FriendChatPage>() : nullptr) {
		page->AddChatLine(line);
		page->LoadFriendsData();
	}
	SocialMainLayer::UpdateUnreadMsgState();
}

static void DealPublicLine(int channel, qov_Stream& body) {
	ChatMsgNode line;
	line.channel = channel;
	line.sendId = int(body.ReadUInt());
	line.name = body.ReadString();
	line.value = body.ReadByte();
	line.profession = body.ReadByte();
	line.sex = body.ReadByte();
	line.titleId = body.ReadWord();
	line.headFrame = body.ReadWord();
	line.headPic = body.ReadWord();
	line.text = body.ReadString();
	if (line.text.empty()) return;

	CChat& store = ChatStore();
	const bool isOwn = line.sendId == MyHero().id;
	store.AddChatMsg(line);
	// Counted from the arrival of the player's own line; lines in other channels don't start it.
	if (isOwn && channel == Channel::kWorld) store.worldPause = Deadline::In(kWorldPause);
	if (ChatMiniShowLayer* strip = FindWindow<ChatMiniShowLayer>()) strip->addChatText(line);
	ChatPage* page = FindWindow<ChatPage>();
	if (!page) return;
	page->addChatLine(line);
	// Only the player's own line clears the input and starts the page's countdown, so other
	// people's lines don't disturb what is being typed.
	if (!isOwn) return;
	page->ResetSendText();
	page->SetCDTime();
}

void DealMsgChatInfo(qov_Stream& body) {
	switch (const int channel = body.ReadByte()) {
	case Channel::kResult:
		body.ReadByte();
		// Came is called for a failed result only; after a good one the echo is left alone.
		if (!ReadResult(body)) ChatStore().echo.Came();
		break;
	case Channel::kPrivate: return DealPrivateLine(body);
	// Every other channel number is taken as a public line and kept in it.
	default: return DealPublicLine(channel, body);
	}
}

// ---- Emoticon packs

void DealMsgBiaoqingbao(qov_Stream& body) {
	std::vector<int>& packs = MyHero().VecownBiaoqing;
	switch (body.ReadByte()) {
	case EmoticonOp::kAll:
		// The full list replaces the packs, while kNew adds a single one.
		packs.clear();
		ReadList(body, body.ReadWord(), [&](int) { packs.push_back(body.ReadWord()); });
		break;
	case EmoticonOp::kNew:
		packs.push_back(body.ReadWord());
		break;
	}
}

static const Replies kChat{{Msg::kChat, DealMsgChatInfo}, {Msg::kEmoticons, DealMsgBiaoqingbao}};

}
