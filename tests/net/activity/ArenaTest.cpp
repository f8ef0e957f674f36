/*
 * Compares the bytes that arena queries send, in hexadecimal after the message number: 13, for
 * instance, goes out as 0D.
 */
#include "net/activity/Arena.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "arena: requests") {
	CheckRequests({
		{[] { QueryArenaList(0); }, "161: 00 01"},
		{[] { QueryArenaList(13); }, "161: 0D"},
		{[] { QueryArenaChallenge(5, 7, 3, 0); }, "161: 05 07 00 00 00 03 00"},
	});
}
