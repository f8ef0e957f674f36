/*
 * Takes texts from the server and puts each where it belongs. A system line goes to the running
 * broadcast, the chat store and the open chat windows; the board's list is kept in the world
 * store, from which ShowAnnouncements fills its window; a login notice is laid over the login
 * screen. The table at the end ties each message to its handler.
 */
#include "net/main/Announcements.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/login/LoginNotifyLayer.h"
#include "control/dialogs/DialogOKCancel.h"
#include "data/records/Chat.h"
#include "data/stores/CChat.h"
#include "data/stores/CWorld.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/notices/BroadCastMgr.h"
#include "gameUI/social/chat/Channels.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/chat/ChatPage.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/MsgDealMgr.h"
#include <algorithm>

static const int kNoticeSize = 20; // of the font

void ShowAnnouncements() {
	constexpr int kFontSize = 22;
	if (LoginNotifyLayer* board = OpenWindow<LoginNotifyLayer>()) board->SetGameAnnounceText(WorldStore().announcements, kFontSize);
}

namespace MsgDealMgr {

void QueryDengLuGongGao(int) { QueryMsgHeader(Msg::kNoticeBoard); }
void QuerySysAnnounce() { QueryMsgHeader(Msg::kAnnouncePrize); }

void DealMsgSYSTips(qov_Stream& body) { TipText(body); }

void DealMsgWelcomeDialog(qov_Stream& body) { // nothing shows it
	// The string is present only after a 1, and is read just to be dropped.
	if (body.ReadByte() == 1) body.ReadString();
}

void DealMsgSYSAnoncement(qov_Stream& body) {
	ChatMsgNode line;
	line.channel = Channel::kSystem;
	line.text = body.ReadString();

	BroadCastMgr::GetInstance()->AddRadioTips(line.text);
	// The store keeps the line even when neither chat window is open to show it.
	ChatStore().AddChatMsg(line);
	if (ChatPage* chat = FindWindow<ChatPage>()) chat->addChatLine(line);
	if (ChatMiniShowLayer* strip = FindWindow<ChatMiniShowLayer>()) strip->addChatText(line);
}

void DealMsgCommonAnnouncement(qov_Stream& body) {
	std::vector<HelpInfo>& announcements = WorldStore().announcements;
	announcements.clear();
	ReadList(body, body.ReadByte(), [&](int) {
		HelpInfo& one = announcements.emplace_back();
		one.title = body.ReadString();
		one.text = body.ReadString();
		one.id = body.ReadByte();
		one.opType = body.ReadByte();
	});
	// The list is already stored, so when a dialog or a battle holds the board back,
	// ShowAnnouncements can still show it later.
	if (!IsWindowOpen<DialogOKCancel>() && !IsWindowOpen<BattleLayer>()) ShowAnnouncements();
}

void DealMsgBehalfAnnouncement(qov_Stream& body) {
	std::string text = body.ReadString();
	// A bar stands for a line break: "a|b" is shown as two lines.
	std::replace(text.begin(), text.end(), '|', '\n');

	LoginMainLayer* console = LoginMainLayer::Current();
	// Without a login screen no notice is created, and the text is dropped.
	LoginNotifyLayer* notice = console ? LoginNotifyLayer::create() : nullptr;
	if (!notice) return;
	notice->SetLogAnnounceText(text, kNoticeSize);
	notice->SetCallBack({console, &LoginMainLayer::onLoginNotifyCallBack});
	console->addChild(notice, 100);
}

static const Replies kAnnouncements{
	{Msg::kTip, DealMsgSYSTips},
	{Msg::kFailure, [](qov_Stream& body) { ReadResult(body); }},
	{Msg::kAnnouncement, DealMsgSYSAnoncement},
	{Msg::kWelcome, DealMsgWelcomeDialog},
	{Msg::kNoticeBoard, DealMsgCommonAnnouncement},
	{Msg::kLoginNotice, DealMsgBehalfAnnouncement},
};

}
