/*
 * Checks that replies 259 and 324 change the hero's shape and ascension flags, and that a refused
 * change of shape leaves the state as it was.
 */
#include "data/stores/CHero.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"

TEST_CASE_FIXTURE(GameTest, "looks: shapes and ascension") {
	Game();
	HeroData& me = MyHero();
	Reply(259, Body().Byte(5).UInt(70).Byte(0));
	CHECK(me.TransformMonsterId == 70);
	Reply(259, Body().Byte(11).Byte(0).Text("Not now"));
	CHECK(me.ShapeState == 0);
	Reply(259, Body().Byte(11).Byte(1).Text(""));
	CHECK(me.ShapeState == 1);
	Reply(259, Body().Byte(10).Byte(1).Text(""));
	CHECK(me.ShapeState == 0);
	// Lets the earlier tips go, so that Tips() below reads the last one alone.
	Step(3);

	Reply(324, Body().Byte(1).Byte(1));
	CHECK(me.isFeiSheng);
	Reply(324, Body().Byte(4).Byte(0));
	CHECK(!me.isFeiShengModel);
	CHECK(Tips() == "You show your plain look");
}
