#pragma once

// The server's clock, settings and announcements.
namespace MsgDealMgr { // tolua_export
void QueryHeartJump(); // tolua_export
} // tolua_export
