#pragma once

class qov_Stream;

// Msg::kFairyField
namespace FairyFieldOp {
enum {
	kEnter = 1,
	kState = 2,
};
}

// The flying-fairy field, which turns the hero into something else.
namespace MsgDealMgr { // tolua_export
void QueryFlyFaryField(int op); // tolua_export
void DealMsgFlyFaryField(qov_Stream& body); // tolua_export
} // tolua_export
