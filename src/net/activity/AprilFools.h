#pragma once

class qov_Stream;

// Msg::kAprilFools
namespace AprilFoolsOp {
enum {
	kTexts = 1, // what the NPCs say
	kCount = 2,
	kSettlement = 3,
	kLeave = 4,
	kGiveUp = 5, // before the end
};
}

namespace MsgDealMgr { // tolua_export
void QueryYuRenJie(int op); // tolua_export
void DealMsgYuRenJie(qov_Stream& body); // tolua_export
} // tolua_export
