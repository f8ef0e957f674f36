#include "engine/Pending.h"
#include "net/Task.h"
#include "pending/PendingReplies.h"
#include "shell/Request.h"

static const Replies kTask = PendingReplies<37, 39, 89, 182, 191, 246>();

PENDING void MsgDealMgr::QueryFlyFaryField(int operation) { Request(246).Byte(operation).Send(); }
