#pragma once

class qov_Stream;

// Msg::kOpenTasks
namespace OpenTaskOp {
enum {
	kList = 2, // with all that the tracker shows
	kSpecial = 3, // the one special entry
	kIds = 4, // each is then asked for
	kInfo = 5,
};
}

// Msg::kTaskTrack
namespace TaskChange {
enum {
	kRemoved = 0,
	kAccepted = 1,
	kReached = 2,
};
}

namespace MsgDealMgr { // tolua_export
void QueryGotTaskList(); // tolua_export
void QueryGotTaskInfo(int questId); // tolua_export
void QueryUnGetTaskList(int op); // those that wait to be accepted // tolua_export
void QueryUnGetTaskInfo(int questId); // tolua_export

void DealMsgTaskInfo(qov_Stream& body); // the accepted quests // tolua_export
void DealMsgGotTaskTrackInfo(qov_Stream& body); // one of them, as the tracker shows it // tolua_export
int DealMsgUnGetTaskInfo(qov_Stream& body); // answers the operation; 0 for a quest that isn't on offer // tolua_export
} // tolua_export
