#pragma once

class qov_Stream;

// The server's clock, settings and announcements.
namespace MsgDealMgr { // tolua_export
void QueryHeartJump(); // tolua_export

void DealMsgSYSTime(qov_Stream& body); // tolua_export
} // tolua_export
