/*
 * Checks the hero's realm, from its requests to the replies of message 306. Operation 1 fills the
 * page with the current and the next level, 2 switches the title and 3 stores the state of the
 * salary.
 */
#include "net/hero/JingJie.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "realm: requests") {
	// Operation 1 sends nothing, 2 sends its argument and 4 goes without it.
	CheckRequests({
		{[] { QueryJingJieInfo(1, 1); }, ""},
		{[] { QueryJingJieInfo(2, 1); }, "306: 02 01"},
		{[] { QueryJingJieInfo(4, 1); }, "306: 04"},
	});
}

TEST_CASE_FIXTURE(GameTest, "realm: state, title and salary") {
	Game();
	Body body = Body().Byte(1).Byte(1).Byte(2);
	// Each number tells its level and place, so a field read from the wrong spot fails its check:
	// 202 can only be the second of level 2.
	auto level = [&](int code, const char* name) {
		body.UInt(code).Text(name);
		for (int i = 1; i <= 10; ++i) body.UInt(code * 100 + i);
	};
	level(1, "Earth");
	// What the step to the next level costs stands between the levels; moving this line would
	// shift the reading of "Sky".
	body.UInt(830).UInt(3);
	level(2, "Sky");
	Reply(306, body);
	const JingJieInfo& realm = DataMgr::GetInstance()->GetHero().jingJie;
	CHECK(realm.cur.money == 110);
	CHECK(realm.itemId == 830);
	CHECK(realm.next.name == "Sky");
	CHECK(realm.next.attr1 == 202);
	// Name and grade must reach the hero as well as the page; 101 is the first number of the
	// current level.
	CHECK(MyHero().jingJieName == "Earth");
	CHECK(MyHero().jingJieGrade == 101);

	// The 0 hides the title and must also tell the player so.
	Reply(306, Body().Byte(2).Byte(0));
	CHECK(MyHero().showJingJie == 0);
	CHECK(Tips() == "Your realm title is hidden");
	Reply(306, Body().Byte(3).Byte(1));
	CHECK(realm.salaryState == 1);
}
