/*
 * Sends message 190 with the operation as its only byte.
 */
#include "net/Dungeon.h"
#include "shell/Request.h"

namespace MsgDealMgr {

void QueryCopy(int operation) { Request(190).Byte(operation).Send(); }

}
