/*
 * Sends relation requests as one message number and two bytes. The first two methods fix the
 * leading byte and pass the flag second.
 */
#include "engine/Pending.h"
#include "net/Relations.h"
#include "shell/Request.h"

PENDING void MsgDealMgr::QueryHideMasterName(int isShown) { Request(109).Byte(12).Byte(isShown).Send(); }
PENDING void MsgDealMgr::QueryIsShowJieYiName(int isShown) { Request(317).Byte(10).Byte(isShown).Send(); }
// Here the caller picks both bytes.
PENDING void MsgDealMgr::QueryMarriageInfo(int op, int value) { Request(302).Byte(op).Byte(value).Send(); }
