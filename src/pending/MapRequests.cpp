/*
 * Builds and sends the map's requests. Each starts with a message number, followed by bytes and
 * ids in a fixed order that the receiver has to read the same way.
 */
#include "pending/MapRequests.h"
#include "data/stores/CActivity.h"
#include "data/stores/DataMgr.h"
#include "engine/Pending.h"
#include "shell/Request.h"

namespace MsgDealMgr {
PENDING void QueryCangBaotuInfo(int op) {
	Request request(244);
	request.Byte(op);
	// Only these two ops carry a second byte: op 2 with digMode 1 sends 2, 1, while op 1 sends
	// just 1.
	if (op == 2 || op == 3) request.Byte(DataMgr::GetInstance()->GetActivity().baoZang.digMode);
	request.Send();
}
PENDING void QueryConvoyFight(int playerId) { Request(229).Byte(7).UInt(playerId).Send(); }
PENDING void QueryConvoyGoldFight(int playerId) { Request(229).Byte(10).UInt(playerId).Send(); }
// On the wire op precedes the target, the reverse of the parameter order.
PENDING void QueryFactionBattle(int targetId, int op) { Request(56).Byte(op).UInt(targetId).Send(); }
PENDING void QueryFactionZonePK(int playerId) { Request(32).Byte(2).UInt(playerId).Send(); }
PENDING void QueryMyTeamInfo() { Request(29).Byte(16).Send(); }
// The fixed 110 must come before op.
PENDING void QueryNianshouInfo(int op) { Request(222).Byte(110).Byte(op).Send(); }
PENDING void QueryYuRenJie(int op) { Request(333).Byte(op).Send(); }
}
