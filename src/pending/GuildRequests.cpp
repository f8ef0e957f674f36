/*
 * Sends message 54 with two bytes: the fixed 32, then the flag.
 */
#include "engine/Pending.h"
#include "net/Guild.h"
#include "shell/Request.h"

PENDING void MsgDealMgr::QueryIsShowBPName(int isShown) { Request(54).Byte(32).Byte(isShown).Send(); }
