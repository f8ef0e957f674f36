/*
 * Checks the bytes of a guild battle request and what packet 56 leaves in the guild store. Replies
 * are fed in as hand-built bodies, and the tests then read the store's battle and battleScore.
 */
#include "net/social/GuildBattle.h"
#include "data/stores/CFaction.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "guild battle: requests") {
	CheckRequests({
		{[] { QueryFactionBattle(500, 5); }, "56: 05 F4 01 00 00"},
	});
}

TEST_CASE_FIXTURE(GameTest, "guild battle: lists and scores") {
	Game();
	CFaction& store = DataMgr::GetInstance()->GetFaction();
	// Op 17 has one more byte for each guild, its group. Op 1 has none and comes second, so its
	// empty groups also prove that the 4, 4 of the first reply are gone.
	for (int op : {17, 1}) {
		CAPTURE(op);
		Body body = Body().Byte(op);
		for (int i = 0; i < 5; ++i) body.Byte(i % 2).Text("Level");
		body.Text("Rules").Word(2);
		for (int id : {7, 8}) {
			body.UInt(id).Text("Oak").Byte(3).Text("ready").UInt(70000);
			if (op == 17) body.Byte(4);
		}
		Reply(56, body);
		CHECK(store.battle.conditions[1].met == 1);
		CHECK(store.battle.desc == "Rules");
		CHECK(store.battle.ids == std::vector<int>{7, 8});
		CHECK(store.battle.amounts == std::vector<int>{70000, 70000});
		CHECK(store.battle.groups == (op == 17 ? std::vector<int>{4, 4} : std::vector<int>{}));
	}

	// The second side claims 2000000000 players but brings one, so the reader must stop where the
	// body ends: just Bob's 60 arrives.
	Reply(56, Body().Byte(4).UInt(1).UInt(2).UInt(1).UInt(7).Text("Ann").UInt(50).UInt(3).UInt(4).UInt(2000000000).UInt(8).Text("Bob").UInt(60));
	CHECK(store.battleScore.firstNames == std::vector<std::string>{"Ann"});
	CHECK(store.battleScore.secondValue2 == 4);
	CHECK(store.battleScore.secondScores == std::vector<int>{60});
}
