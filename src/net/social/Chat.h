#pragma once
#include <string>

class qov_Stream;

// Msg::kEmoticons
namespace EmoticonOp {
enum {
	kAll = 1,
	kNew = 2,
};
}

// Chat: what the player says, and emoticon packs. Texts come filtered; an empty one isn't sent.
namespace MsgDealMgr { // tolua_export
void QuerySendChatMsg(int channel, const std::string& text); // tolua_export
void QuerySendPriateMsg(int channel, int playerId, const std::string& text); // to one player // tolua_export
void QuerryBiaoqingbao(); // the emoticon packs // tolua_export

void DealMsgChatInfo(qov_Stream& body); // tolua_export
void DealMsgBiaoqingbao(qov_Stream& body); // tolua_export
} // tolua_export
