#pragma once

// Escorts, mines and bosses.
namespace MsgDealMgr { // tolua_export
void QueryConvoyFinish(); // tolua_export
} // tolua_export
