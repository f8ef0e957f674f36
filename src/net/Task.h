#pragma once

class qov_Stream;

// Quests and the flying-fairy field.
namespace MsgDealMgr { // tolua_export
void QueryGotTaskList(); // tolua_export
void QueryGotTaskInfo(int questId); // tolua_export
void QueryUnGetTaskList(int kind); // those that wait to be accepted // tolua_export
void QueryUnGetTaskInfo(int questId); // tolua_export
void QueryExitGuide(int value); // tolua_export
void QueryFlyFaryField(int op); // 1 enters // tolua_export

void DealMsgFlyFaryField(qov_Stream& body); // tolua_export
} // tolua_export
