#pragma once
#include <string>

class qov_Stream;
namespace engine {
class Node;
}

// Msg::kNpcTalk: what an NPC shows. The player's answer repeats it, then says how many values follow, each behind its NpcValue.
namespace NpcOp {
enum {
	kSay = 1, // also the answer with typed texts, and a deal in a shop
	kOptions = 2,
	kShop = 4,
	kNotice = 5,
	kAskText = 9,
	kPrompt = 32,
	kQuest = 38,
	kCollect = 40,
	kTrackerGuide = 41,
	kStoryLine = 42,
	kQuestion = 43,
	kFoundGuild = 45,
	kChallengeLord = 46, // of the tower
	kOpenGuild = 48,
	kOpenPetDungeons = 49,
	kOpenDungeons = 50,
};
}

// What comes next in an answer.
namespace NpcValue {
enum {
	kNumber = 0, // four bytes
	kText = 1,
};
}

// Talks with NPCs.
namespace MsgDealMgr { // tolua_export
void QueryNpcChatOpen(int npcId, int key, int option); // the key is NPCData::serialNum // tolua_export
void QueryNpcChatOption(int optionId); // tolua_export
void QueryNpcChatTask(int questId); // tolua_export
// What an NPC asked the player to type.
void QuerySendPassWord(const std::string& text); // tolua_export
void QuerySendPassWord(const std::string& text1, const std::string& text2); // tolua_export
// The code of a gift, for WelfareEvent::kGiftCode (net/shop/Welfare.cpp). It stands here so that scripts' numbers come to it.
void QuerySendPassWord(int event, const std::string& code); // tolua_export

void DealMsgNpcChat(engine::Node* gameLayer, qov_Stream& body); // tolua_export
} // tolua_export
