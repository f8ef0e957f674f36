/*
 * Sends the heartbeat and stores the server's clock; serverTime changes only if the message holds
 * a second number.
 */
#include "net/System.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "shell/MsgDealMgr.h"
#include "shell/qov_Stream.h"

namespace MsgDealMgr {

void QueryHeartJump() { QueryMsgHeader(102); }

void DealMsgSYSTime(qov_Stream& body) {
	CWorld& world = DataMgr::GetInstance()->GetWorld();
	world.serverClock = float(body.ReadUInt());
	if (body.Left() > 0) world.serverTime = float(body.ReadUInt());
}

}
