/*
 * Checks three requests about the world as bytes, then two kinds of replies. Packet 153 sends the
 * hero to a place and may start a path or a fight, and packet 201 brings another player's details,
 * which go to a store chosen by its first byte.
 */
#include "net/world/World.h"
#include "data/stores/CHero.h"
#include "data/stores/CJiaYuan.h"
#include "data/stores/DataMgr.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"
#include "world/paths/AutoPathMgr.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "world: requests") {
	CheckRequests({
		{[] { QueryHeroMove(9, 300, 200); }, "9: 2C 01 C8 00"},
		{[] { QueryStopNpcCollectPro(7, 2); }, "304: 01 07 00 00 00 02 00 00 00"},
		{[] { QueryOtherPlayerInfo(7, 2, 1); }, "201: 07 00 00 00 02 01"},
	});
}

TEST_CASE_FIXTURE(GameTest, "world: the server sends the hero somewhere") {
	Start();
	HeroData& hero = MyHero();
	// Set before the game begins, so that scene 2 is a different one and scene 1 is where he is.
	hero.sid = hero.mid = 1;
	Game();
	const struct {
		int level, operation, scene;
		const char* sent;
	} cases[] = {
		{20, 0, 2, ""}, // on foot
		{21, 0, 2, "195: 02 00"},
		{21, 0, 1, ""},
		{20, 1, 2, "204: 02"}, // to a fight
		{21, 1, 2, "204: 02; 195: 02 00"},
	};
	for (const auto& one : cases) {
		CAPTURE(one.level);
		hero.level = one.level;
		// Starts from the defaults, so that m_autoTask tells about this reply alone.
		BattleLayer::_Params = {};
		Reply(153, Body().Byte(one.operation).Word(one.scene).Word(300).Word(200).Word(7));
		CHECK(Sent() == one.sent);
		CHECK(BattleLayer::_Params.m_autoTask == (one.operation == 1));
		CHECK(AutoPathMgr::GetInstance()->IsValidAutoPath());
		// Otherwise the path of this case would make the next one's check pass.
		AutoPathMgr::GetInstance()->ResetPath();
	}
}

TEST_CASE_FIXTURE(GameTest, "world: another player's details go to who asked for them") {
	Game();
	enum {
		kWindow,
		kEvent,
		kGuard,
		kNobody
	};
	for (int mode : {kWindow, kEvent, kGuard, kGuard, kNobody}) Reply(201, Body().Byte(mode).Byte(1).UInt(10 + mode));
	// With the second byte 0 a text follows instead of a player, and it becomes a tip.
	Reply(201, Body().Byte(kWindow).Byte(0).Text("offline"));
	CHECK(Tips() == "offline");
	const CHero& heroes = DataMgr::GetInstance()->GetHero();
	const CJiaYuan& home = DataMgr::GetInstance()->GetJiaYuan();
	CHECK(heroes.otherHero.id == 10);
	CHECK(heroes.renShenGuoHero.id == 11);
	// Two replies for guard 12 leave one entry in both lists.
	REQUIRE((home.guardHeroes.size() == 1 && home.guards.size() == 1));
	CHECK((home.guardHeroes[0].id == 12 && home.guards[0].m_ownerId == 12));
}
