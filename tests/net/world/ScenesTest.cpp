/*
 * Checks the move request and what the game does when packet 153 sends the hero to a place: which
 * requests it makes, and whether a path and an automatic task are set.
 */
#include "net/world/Scenes.h"
#include "data/stores/CHero.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"
#include "world/paths/AutoPathMgr.h"

TEST_CASE_FIXTURE(GameTest, "scenes: the server sends the hero somewhere") {
	CheckRequests({{[] { MsgDealMgr::QueryHeroMove(9, 300, 200); }, "9: 2C 01 C8 00"}});

	Start();
	HeroData& hero = MyHero();
	hero.sid = hero.mid = 1;
	Game();
	const struct {
		// The hero stands in scene 1. At level 21 another scene brings request 195 with its
		// number, at level 20 it doesn't.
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
		// Reset, or the automatic task of one case would show in the next.
		BattleLayer::Params() = {};
		Reply(153, Body().Byte(one.operation).Word(one.scene).Word(300).Word(200).Word(7));
		CHECK(Sent() == one.sent);
		CHECK(BattleLayer::Params().m_autoTask == (one.operation == 1));
		CHECK(AutoPathMgr::GetInstance()->IsValidAutoPath());
		AutoPathMgr::GetInstance()->ResetPath();
	}
}
