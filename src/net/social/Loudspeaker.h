#pragma once

class qov_Stream;

// A line that a player shouts to all servers.
namespace MsgDealMgr { // tolua_export
void DealAcrossSerMsgInfo(qov_Stream& body); // tolua_export
} // tolua_export
