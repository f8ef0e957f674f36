#include "engine/Pending.h"
#include "net/Welfare.h"
#include "pending/PendingReplies.h"
#include "shell/Request.h"

static const Replies kWelfare = PendingReplies<220, 222, 231, 300, 303, 310, 333>();

PENDING void MsgDealMgr::QueryVipInfo(int operation) { Request(220).Byte(operation).Send(); }
PENDING void MsgDealMgr::QuerySendPassWord(int event, const std::string& code) { Request(222).Byte(event).Text(code).Send(); }
