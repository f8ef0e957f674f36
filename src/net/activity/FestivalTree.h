#pragma once

class qov_Stream;

// The tree of the festival, to which the main menu leads.
namespace MsgDealMgr { // tolua_export
void DealMsgChristmasTreeInfo(qov_Stream& body); // tolua_export
} // tolua_export
