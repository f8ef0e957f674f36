/*
 * Answers the creation of a hero and later changes of name and sex, and checks the hero's record
 * and the request that follows.
 */
#include "data/stores/CHero.h"
#include "shell/UserConfig.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

TEST_CASE_FIXTURE(GameTest, "create hero: a new hero enters at once") {
	Start();
	Sent();
	Reply(3, Body().Byte(0).Text("the name is taken"));
	CHECK(Sent() == "");
	Reply(3, Body().Byte(1).UInt(77).Text("Li").Zeros(3).UInt(1500000000));
	// The id from the reply goes straight into the start request: 77 is 4D, low byte first.
	CHECK(Sent() == "4: 4D 00 00 00");
	CHECK(MyHero().name == "Li");
	CHECK(UserConfig::GetInstance()->getCreateTime() == 1500000000);
}

TEST_CASE_FIXTURE(GameTest, "create hero: later a new name and another sex") {
	Game();
	Sent();
	Reply(47, Body().Word(2503).Text("Wang").Byte(1).Text("done"));
	Reply(47, Body().Word(2504).Text("Guild").Byte(1).Text("done"));
	// A result of 0 refuses the change, so "Guild" must survive.
	Reply(47, Body().Word(2504).Text("Other").Byte(0).Text("taken"));
	Reply(47, Body().Word(2571).Byte(1).Byte(1).Text("done"));
	CHECK(MyHero().name == "Wang");
	CHECK(MyHero().FactionName == "Guild");
	CHECK(MyHero().sex == 1);
}
