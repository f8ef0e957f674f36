#pragma once

// Msg::kLingShou
namespace LingShouOp {
enum {
	kOwned = 1,
	kGained = 5,
	kPower = 6,
};
}

// Spirit beasts.
namespace MsgDealMgr { // tolua_export
void QueryLingShouInfo(int op); // tolua_export
} // tolua_export
