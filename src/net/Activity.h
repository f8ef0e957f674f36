#pragma once

// Activities.
namespace MsgDealMgr {
void QueryShakeMoneyTree(int event, int operation);
}
