#pragma once

class qov_Stream;

// The server's clock, and the heartbeat that keeps the connection.
namespace MsgDealMgr { // tolua_export
void QuerySYSTime(); // tolua_export
void QueryHeartJump(); // tolua_export

void DealMsgSYSTime(qov_Stream& body); // tolua_export
} // tolua_export
