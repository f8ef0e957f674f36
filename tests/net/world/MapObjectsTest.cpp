/*
 * Checks that stopping a collection sends operation 1 and both numbers as four bytes each.
 */
#include "net/world/MapObjects.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

TEST_CASE_FIXTURE(GameTest, "map objects: a collection can be stopped") {
	CheckRequests({{[] { MsgDealMgr::QueryStopNpcCollectPro(7, 2); }, "304: 01 07 00 00 00 02 00 00 00"}});
}
