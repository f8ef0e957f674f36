#include "engine/Pending.h"
#include "net/Dungeon.h"
#include "pending/PendingReplies.h"
#include "shell/Request.h"

static const Replies kDungeon = PendingReplies<160, 190, 211, 214, 241, 243, 245>();

PENDING void MsgDealMgr::QueryShiLianInfo(int operation) { Request(245).Byte(operation).Send(); }
