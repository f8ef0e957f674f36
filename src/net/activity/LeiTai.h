#pragma once

// Msg::kLeiTai
namespace LeiTaiOp {
enum {
	kButton = 1,
	kState = 2, // points and time
	kRanking = 3,
	kGoThere = 4,
};
}

// The ring.
namespace MsgDealMgr { // tolua_export
void QueryLeiTaiInfo(int op); // tolua_export
} // tolua_export
