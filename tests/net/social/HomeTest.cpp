/*
 * Checks the bytes of the home requests, where the operation decides which arguments are sent and
 * in what order.
 */
#include "net/social/Home.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "home: requests") {
	// Operation 31 sends the 300 (2C 01) and leaves out the -1, 32 does the reverse, and 34 sends
	// neither. From 46 on, the last argument comes first.
	CheckRequests({
		{[] { QueryJiaYuanPlant(7); }, "335: 15"},
		{[] { QueryJiaYuanZhongZhi(31, 4, 300, -1, 0); }, "335: 1F 04 2C 01"},
		{[] { QueryJiaYuanZhongZhi(32, 4, -1, 6, 0); }, "335: 20 04 06"},
		{[] { QueryJiaYuanZhongZhi(34, 4, -1, -1, 0); }, "335: 22 04"},
		{[] { QueryJiaYuanZhongZhi(46, 3, 120, 1, 0); }, "335: 2E 00 78 00 03 01 01"},
		{[] { QueryJiaYuanZhongZhi(47, 3, -1, -1, 1); }, "335: 2F 01 03"},
		{[] { QueryJiaYuanZhongZhi(48, 3, 0, 1, 1); }, "335: 30 01 03 01 01"},
	});
}
