/*
 * Checks the debate's requests: a second argument of -1 is left out, while 300 follows as 2C 01.
 */
#include "net/activity/LunDao.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

TEST_CASE_FIXTURE(GameTest, "debate: requests") {
	CheckRequests({
		{[] { MsgDealMgr::QueryLunDaoInfo(2, -1); }, "253: 02"},
		{[] { MsgDealMgr::QueryLunDaoInfo(5, 300); }, "253: 05 2C 01"},
	});
}
