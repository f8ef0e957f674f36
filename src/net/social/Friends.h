#pragma once
#include <string>

class qov_Stream;

// Msg::kSearchPlayer
namespace SearchOp {
enum {
	kByName = 1,
	kRecommend = 2,
};
}

// Friends, the blacklist, the couple, and finding other players.
namespace MsgDealMgr { // tolua_export
void QueryFriendList(); // tolua_export
void QueryAddFriend(int playerId); // tolua_export
void QuertDelFriend(int playerId); // tolua_export
void QueryCoupleInfo(); // tolua_export
void QueryBlackListInfo(); // tolua_export
void QueryAddBlack(int playerId); // tolua_export
void QueryDelBlack(int playerId); // tolua_export
void QuerySerchPlayer(const std::string& name); // tolua_export
void QueryRecommendPlayer(); // tolua_export
void QueryFriendEquip(int playerId, int slot); // tolua_export

void DealMsgFriendsList(qov_Stream& body); // tolua_export
void DealMsgAddFriends(qov_Stream& body); // tolua_export
void DealMsgAddBlack(qov_Stream& body); // tolua_export
bool DealMsgBlackList(qov_Stream& body); // false when it is empty // tolua_export
bool DealMsgCoupleInfo(qov_Stream& body); // false when there is none // tolua_export
void DealMsgSerchPlayer(qov_Stream& body); // tolua_export
int DealMsgFriendEquip(qov_Stream& body); // the slot, -1 when there is nothing to see // tolua_export
} // tolua_export
