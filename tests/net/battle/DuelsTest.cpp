/*
 * Checks duels and matches from both sides: the requests sent, the questions shown to a challenged
 * player and the reasons given when nothing comes of it. Message 32 stands for duels and 33 for
 * matches; their answers are alike, but a challenge is operation 0 in the first and 1 in the
 * second. Settings about refusing duels are handed on to script functions.
 */
#include "net/battle/Duels.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Script.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "duels: requests") {
	// An answer of -1 is left out, so a challenge has its operation and the id alone; an answer
	// puts 0 or 1 between them.
	CheckRequests({
		{[] { QueryPKWithPlayer(0, -1, 7); }, "32: 00 07 00 00 00"},
		{[] { QueryPKWithPlayer(1, 0, 7); }, "32: 01 00 07 00 00 00"},
		{[] { QueryMatchWithPlayer(0, 1, 7); }, "33: 00 01 07 00 00 00"},
		{[] { QuerySetForcePVPState(1); }, "262: 02 01"},
	});
}

TEST_CASE_FIXTURE(GameTest, "duels: each challenger has one question and gets its answer") {
	enum {
		kOK = 101,
		kCancel
	};
	GameLayer* game = Game();
	// Takes away what the start of the game sent, so that the answers below stand alone.
	Sent();
	const auto answer = [&](int button) {
		Step(0.6f); // the others have just been there
		Tap(game, button);
		return Sent();
	};
	// Questions are children of the game layer, so the growth of this count tells how many were
	// opened.
	const int questions = int(game->childCount());
	// Both challengers ask twice, but four messages may open only two questions.
	for (int time = 0; time < 2; ++time) {
		Reply(32, Body().Byte(0).UInt(7).Text("Gift?["));
		Reply(32, Body().Byte(0).UInt(8).Text("Bea"));
	}
	Reply(33, Body().Byte(0).UInt(9).Text("Cid")); // not a challenge
	CHECK(int(game->childCount()) == questions + 2);
	// The latest question lies on top and is answered first: Bea, 8, is refused before 7 is
	// accepted.
	CHECK(answer(kCancel) == "32: 01 00 08 00 00 00");
	Shot("duel");
	CHECK(answer(kOK) == "32: 01 01 07 00 00 00");

	Reply(33, Body().Byte(1).UInt(9).Text("Cid"));
	Reply(33, Body().Byte(1).UInt(8).Text("Bea"));
	// Matches follow the same order: 8 came last and is answered first, then 9.
	CHECK(answer(kCancel) == "33: 01 00 08 00 00 00");
	CHECK(answer(kOK) == "33: 01 01 09 00 00 00");
}

TEST_CASE_FIXTURE(GameTest, "duels: why there is none") {
	// A refused match shows a fixed text and not the server's "too far"; for a duel the server's
	// text is shown, but only after a 0.
	const struct {
		int id;
		Body body;
		const char* tip;
	} cases[] = {
		{32, Body().Byte(1), "Your challenge to a fight was refused"},
		{32, Body().Byte(2).Byte(0).Text("too far"), "too far"},
		{32, Body().Byte(2).Byte(1).Text("too far"), ""},
		{33, Body().Byte(2).Byte(0).Text("too far"), "Your invitation to a match was refused"},
		{133, Body().Byte(0).Text("over"), "over"},
		{133, Body().Byte(1).Text("over"), ""},
	};
	Game();
	for (const auto& one : cases) {
		CAPTURE(one.id);
		Reply(one.id, one.body);
		CHECK(Tips() == one.tip);
		// Time passes so that this tip is not taken for one of the next case.
		Step(3);
	}
}

TEST_CASE_FIXTURE(GameTest, "duels: who refuses duels") {
	Game();
	// These functions write down their calls in one string, which shows both the values and their
	// order.
	Script(R"(heard = ''
function refreshSysShieldListQieCuo(value) heard = heard .. 'duels ' .. value .. ';' end
function refreshSysShieldListZhiZun(value) heard = heard .. 'supreme ' .. value .. ';' end)");
	Reply(261, Body().Byte(1));
	Reply(263, Body().Byte(1).Byte(3));
	// A first byte of 0 means the setting did not change, so the 4 must not reach the script.
	Reply(263, Body().Byte(0).Byte(4));
	CHECK(Script("return heard") == "duels 1;supreme 3;");
}
