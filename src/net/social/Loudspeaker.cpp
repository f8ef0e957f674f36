/*
 * Sends a player's line to all servers and takes in the lines that arrive from them. An incoming
 * line is read, filtered, formatted, added to the chat store's cross-server list and then scrolled
 * on the game layer.
 */
#include "net/social/Loudspeaker.h"
#include "control/text/PlainText.h"
#include "data/Texts.h"
#include "data/stores/CChat.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/Replies.h"
#include "shell/helpers/SystemHelper.h"
#include "shell/link/Request.h"

static const int kTextServer = kTextVipMark; // it stands before a VIP level and before a server's number

void MsgDealMgr::QueryAcrossSerChatMsg(int itemId, const std::string& text, int option1, int option2) {
	if (!text.empty()) RequestOf<4096>(Msg::kUseCard).Word(itemId).FreeText(text, 2).Byte(option1).Byte(option2).Send();
}

void MsgDealMgr::DealAcrossSerMsgInfo(qov_Stream& body) {
	AllSerMsgInfo line;
	line.sendId = int(body.ReadUInt());
	line.name = body.ReadString();
	line.serverNum = body.ReadByte();
	line.text = body.ReadString();
	line.colorKind = body.ReadByte();
	line.bannerStyle = body.ReadByte();
	// Filtered before the test, so a line that the filter leaves empty is neither stored nor
	// scrolled.
	SystemHelper::FilterLimitedMsg(line.text, false);
	if (line.text.empty()) return;

	// From server 0 it reads "[c4]Ann[/c]:hi"; from server 12 the label, "12 " and the name stand
	// together inside the colour.
	if (line.serverNum == 0)
		line.showText = Format("[c4]%s[/c]:%s", PlainText(line.name), line.text);
	else
		line.showText = Format("[c4]%s%d %s:[/c]%s", Str(kTextServer), line.serverNum, PlainText(line.name), line.text);
	// Stored even without a game layer, which only the scrolling needs.
	ChatStore().CrossServerMsgList.push_back(line);
	if (GameLayer* layer = GameLayer::Current()) layer->reStarScroll(line.colorKind, line.bannerStyle);
}

static const Replies kLoudspeaker{{Msg::kCrossServerChat, MsgDealMgr::DealAcrossSerMsgInfo}};
