/*
 * Names the treasure map's operations and declares its request and its reply handler.
 */
#pragma once

class qov_Stream;

// Msg::kTreasureMap
namespace TreasureOp {
enum {
	kState = 1,
	kSearch = 2,
	kDig = 3,
};
}

namespace MsgDealMgr { // tolua_export
void QueryCangBaotuInfo(int op); // tolua_export
void DealMsgCangBaotuInfo(qov_Stream& body); // tolua_export
} // tolua_export
