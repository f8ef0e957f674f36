#pragma once

class qov_Stream;

// Msg::kYaoLing
namespace YaoLingOp {
enum {
	kImprove = 1,
	kState = 2,
};
}

// The spirit core.
namespace MsgDealMgr { // tolua_export
void QueryYaoLingImprove(int op); // tolua_export
void DealMsgYaoLingImprove(qov_Stream& body); // tolua_export
} // tolua_export
