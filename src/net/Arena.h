#pragma once

class qov_Stream;

namespace MsgDealMgr { // tolua_export
bool DealMsgArenaInfo(qov_Stream& body); // true when the arena's window is to be refreshed // tolua_export
} // tolua_export
