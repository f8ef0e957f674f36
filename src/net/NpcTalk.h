#pragma once
#include <string>

class qov_Stream;
namespace engine {
class Node;
}

// Talks with NPCs.
namespace MsgDealMgr { // tolua_export
void QueryNpcChatOpen(int npcId, int key, int option); // the key is NPCData::serialNum // tolua_export
void QueryNpcChatOption(int optionId); // tolua_export
void QueryNpcChatTask(int questId); // tolua_export
// What an NPC asked the player to type.
void QuerySendPassWord(const std::string& text); // tolua_export
void QuerySendPassWord(const std::string& text1, const std::string& text2); // tolua_export
// The code of a gift, for event 8 (net/Welfare.cpp). It stands here so that scripts' numbers come to it.
void QuerySendPassWord(int event, const std::string& code); // tolua_export

void DealMsgNpcChat(engine::Node* gameLayer, qov_Stream& body); // tolua_export
} // tolua_export
