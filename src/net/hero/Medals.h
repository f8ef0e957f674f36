#pragma once

class qov_Stream;

// Msg::kMedal
namespace MedalOp {
enum {
	kGained = 0,
	kLost = 1,
	kWear = 2,
	kTick = 3, // it counts in the sum
};
}

namespace MsgDealMgr { // tolua_export
void QueryMedalList(); // tolua_export
void QueryShowMedal(int op, int medalId, int flag); // tolua_export

void DealMsgMedalList(qov_Stream& body); // tolua_export
} // tolua_export
