#pragma once

// Tasks.
namespace MsgDealMgr {
void QueryFlyFaryField(int operation);
}
