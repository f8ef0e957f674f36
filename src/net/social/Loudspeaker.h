#pragma once
#include <string>

class qov_Stream;

// A line that a player shouts to all servers. Its text comes filtered; an empty one isn't sent.
namespace MsgDealMgr { // tolua_export
void QueryAcrossSerChatMsg(int itemId, const std::string& text, int option1, int option2); // costs that item // tolua_export

void DealAcrossSerMsgInfo(qov_Stream& body); // tolua_export
} // tolua_export
