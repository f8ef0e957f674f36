/*
 * Checks that kind 2 adds its last number, 5000 as 88 13 00 00, and kind 1 leaves it out.
 */
#include "net/pet/PetGems.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "gems: requests") {
	CheckRequests({
		{[] { QueryDiamondXiangQian(2, 1, 3, 5000); }, "252: 02 01 03 88 13 00 00"},
		{[] { QueryDiamondXiangQian(1, 1, 3, 5000); }, "252: 01 01 03"},
	});
}
