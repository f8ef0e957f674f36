#pragma once

// Dungeons, the tower and cultivation.
namespace MsgDealMgr { // tolua_export
void QueryCopy(int operation); // tolua_export
void QueryShiLianInfo(int operation); // the trial
} // tolua_export
