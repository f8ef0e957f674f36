/*
 * Checks the requests of worship and what message 239 does to its two stores, the statues and the
 * page of one hero. Lists of statues are merged by place, while the page's log is kept at ten
 * lines with the newest in front. Votes change the counts and the log only when they succeed.
 */
#include "net/activity/Worship.h"
#include "data/stores/CChallenge.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "worship: requests") {
	// With a third argument of 0 the request ends after the 3; otherwise the 7 and the last flag
	// follow.
	CheckRequests({
		{[] { QueryWorshipInfo(2, 3, 0, 0); }, "239: 02 03 00 00 00"},
		{[] { QueryWorshipInfo(4, 3, 7, 1); }, "239: 04 03 00 00 00 07 00 00 00 01"},
	});
}

TEST_CASE_FIXTURE(GameTest, "worship: statues") {
	Game();
	// Writes one statue that has somebody on it: place and id first, then the looks and texts.
	auto statue = [](Body& body, int place, int id) {
		body.UInt(place).UInt(id).Byte(1).Text("Ann").Byte(2).Word(130).Byte(1).Byte(3).Text("Saint").Byte(4);
	};
	Body body = Body().Byte(1).Byte(3);
	statue(body, 1, 7);
	// An id of 0 ends the record at once, and the next statue starts right behind it. Place 2
	// comes again with hero 8, so three records fill two places.
	body.UInt(2).UInt(0); // nobody
	statue(body, 2, 8);
	Reply(239, body);
	const std::vector<WorshipModel>& statues = DataMgr::GetInstance()->GetChallenge().worshipModels;
	REQUIRE(statues.size() == 2);
	CHECK(statues[1].hero.id == 8);
	CHECK(statues[1].hero.level == 130);
	CHECK(statues[1].hero.WingsId == 4);
	CHECK(statues[1].hero.IsWeapon());

	// A list with one statue replaces just that place: 9 takes over place 1, and the size stays 2.
	Body again = Body().Byte(1).Byte(1);
	statue(again, 1, 9);
	Reply(239, again);
	CHECK(statues.size() == 2);
	CHECK(statues[0].hero.id == 9);
}

TEST_CASE_FIXTURE(GameTest, "worship: the page keeps its ten newest lines") {
	Game();
	// The last byte announces 12 lines. All of them must be sent for the message to be complete,
	// though only the first ten are kept.
	Body page = Body().Byte(2).UInt(1).UInt(7).Byte(1).Text("Ann").Byte(2).Word(130).Byte(1).Text("").UInt(50).UInt(6).Byte(1).Byte(2).Byte(3).UInt(0).Byte(12);
	for (int i = 1; i <= 12; ++i) page.UInt(i).Text("line " + std::to_string(i));
	Reply(239, page);
	const WorshipPageInfo& worship = DataMgr::GetInstance()->GetChallenge().worship;
	CHECK(worship.logTexts.size() == 10);
	CHECK(worship.logTexts.back() == "line 10");
	CHECK(worship.praiseNum == 50);

	Reply(239, Body().Byte(4).UInt(1).UInt(7).Byte(1).Byte(1).UInt(51).UInt(99).Text("newest").Text("Thanks"));
	CHECK(Tips() == "Thanks");
	CHECK(worship.praiseNum == 51);
	CHECK(worship.logTexts.size() == 10);
	CHECK(worship.logTexts.front() == "newest");
	CHECK(worship.logTexts.back() == "line 9");
	CHECK(worship.logRoleIds.front() == 99);

	// The last byte, 0, refuses the vote: a text follows instead of counts, so despiseNum stays 6.
	Reply(239, Body().Byte(3).UInt(1).UInt(7).Byte(1).Byte(0).Text("Not twice"));
	CHECK(worship.despiseNum == 6);
	CHECK(worship.logTexts.front() == "newest");
}
