/*
 * Checks the bytes of the marriage requests. Operations 5 and 34 drop the second argument, which 3
 * sends, and -1 goes out as FF FF FF FF.
 */
#include "net/social/Marriage.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "marriage: requests") {
	CheckRequests({
		{[] { QueryMarriageInfo(5, 1); }, "302: 05"},
		{[] { QueryMarriageInfo(3, 1); }, "302: 03 01"},
		{[] { QueryMarriageInfo(34, 7); }, "302: 22"},
		{[] { AgreeApplyMarrageCard(14, 99, 2); }, "302: 0E 63 00 00 00 02"},
		{[] { SaveMarriagePathData(5, 6, -1); }, "302: 1E 05 00 00 00 06 00 00 00 FF FF FF FF"},
	});
}
