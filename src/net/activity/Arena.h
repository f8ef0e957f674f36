#pragma once

class qov_Stream;

namespace MsgDealMgr { // tolua_export
bool DealMsgArenaInfo(qov_Stream& body); // true when the arena's window is to be refreshed // tolua_export
void DealMsgSingleImmortal(qov_Stream& body); // the solo challenge and the bracket // tolua_export
void DealMsgRankList_QXZB(qov_Stream& body); // the contest's ranking; no message leads to it // tolua_export
} // tolua_export
