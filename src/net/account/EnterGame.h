#pragma once
#include <string>

class qov_Stream;

// From the game login to the hero on the map, and on to another server.
namespace MsgDealMgr { // tolua_export
std::string QueryGameLogin(int accountId, const std::string& ticket, const std::string& clientVersion, int serverId, const std::string& extra); // answers the frame, as QueryACLogin does // tolua_export
void QueryStartGame(int id, int heroId); // tolua_export

// After the result byte of Msg::kGameLogin and Msg::kStartGame.
void DealmsgAccountInfo(qov_Stream& body); // tolua_export
void DealMsgStartGame(qov_Stream& body); // tolua_export
void DealMsgCrossServer(qov_Stream& body); // tolua_export
} // tolua_export
