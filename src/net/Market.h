#pragma once

// Shops, trades and payments.
namespace MsgDealMgr { // tolua_export
void QueryZhiGouInfo(int operation); // tolua_export
void QueryAcceptTrade(int accept); // tolua_export
} // tolua_export
