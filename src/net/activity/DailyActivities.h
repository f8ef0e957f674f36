#pragma once

class qov_Stream;

// Msg::kDailyActivities
namespace DailyOp {
enum {
	kList = 1,
	kPreviewAward = 2,
	kTakeAward = 3,
	kDoAtOnce = 4,
};
}

// The hub's list.
namespace MsgDealMgr { // tolua_export
void QueryDailyActivityList(int op, int value); // tolua_export

// Stores the activities before the first that can still be played, and tells whether there is one.
bool DealMsgActivityList(qov_Stream& body); // tolua_export
} // tolua_export
