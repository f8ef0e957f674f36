/*
 * Checks the empty request 312 and the world's level from reply 249: its first byte says whether
 * there is a new one, and with 0 the 70 is ignored.
 */
#include "net/main/MainScreen.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

TEST_CASE_FIXTURE(GameTest, "main screen: the world's level stays until there is another") {
	Game();
	Sent();
	CheckRequests({{[] { MsgDealMgr::QueryLockTime(); }, "312:"}});
	const WorldLevelData& world = DataMgr::GetInstance()->GetWorld().worldLevel;
	Reply(249, Body().Byte(1).UInt(60).Text("More experience"));
	Reply(249, Body().Byte(0).UInt(70).Text(""));
	CHECK((world.level == 60 && world.text == "More experience"));
}
