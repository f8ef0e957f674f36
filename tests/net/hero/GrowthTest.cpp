/*
 * Checks what makes a hero grow: mounts, wings, medals, titles, spirit core, shapes and realm.
 * Replies change the hero and the stores behind the pages, and refusals must leave both as they
 * were. The medals' list stays sorted by value, so its indexes shift when one is gained or lost.
 */
#include "net/hero/Growth.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "growth: requests") {
	// The 255 for a mount cuts the request short. With wings, the last argument also decides the
	// second byte: 0 gives 2 and 1 gives 1. QueryChiBangData sends three requests in a fixed
	// order, and realm operation 1 sends none.
	CheckRequests({
		{[] { QueryHorseInfo(1, 2, 3, 4); }, "185: 01"},
		{[] { QueryHorseInfo(2, 255, 3, 4); }, "185: 02 FF"},
		{[] { QueryHorseInfo(2, 2, 3, 4); }, "185: 02 02 03 00 00 00 04 00 00 00"},
		{[] { QueryShowMedal(3, 300, 1); }, "106: 03 2C 01 01"},
		{[] { QueryChiBangInfo(2, 7, 0); }, "180: 02 02 07 00 00"},
		{[] { QueryChiBangInfo(2, 7, 1); }, "180: 02 01 07 00 01"},
		{[] { QueryChiBangInfo(5, 7, 1); }, "180: 05 07"},
		{QueryChiBangData, "180: 04; 180: 01; 180: 06"},
		{[] { QueryJingJieInfo(1, 1); }, ""},
		{[] { QueryJingJieInfo(2, 1); }, "306: 02 01"},
		{[] { QueryJingJieInfo(4, 1); }, "306: 04"},
	});
}

TEST_CASE_FIXTURE(GameTest, "growth: a title that is shown hides the others") {
	DataMgr& data = *DataMgr::GetInstance();
	// Both other titles are on, so that hiding them must send something: title 3 hides both, title
	// 0 only one. A second argument of 0 shows nothing and so hides nothing.
	data.GetFaction().info.isShowBPName = 1;
	data.GetSocial().couple.IsShowName = true;
	CheckRequests({
		{[] { DealHeroTitleShow(3, 0); }, ""},
		{[] { DealHeroTitleShow(3, 1); }, "54: 20 00; 302: 04 00"},
		{[] { DealHeroTitleShow(0, 1); }, "302: 04 00"},
	});
	// Drops the shared stores, so that the two flags set above do not reach other tests.
	DataMgr::FreeInstance();
}

TEST_CASE_FIXTURE(GameTest, "growth: spirit core") {
	Game();
	Reply(55, Body().Byte(1).Byte(1).Byte(4).Word(100).UInt(5));
	CHECK(MyHero().yaoLing == 4);
	// The second byte, 0, is a refusal with a text, and the level of 4 from before stays.
	Reply(55, Body().Byte(1).Byte(0).Text("no ingots"));
	CHECK(Tips() == "no ingots");
	CHECK(MyHero().yaoLing == 4);
}

TEST_CASE_FIXTURE(GameTest, "growth: medals, the most valuable first") {
	Game();
	// A record is id, worn, ticked and value: 301 with 9 goes before 300 with 5, and as the worn
	// one it also becomes the hero's MedalId.
	Reply(105, Body().Byte(2).Word(300).Byte(0).Byte(1).UInt(5).Word(301).Byte(1).Byte(0).UInt(9));
	const std::vector<MedalInfo>& medals = DataMgr::GetInstance()->GetHero().medals;
	REQUIRE(medals.size() == 2);
	CHECK(medals[0].id == 301);
	CHECK(medals[1].ticked == 1);
	CHECK(MyHero().MedalId == 301);

	// A value of 7 belongs between 9 and 5, so 302 lands at index 1.
	Reply(106, Body().Byte(0).Word(302).UInt(7)); // gained
	REQUIRE(medals.size() == 3);
	CHECK(medals[1].id == 302);
	Reply(106, Body().Byte(3).Word(302).Byte(1).Byte(1).Text(""));
	CHECK(medals[1].ticked == 1);
	// The byte before the text is the result: with 0 the medal stays on, with 1 it is taken off.
	Reply(106, Body().Byte(2).Word(301).Byte(0).Byte(0).Text("No"));
	CHECK(MyHero().MedalId == 301);
	Reply(106, Body().Byte(2).Word(301).Byte(0).Byte(1).Text(""));
	CHECK(MyHero().MedalId == 0);
	CHECK(medals[0].worn == 0);
	// 999 is not owned and must be passed over, so only one of three medals goes.
	for (int id : {301, 999}) Reply(106, Body().Byte(1).Word(id)); // lost
	CHECK(medals.size() == 2);
}

TEST_CASE_FIXTURE(GameTest, "growth: shapes and looks") {
	Game();
	HeroData& me = MyHero();
	Reply(259, Body().Byte(5).UInt(70).Byte(0));
	CHECK(me.TransformMonsterId == 70);
	// Operation 11 turns the shape on and 10 turns it off, each only when the byte after it is 1.
	Reply(259, Body().Byte(11).Byte(0).Text("Not now"));
	CHECK(me.ShapeState == 0);
	Reply(259, Body().Byte(11).Byte(1).Text(""));
	CHECK(me.ShapeState == 1);
	Reply(259, Body().Byte(10).Byte(1).Text(""));
	CHECK(me.ShapeState == 0);
	// Lets earlier tips pass, so that the last check sees only the one about the look.
	Step(3);

	Reply(324, Body().Byte(1).Byte(1));
	CHECK(me.isFeiSheng);
	Reply(324, Body().Byte(4).Byte(0));
	CHECK(!me.isFeiShengModel);
	CHECK(Tips() == "You show your plain look");
}

TEST_CASE_FIXTURE(GameTest, "growth: realm") {
	Game();
	Body body = Body().Byte(1).Byte(1).Byte(2);
	// Adds one level with ten numbers made from its code, so that each field shows where it was
	// read: 110 is the tenth number of level 1, 202 the second of level 2.
	auto level = [&](int code, const char* name) {
		body.UInt(code).Text(name);
		for (int i = 1; i <= 10; ++i) body.UInt(code * 100 + i);
	};
	level(1, "Earth");
	// The item and its number lie between the two levels, so the order of these calls is part of
	// the message.
	body.UInt(830).UInt(3);
	level(2, "Sky");
	Reply(306, body);
	const JingJieInfo& realm = DataMgr::GetInstance()->GetHero().jingJie;
	CHECK(realm.cur.money == 110);
	CHECK(realm.itemId == 830);
	CHECK(realm.next.name == "Sky");
	CHECK(realm.next.attr1 == 202);
	// The current level is also copied to the hero: its name, and its first number as the grade.
	CHECK(MyHero().jingJieName == "Earth");
	CHECK(MyHero().jingJieGrade == 101);

	Reply(306, Body().Byte(2).Byte(0));
	CHECK(MyHero().showJingJie == 0);
	CHECK(Tips() == "Your realm title is hidden");
	Reply(306, Body().Byte(3).Byte(1));
	CHECK(realm.salaryState == 1);
}
