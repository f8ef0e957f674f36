#pragma once

// Msg::kOfflineExp
namespace OfflineExpOp {
enum {
	kPage = 1,
	kTake = 2,
};
}

namespace MsgDealMgr { // tolua_export
void QueryOfflineExp(int op, int kind); // kinds: 0 free, 1 paid, 2 VIP // tolua_export
} // tolua_export
