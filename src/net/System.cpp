#include "net/System.h"
#include "shell/MsgDealMgr.h"

namespace MsgDealMgr {

void QueryHeartJump() { QueryMsgHeader(102); }

}
