/*
 * Asks for the server's time and sends heartbeats; the replies set the clock in the world store
 * and put the scene's count of silence back to zero.
 */
#include "net/main/Clock.h"
#include "data/stores/CWorld.h"
#include "net/Replies.h"
#include "shell/GameScene.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/AskedOnce.h"
#include "shell/link/Request.h"

static const int kAskClock = 9;

namespace MsgDealMgr {

void QuerySYSTime() { Request(Msg::kServerTime).Byte(kAskClock).Send(); }
void QueryHeartJump() { QueryMsgHeader(Msg::kHeartbeat); }

void DealMsgSYSTime(qov_Stream& body) {
	AskedOnce::Answered(AskedOnce::kServerTime, 0);
	ServerClock& clock = WorldStore().clock;
	clock.SetTimeOfDay(body.ReadUInt());
	// The date is optional: a body that ends after the time of day leaves the stored date alone.
	if (body.Left() > 0) clock.SetDate(body.ReadUInt());
}

static void DealHeartbeat(qov_Stream&) {
	GameScene::sharedGameScene()->m_heartSilence = 0;
}

static const Replies kClock{
	{Msg::kHeartbeat, DealHeartbeat},
	{Msg::kServerTime, DealMsgSYSTime},
};

}
