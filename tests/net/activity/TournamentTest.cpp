/*
 * Checks the tournament's requests, where an operation sends only the arguments it needs: 4 adds
 * its number as 32 bits, 5 goes alone.
 */
#include "net/activity/Tournament.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "tournament: requests") {
	CheckRequests({
		{[] { QueryWWDXFinalInfo(2, 0); }, "255: 15 02"},
		{[] { QueryWWDXNodeInfo(2, 3, 1); }, "255: 1D 02 03"},
		{[] { QuerySingleImmortalInfo(4, 2); }, "255: 04 02 00 00 00"},
		{[] { QuerySingleImmortalInfo(5, 0); }, "255: 05"},
	});
}
