/*
 * Checks the bytes of the wing requests: kind 2 sends the 7 in two bytes, kind 5 in one.
 */
#include "net/hero/Wings.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "wings: requests") {
	CheckRequests({
		{[] { QueryChiBangInfo(2, 7, 0); }, "180: 02 02 07 00 00"},
		{[] { QueryChiBangInfo(2, 7, 1); }, "180: 02 01 07 00 01"},
		{[] { QueryChiBangInfo(5, 7, 1); }, "180: 05 07"},
		{QueryChiBangData, "180: 04; 180: 01; 180: 06"},
	});
}
