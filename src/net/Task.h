#pragma once

// Quests.
namespace MsgDealMgr {
void QueryUnGetTaskList(int kind); // those that wait to be accepted
void QueryFlyFaryField(int operation);
}
