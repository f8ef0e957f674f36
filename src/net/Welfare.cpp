/*
 * Sends message 310 with the kind of share gift wanted.
 */
#include "net/Welfare.h"
#include "shell/Request.h"

namespace MsgDealMgr {

void QueryKeshShareGift(int kind) { Request(310).UInt(kind).Send(); }

}
