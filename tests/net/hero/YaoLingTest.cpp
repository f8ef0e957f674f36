/*
 * Checks that reply 55 sets the new level on success, and on refusal shows its text and keeps
 * level 4.
 */
#include "data/stores/CHero.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"

TEST_CASE_FIXTURE(GameTest, "spirit core: improved and refused") {
	Game();
	Reply(55, Body().Byte(1).Byte(1).Byte(4).Word(100).UInt(5));
	CHECK(MyHero().yaoLing == 4);
	Reply(55, Body().Byte(1).Byte(0).Text("no ingots"));
	CHECK(Tips() == "no ingots");
	CHECK(MyHero().yaoLing == 4);
}
