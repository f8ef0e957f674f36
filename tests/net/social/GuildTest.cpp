#include "net/social/Guild.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "guild: requests") {
	CheckRequests({
		{[] { QueryTakeFactionAward(); }, "54: 1D 00"},
		{[] { QueryFactionDealInvite(1, 500); }, "54: 07 F4 01 00 00 01"},
		{[] { QueryFactionDealApply(1, 500); }, "54: 09 01 F4 01 00 00"},
		{[] { QueryFactionChangeAnnoucement(""); }, "54: 10 00 00"},
		{[] { QueryFactionCreateByMoney("A", "B"); }, "13: 2B 02 01 02 00 41 00 01 02 00 42 00"},
		{[] { QueryFactionBattle(500, 5); }, "56: 05 F4 01 00 00"},
		{[] { QueryFactionTaskInfo(); }, ""},
	});

	std::vector<ApplayInfo> players(255);
	players.back().id = 9;
	QueryFactionInvite(players);
	const std::string sent = Sent();
	CHECK(sent.substr(0, 12) == "54: 06 02 FE");
	CHECK(sent.substr(sent.find(';')) == "; 54: 06 02 01 09 00 00 00");
}

TEST_CASE_FIXTURE(GameTest, "guild: the player's guild is known to the hero too") {
	Game();
	const FactionInfo& guild = DataMgr::GetInstance()->GetFaction().info;
	const HeroData& me = MyHero();
	Reply(80, Body().Byte(1).UInt(500).Text("Oak").Byte(3).Word(300).Word(400).Text("Hello").UInt(70000).UInt(80000).Byte(2).UInt(90).Byte(1));
	CHECK(guild.MaxMemberNum == 400);
	CHECK(guild.gongGao == "Hello");
	CHECK(guild.MaxExp == 80000);
	CHECK(me.FactionId == 500);
	CHECK(me.FactionName == "Oak");
	CHECK(me.FactionRankType == 2);
	CHECK(me.showFactionName == 1);

	Reply(80, Body().Byte(2).UInt(501).UInt(100)); // another guild's
	CHECK(guild.selfBangGong == 90);
	Reply(80, Body().Byte(2).UInt(500).UInt(100));
	CHECK(guild.selfBangGong == 100);

	Reply(80, Body().Byte(1).UInt(0));
	CHECK(me.FactionId == 0);
	CHECK(guild.id == 0);
	CHECK(guild.name == "Oak");
}

TEST_CASE_FIXTURE(GameTest, "guild: battle lists and scores") {
	Game();
	CFaction& store = DataMgr::GetInstance()->GetFaction();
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

	Reply(56, Body().Byte(4).UInt(1).UInt(2).UInt(1).UInt(7).Text("Ann").UInt(50).UInt(3).UInt(4).UInt(2000000000).UInt(8).Text("Bob").UInt(60));
	CHECK(store.battleScore.firstNames == std::vector<std::string>{"Ann"});
	CHECK(store.battleScore.secondValue2 == 4);
	CHECK(store.battleScore.secondScores == std::vector<int>{60});
}
