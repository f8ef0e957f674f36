/*
 * Checks that reply 258 changes the beasts' power by new minus old, 480 - 500 = -20, and tells the
 * player.
 */
#include "data/stores/CHero.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"

TEST_CASE_FIXTURE(GameTest, "spirit beasts: their power") {
	Game();
	MyHero().HolyBeastZdl = 100;
	Reply(258, Body().Byte(6).UInt(500).UInt(480));
	CHECK(MyHero().HolyBeastZdl == 80);
	Step(0.6f);
	CHECK(Tips() == "Fight power -20");
	Step(3);
	// Two gains of 2000000000 are added up in one tip, which stops at the largest int.
	for (int time = 0; time < 2; ++time) Reply(258, Body().Byte(6).UInt(0).UInt(2000000000));
	Step(0.6f);
	CHECK(Tips() == "Fight power +2147483647");
}
