#include "engine/Pending.h"
#include "net/Activity.h"
#include "pending/PendingReplies.h"
#include "shell/Request.h"

static const Replies kActivity = PendingReplies<198, 199, 209, 213, 217, 219, 232, 234, 244>();

PENDING void MsgDealMgr::QueryShakeMoneyTree(int event, int operation) { Request(222).Byte(event).Byte(operation).Send(); }
