/*
 * Checks that a changed setting goes to the server and into the local list, and that reply 146
 * overwrites that list from index 0 on.
 */
#include "net/main/Settings.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "settings: they are kept on both sides") {
	Game();
	Sent();
	const std::vector<int>& settings = DataMgr::GetInstance()->GetWorld().settings;
	CheckRequests({
		{[] { DealMsgSaveSettingInfo(100, 7); }, "145: 64 07 00 00 00"},
		{[] { DealMsgSaveSettingInfo(150, 7); }, "145: 96 07 00 00 00"}, // the server's alone
	});
	CHECK(settings[100] == 7);

	Body all = Body().Byte(255).Byte(1);
	// Setting i gets i + 1, so index 100 becomes 101 and index 1 becomes 2.
	for (int i = 0; i < 255; ++i) all.UInt(i + 1);
	Reply(146, all);
	CHECK(settings[100] == 101);
	// One value of three arrives: index 0 becomes 8 and index 1 keeps its 2. The next reply has
	// the flag 0, so its 9 is ignored.
	Reply(146, Body().Byte(3).Byte(1).UInt(8)); // ends early
	Reply(146, Body().Byte(1).Byte(0).UInt(9));
	CHECK(settings[0] == 8);
	CHECK(settings[1] == 2);
}
