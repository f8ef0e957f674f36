/*
 * Checks which team requests are held back in a scene without teams, and that the call to the
 * members can't be repeated at once.
 */
#include "net/social/Team.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "team: some requests stay here in scenes without teams") {
	Game();
	Sent();
	const struct {
		void (*call)();
		const char* sent;
		// True for requests that are sent in scene 51 too; the others show tip 21400 there
		// instead.
		bool isEverywhere;
	} cases[] = {
		{QueryCreateTeam, "29: 01", false},
		{[] { QueryApplyTeam(1234); }, "29: 02 D2 04 00 00", false},
		{[] { AccpetPlayerTeam(1234, 0); }, "29: 04 00 D2 04 00 00", true},
		{[] { QueryTeamInvite(1234); }, "29: 05 D2 04 00 00", false},
		{[] { AccpetJoinTeam(1234, 1); }, "29: 06 01 D2 04 00 00", false},
		{QueryLeaveTeam, "29: 09", true},
		{QueryBackTeam, "29: 0D", false},
		{[] { QueryTeamList(2, 10, 20); }, "29: 16 02 0A 14 00", true},
	};
	for (int scene : {1, 51}) {
		MyHero().sid = scene;
		for (const auto& one : cases) {
			CAPTURE(one.sent);
			Step(3);
			Sent();
			one.call();
			bool isSent = scene == 1 || one.isEverywhere;
			CHECK(Sent() == (isSent ? one.sent : ""));
			CHECK(Tips() == (isSent ? "" : Str(21400)));
		}
	}
}

TEST_CASE_FIXTURE(GameTest, "team: the members are called once in three seconds") {
	Game();
	// The pauses add up: the second call comes after 2.9 seconds and is refused, the third after
	// 3.1. The refused call must not start the three seconds anew.
	const std::pair<float, const char*> cases[] = {{0, "29: 0F"}, {2.9f, ""}, {0.2f, "29: 0F"}};
	for (const auto& [pause, sent] : cases) {
		Step(pause);
		Sent();
		QueryCallBackTeam();
		CHECK(Sent() == sent);
	}
	CHECK(Tips() == Str(18801));
}
