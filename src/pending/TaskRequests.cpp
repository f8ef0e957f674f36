/*
 * Sends request 89 carrying the kind, written by Byte, and keeps no state.
 */
#include "engine/Pending.h"
#include "net/Task.h"
#include "shell/Request.h"

PENDING void MsgDealMgr::QueryUnGetTaskList(int kind) { Request(89).Byte(kind).Send(); }
