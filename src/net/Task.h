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

// Msg::kFairyField
namespace FairyFieldOp {
enum {
	kEnter = 1,
	kState = 2,
};
}

// Quests and the flying-fairy field.
namespace MsgDealMgr { // tolua_export
void QueryGotTaskList(); // tolua_export
void QueryGotTaskInfo(int questId); // tolua_export
void QueryUnGetTaskList(int op); // those that wait to be accepted // tolua_export
void QueryUnGetTaskInfo(int questId); // tolua_export
void QueryExitGuide(int value); // tolua_export
void QueryFlyFaryField(int op); // tolua_export

void DealMsgFlyFaryField(qov_Stream& body); // tolua_export
} // tolua_export
