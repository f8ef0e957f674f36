#pragma once

// Msg::kTrial
namespace TrialOp {
enum {
	kBegin = 1,
	kCountdown = 2,
};
}

// The trial of courage.
namespace MsgDealMgr { // tolua_export
void QueryShiLianInfo(int op); // tolua_export
} // tolua_export
