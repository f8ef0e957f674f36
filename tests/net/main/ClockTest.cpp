/*
 * Checks the empty heartbeat request and the server's clock: reply 206 may leave out its second
 * number, and then the date 5 from the earlier reply stays.
 */
#include "net/main/Clock.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

TEST_CASE_FIXTURE(GameTest, "clock: the second one comes only sometimes") {
	Game();
	Sent();
	CheckRequests({{[] { MsgDealMgr::QueryHeartJump(); }, "102:"}});
	const ServerClock& clock = DataMgr::GetInstance()->GetWorld().clock;
	Reply(206, Body().UInt(3600).UInt(5));
	Reply(206, Body().UInt(7200));
	CHECK((clock.TimeOfDay() == 7200 && clock.Date() == 5));
}
