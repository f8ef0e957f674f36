#pragma once

class qov_Stream;

// From the game login to the hero on the map.
namespace MsgDealMgr { // tolua_export
void QueryStartGame(int id, int heroId); // tolua_export

// After the result byte of Msg::kGameLogin and Msg::kStartGame.
void DealmsgAccountInfo(qov_Stream& body); // tolua_export
void DealMsgStartGame(qov_Stream& body); // tolua_export
} // tolua_export
