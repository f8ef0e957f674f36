/*
 * Checks the tower's requests: operation 5 sends its second argument, 6 drops it, and the
 * challenge goes out under message 13.
 */
#include "net/battle/Tower.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "the tower: requests") {
	CheckRequests({
		{[] { QueryTowerInfo(5, 7); }, "214: 05 07"},
		{[] { QueryTowerInfo(6, 7); }, "214: 06"},
		{[] { QueryChallengeBazhu(); }, "13: 2E 01 00 01 00 00 00"},
	});
}
