#include "pending/MapRequests.h"
#include "engine/Pending.h"
#include "shell/Request.h"

namespace MsgDealMgr {
PENDING void QueryFactionBattle(int targetId, int op) { Request(56).Byte(op).UInt(targetId).Send(); }
PENDING void QueryFactionZonePK(int playerId) { Request(32).Byte(2).UInt(playerId).Send(); }
PENDING void QueryMyTeamInfo() { Request(29).Byte(16).Send(); }
}
