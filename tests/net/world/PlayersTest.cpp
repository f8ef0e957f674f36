/*
 * Checks the request for another player's details and how packet 201 passes the answer on by its
 * first byte: to the hero store or to the home's guards.
 */
#include "net/world/Players.h"
#include "data/stores/CHero.h"
#include "data/stores/CJiaYuan.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "players: another player's details go to who asked for them") {
	Game();
	Sent();
	CheckRequests({{[] { QueryOtherPlayerInfo(7, 2, 1); }, "201: 07 00 00 00 02 01"}});
	enum {
		kWindow,
		kEvent,
		kGuard,
		kNobody
	};
	// Ids are 10 + mode, so each place shows whose details it got. The guard 12 comes twice but
	// must be listed once, and 13 must turn up nowhere.
	for (int mode : {kWindow, kEvent, kGuard, kGuard, kNobody}) Reply(201, Body().Byte(mode).Byte(1).UInt(10 + mode));
	Reply(201, Body().Byte(kWindow).Byte(0).Text("offline"));
	CHECK(Tips() == "offline");
	const CHero& heroes = DataMgr::GetInstance()->GetHero();
	const CJiaYuan& home = DataMgr::GetInstance()->GetJiaYuan();
	CHECK(heroes.otherHero.id == 10);
	CHECK(heroes.renShenGuoHero.id == 11);
	REQUIRE((home.guardHeroes.size() == 1 && home.guards.size() == 1));
	CHECK((home.guardHeroes[0].id == 12 && home.guards[0].m_ownerId == 12));
}
