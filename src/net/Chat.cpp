/*
 * Sends chat text and keeps the hero's list of emoticon packs in step with the server. Empty text
 * is never sent. QuerryBiaoqingbao asks for all packs; kChat leads the reply to
 * DealMsgBiaoqingbao, which changes the hero's own list.
 */
#include "net/Chat.h"
#include "data/stores/CHero.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

// ---- Requests

void QuerySendChatMsg(int channel, const std::string& text) {
	enum {
		kAll, // only a view
		kWorld
	};
	// Nobody can speak in the view of everything: text typed there (0) goes out on the world
	// channel (1).
	if (!text.empty()) RequestOf<4096>(Msg::kChat).Byte(channel == kAll ? kWorld : channel).FreeText(text).Send();
}

void QuerySendPriateMsg(int channel, int playerId, const std::string& text) {
	if (!text.empty()) RequestOf<2048>(Msg::kChat).Byte(channel).FreeText(text, 5).Byte(1).UInt(playerId).Send();
}

void QueryAcrossSerChatMsg(int itemId, const std::string& text, int option1, int option2) {
	if (!text.empty()) RequestOf<4096>(Msg::kUseCard).Word(itemId).FreeText(text, 2).Byte(option1).Byte(option2).Send();
}

void QuerryBiaoqingbao() { Request(Msg::kEmoticons).Byte(EmoticonOp::kAll).Send(); }

// ---- Emoticon packs

void DealMsgBiaoqingbao(qov_Stream& body) {
	std::vector<int>& packs = MyHero().VecownBiaoqing;
	switch (body.ReadByte()) {
	case EmoticonOp::kAll:
		// The full list replaces the old one, so asking again adds no pack twice.
		packs.clear();
		ReadList(body, body.ReadWord(), [&](int) { packs.push_back(body.ReadWord()); });
		break;
	case EmoticonOp::kNew:
		packs.push_back(body.ReadWord());
		break;
	}
}

static const Replies kChat{{Msg::kEmoticons, DealMsgBiaoqingbao}};

}
