/*
 * Makes each request for the bag and compares the bytes that go out. An owner outside the range,
 * 255 or -1, must return 0 and send nothing.
 */
#include "net/Bag.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

// Numbers go out with the low byte first: 3193 is 0C79 in hex and becomes 79 0C. The 04 00 before
// a text counts its bytes, not its characters.
TEST_CASE_FIXTURE(GameTest, "bag: requests") {
	CheckRequests({
		{[] { CHECK(QueryItemUse(3, 1, 0) == 1); }, "15: 01 03 01 00 00"}, // the hero
		{[] { CHECK(QueryItemUse(254, 1, 1) == 1); }, "15: 01 FE 01 01"}, // a pet
		{[] { CHECK(QueryItemUse(255, 1, 0) == 0); }, ""},
		{[] { CHECK(QueryItemUse(-1, 1, 0) == 0); }, ""},
		{[] { QueryMoveBagItem(3, 7); }, "15: 02 03 07"},
		{[] { QueryUnlockItem(3, "ab"); }, "15: 05 03 04 00 61 00 62 00"},
		{[] { QueryItemServerDetail(3193); }, "101: 79 0C"},
	});
}
