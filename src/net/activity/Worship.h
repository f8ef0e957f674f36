#pragma once

class qov_Stream;

// Msg::kWorship
namespace WorshipOp {
enum {
	kStatues = 1,
	kPage = 2,
	kDespise = 3,
	kPraise = 4,
};
}

// The statues of the best players, whom all others may praise or despise.
namespace MsgDealMgr { // tolua_export
void QueryMobaiInfo(int op); // tolua_export
void QueryWorshipInfo(int op, int statue, int playerId, int roleType); // kPage sends the statue alone // tolua_export

void DealMsgMobaiInfo(qov_Stream& body); // tolua_export
} // tolua_export
