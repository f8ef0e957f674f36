/*
 * Plays reply 105, the whole list, and reply 106, a single change, into the hero's medals, and
 * checks their order, the worn one and repeats. `medals` refers to the live list, so the replies
 * build on one another and their order matters.
 */
#include "net/hero/Medals.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "medals: requests") {
	CheckRequests({
		{[] { QueryShowMedal(3, 300, 1); }, "106: 03 2C 01 01"},
	});
}

TEST_CASE_FIXTURE(GameTest, "medals, the most valuable first") {
	Game();
	// A row is id, worn, ticked, value: 300 is ticked and worth 5, 301 is worn and worth 9, so 301
	// comes first.
	Reply(105, Body().Byte(2).Word(300).Byte(0).Byte(1).UInt(5).Word(301).Byte(1).Byte(0).UInt(9));
	const std::vector<MedalInfo>& medals = DataMgr::GetInstance()->GetHero().medals;
	REQUIRE(medals.size() == 2);
	CHECK(medals[0].id == 301);
	CHECK(medals[1].ticked == 1);
	CHECK(MyHero().MedalId == 301);

	Reply(106, Body().Byte(0).Word(302).UInt(7)); // gained
	REQUIRE(medals.size() == 3);
	CHECK(medals[1].id == 302);
	Reply(106, Body().Byte(3).Word(302).Byte(1).Byte(1).Text(""));
	CHECK(medals[1].ticked == 1);
	// After the id come the wish and then the result; with result 0 medal 301 stays worn.
	Reply(106, Body().Byte(2).Word(301).Byte(0).Byte(0).Text("No"));
	CHECK(MyHero().MedalId == 301);
	Reply(106, Body().Byte(2).Word(301).Byte(0).Byte(1).Text(""));
	CHECK(MyHero().MedalId == 0);
	CHECK(medals[0].worn == 0);
	for (int id : {301, 999}) Reply(106, Body().Byte(1).Word(id)); // lost
	CHECK(medals.size() == 2);

	Reply(106, Body().Byte(2).Word(300).Byte(1).Byte(1).Text(""));
	// The second gain lifts 300 from 5 to 8, past 302 with its 7, and it now takes two losses to
	// remove it.
	Reply(106, Body().Byte(0).Word(300).UInt(8)); // renewed before its end
	Reply(106, Body().Byte(1).Word(300));
	REQUIRE(medals.size() == 2);
	CHECK((medals[0].id == 300 && medals[0].value == 8 && MyHero().MedalId == 300));
	Reply(106, Body().Byte(1).Word(300));
	CHECK((medals.size() == 1 && MyHero().MedalId == 0));

	Reply(105, Body().Byte(2).Word(300).Byte(0).Byte(0).UInt(5).Word(300).Byte(1).Byte(1).UInt(8)); // both, in either order
	REQUIRE(medals.size() == 1);
	CHECK((medals[0].times == 2 && medals[0].ticked == 1 && MyHero().MedalId == 300));
}
