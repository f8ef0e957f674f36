/*
 * Checks a trade's course: the request opens a window, button 101 accepts, and the last reply
 * shows a tip. A second request replaces the first window, so the count of children grows by one.
 */
#include "data/Texts.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

TEST_CASE_FIXTURE(GameTest, "trades: another player asks for a trade") {
	GameLayer* game = Game();
	Sent();
	const auto before = game->childCount();
	Reply(53, Body().Byte(1).UInt(7).Text("Ann").Byte(0).Byte(30));
	Reply(53, Body().Byte(1).UInt(8).Text("Bea").Byte(0).Byte(30)); // the answer will be hers
	CHECK(game->childCount() == before + 1);
	Shot("trade");
	Step(0.6f);
	Tap(game, 101);
	CHECK(Sent() == "53: 02 01");
	Reply(53, Body().Byte(7).Byte(0));
	CHECK(Tips() == Str(11608));
}
