/*
 * Checks the requests about masters, marriages and parades together, as bytes. It then feeds in
 * the answers of packet 325 and looks at two things: the tip and whether the waiting animation is
 * still shown.
 */
#include "net/social/Relations.h"
#include "control/effects/WaitAniMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "relations: requests") {
	// Whether the second argument is sent depends on the operation: 109 sends the 99 (63 00 00 00)
	// for 10 but not for 7.
	CheckRequests({
		{[] { QueryDealShitu(7, 99); }, "109: 07"},
		{[] { QueryDealShitu(10, 99); }, "109: 0A 63 00 00 00"},
		{[] { QueryMarriageInfo(5, 1); }, "302: 05"},
		{[] { QueryMarriageInfo(3, 1); }, "302: 03 01"},
		{[] { QueryMarriageInfo(34, 7); }, "302: 22"},
		{[] { AgreeApplyMarrageCard(14, 99, 2); }, "302: 0E 63 00 00 00 02"},
		{[] { SaveMarriagePathData(5, 6, -1); }, "302: 1E 05 00 00 00 06 00 00 00 FF FF FF FF"},
		{[] { QueryHYMarriageInfo(4, 1); }, "325: 04"},
	});
}

TEST_CASE_FIXTURE(GameTest, "relations: answers to love and candy end the wait") {
	Game();
	const struct {
		Body body;
		const char* tip;
		bool isWaiting;
	} cases[] = {
		{Body().Byte(2).Byte(0).Byte(3).Word(10).Text("too soon"), "too soon", false},
		{Body().Byte(3).Byte(0).Byte(3).Word(10).Text("no candy"), "no candy", false},
		{Body().Byte(4).Byte(1), "", false},
		{Body().Byte(5).Byte(0).Text("poor"), "poor", false},
		{Body().Byte(8), "", true},
	};
	for (const auto& one : cases) {
		Step(3);
		// The wait is set again before each reply, since the case before may have ended it. The
		// last case expects it to go on.
		WaitAniMgr::GetInstance()->SetWaitAniByKey(302, "", 0, 10);
		Reply(325, one.body);
		CHECK(Tips() == one.tip);
		CHECK(WaitAniMgr::GetInstance()->IsShown() == one.isWaiting);
	}
}
