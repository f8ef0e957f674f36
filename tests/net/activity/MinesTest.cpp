/*
 * Feeds message 242 to the game, first with a list of mines and then with answers about single
 * ones. The list must fill the store's vector, and the answers must show the right tip or none.
 */
#include "data/stores/CCopy.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"

TEST_CASE_FIXTURE(GameTest, "mines: the list and its changes") {
	Game();
	const std::vector<MineInfo>& mines = DataMgr::GetInstance()->GetCopy().mines;
	Body body = Body().Byte(1).Byte(4);
	// The second byte, 0, locks the mine and ends its record; reading on would eat the next mine's
	// bytes.
	body.Byte(1).Byte(0).Byte(9).Byte(0); // not open yet: nothing more
	// An amount without an item is stored under a negative id: -2 here, -4 for the mine that
	// starts with 4.
	body.Byte(0).Byte(1).Byte(9).Byte(1).UInt(10).UInt(11).UInt(70000);
	body.Byte(4).Byte(1).Byte(9).Byte(1).UInt(10).UInt(11).UInt(80000);
	// The fourth byte, 2, announces a list of items: a count, then pairs of id and number, 501
	// with 3 and 502 with 4.
	body.Byte(7).Byte(1).Byte(9).Byte(2).UInt(10).UInt(11).Byte(2).Word(501).Byte(3).Word(502).Byte(4);
	Reply(242, body);
	REQUIRE(mines.size() == 4);
	CHECK(mines[0].isLocked);
	CHECK(mines[0].awardIds.empty());
	CHECK(mines[1].awardIds == std::vector{-2});
	CHECK(mines[1].awardNums == std::vector{70000});
	CHECK(mines[2].awardIds == std::vector{-4});
	CHECK(mines[3].level == 2);
	CHECK(mines[3].awardIds == std::vector{501, 502});
	CHECK(mines[3].awardNums == std::vector{3, 4});

	// Operation 4 shows its text only when refused, 5 in both cases and even for mine 8, which is
	// not on the list.
	const struct {
		Body body;
		const char* tip;
	} cases[] = {
		{Body().Byte(3).Byte(7).Byte(1).Text("Taken").Byte(0), "Taken"},
		{Body().Byte(4).Byte(7).Byte(0).Text("Too poor"), "Too poor"},
		{Body().Byte(4).Byte(7).Byte(1).Text("Not shown"), ""},
		{Body().Byte(5).Byte(7).Byte(0).Text("No"), "No"},
		{Body().Byte(5).Byte(8).Byte(1).Text("Unknown").Byte(30), "Unknown"},
		{Body().Byte(5).Byte(7).Byte(1).Text("Better").Byte(30), "Better"},
	};
	for (const auto& one : cases) {
		CAPTURE(one.tip);
		Step(3);
		Reply(242, one.body);
		CHECK(Tips() == one.tip);
	}
}
