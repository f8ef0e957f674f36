#pragma once

// Escorts, mines and bosses.
namespace MsgDealMgr { // tolua_export
void QueryConvoyFinish(); // tolua_export
void QueryConvoyGoldInfo(); // where the next mine is // tolua_export
} // tolua_export
