/*
 * Checks the guild requests byte by byte, then follows the player's guild through a series of
 * replies. Packet 80 fills both the guild store and the hero's own record, and packet 54 can
 * change his post. The replies build on each other, so their order matters.
 */
#include "net/social/Guild.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Reading.h"
#include "tests/support/Sent.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "guild: requests") {
	// An answer to an invitation puts the guild's id before the consent, an answer to an
	// application after it.
	CheckRequests({
		{[] { QueryTakeFactionAward(); }, "54: 1D 00"},
		{[] { QueryFactionDealInvite(1, 500); }, "54: 07 F4 01 00 00 01"},
		{[] { QueryFactionDealApply(1, 500); }, "54: 09 01 F4 01 00 00"},
		{[] { QueryFactionChangeAnnoucement(""); }, "54: 10 00 00"},
		{[] { QueryFactionCreateByMoney("A", "B"); }, "13: 2B 02 01 02 00 41 00 01 02 00 42 00"},
	});

	// The count is one byte, and a packet takes at most 254 players (FE). The 255th, with id 9,
	// must go in a second packet.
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

	Reply(54, Body().Byte(20).Byte(1).UInt(me.id).Byte(4)); // a new post
	CHECK(me.FactionRankType == 4);
	CHECK(Says(GameMap::MyHeroNode(), "Oak" + DataConsts::GetInstance()->GetFactionRankTypeName(4)));

	// Guild 501 isn't his, so his contribution stays at 90; the same message for 500 sets it to
	// 100.
	Reply(80, Body().Byte(2).UInt(501).UInt(100)); // another guild's
	CHECK(guild.selfBangGong == 90);
	Reply(80, Body().Byte(2).UInt(500).UInt(100));
	CHECK(guild.selfBangGong == 100);

	// Guild id 0 means that he has none.
	Reply(80, Body().Byte(1).UInt(0));
	CHECK(me.FactionId == 0);
	CHECK((guild.id == 0 && guild.name.empty() && guild.selfBangGong == 100)); // what he has earned is also money
}
