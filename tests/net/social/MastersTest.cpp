/*
 * Checks that request 109 sends the player's id for operation 10 but not for 7.
 */
#include "net/social/Masters.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "masters: requests") {
	CheckRequests({
		{[] { QueryDealShitu(7, 99); }, "109: 07"},
		{[] { QueryDealShitu(10, 99); }, "109: 0A 63 00 00 00"},
	});
}
