/*
 * Checks one battle request: 1203 goes out as B3 04 00 00, low byte first, with 8 and a zero in
 * the same width.
 */
#include "net/battle/Battle.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "battle: requests") {
	CheckRequests({
		{[] { QueryBattleAct(2, 1203, 8); }, "22: 02 B3 04 00 00 08 00 00 00 00 00 00"},
	});
}
