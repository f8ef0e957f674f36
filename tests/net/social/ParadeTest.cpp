/*
 * Checks a parade request and the answers in packet 325, some of which must end the waiting
 * animation and show the server's text.
 */
#include "net/social/Parade.h"
#include "control/effects/WaitAniMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "parade: requests") {
	CheckRequests({
		{[] { QueryHYMarriageInfo(4, 1); }, "325: 04"},
	});
}

TEST_CASE_FIXTURE(GameTest, "parade: answers to love and candy end the wait") {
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
		// Each case starts a wait of its own, so a hidden animation can only come from this reply.
		// Operation 8 leaves it running.
		WaitAniMgr::GetInstance()->SetWaitAniByKey(302, "", 0, 10);
		Reply(325, one.body);
		CHECK(Tips() == one.tip);
		CHECK(WaitAniMgr::GetInstance()->IsShown() == one.isWaiting);
	}
}
