#pragma once

// Msg::kFeiSheng
namespace FeiShengOp {
enum {
	kDoor = 1,
	kSwitchLook = 4,
	kLook = 5,
};
}

// Ascension, and the look that comes with it.
namespace MsgDealMgr { // tolua_export
void QueryShowFeiSheng(); // tolua_export
void QueryFsQieHuanModel(int model); // tolua_export
} // tolua_export
