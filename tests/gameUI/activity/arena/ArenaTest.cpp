#include "data/stores/CMainMenu.h"
#include "data/stores/DataMgr.h"
#include "gameUI/activity/arena/ArenaRules.h"
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "gameUI/activity/boss/BossChain.h"
#include "gameUI/activity/boss/QunXianZBRewardLayer.h"
#include "gameUI/activity/boss/StarAwardCard.h"
#include "gameUI/activity/events/MultiSerBangPaiPageLayer.h"
#include "gameUI/activity/goals/StageGoalLayer.h"
#include "sample/server/Body.h"
#include "shell/link/Messages.h"
#include "tests/support/GameTest.h"
#include "tests/support/Reading.h"
#include "tests/support/Sent.h"
#include "tests/support/Tour.h"

TEST_CASE_FIXTURE(GameTest, "arena: prices, lots, scrolling, first pages and captions") {
	Game();
	CHECK(CoolDownPrice(300) == 51);
	CHECK(CoolDownPrice(600) == 100);
	const struct {
		int own, drawn, rival;
	} kLots[] = {{2, 4, 4}, {0, 0, 4}, {4, 4, 0}, {2, 2, 3}};
	for (const auto& lot : kLots) CHECK(RandomRival(5, lot.own, lot.drawn, true) == lot.rival);

	BossChain chain{std::vector<ChainBoss>(6), 9};
	CHECK(chain.Selection(2) == 2);
	chain.bosses[1].stars = 3;
	CHECK(chain.Scroll() == -209);
	chain.bosses[3].stars = 3;
	CHECK(chain.Scroll() == -418);
	CHECK(chain.Selection(2) == 3);

	std::vector<StarAward> awards(4, {0, 0, 0, true, true});
	awards.resize(8);
	CHECK(FirstAwardPage(awards) == 1);
	awards[2].isClaimed = false;
	CHECK(FirstAwardPage(awards) == 0);
	CHECK(getGroupByNum(12) == "No. 12 group");
}

TEST_CASE_FIXTURE(GameTest, "arena: page, badge and the test before a challenge agree") {
	Game();
	const int& badge = DataMgr::GetInstance()->GetMainMenu().arenaNum;
	Reply(Msg::kArena, Body().Byte(0).Byte(1).Byte(1).Byte(0).UInt(90).UInt(0).Byte(2).Zeros(6));
	CHECK(badge == 2);
	CHECK_FALSE(CompeteMainLayer::CanChalenge());
	Leap(30);
	Reply(Msg::kArena, Body().Byte(6)); // a refresh doesn't start it again
	CHECK(Says(FindWindow<CompeteMainLayer>(), "01:00"));
	Reply(Msg::kArena, Body().Byte(14).Byte(0).Text("No"));
	CHECK_FALSE(CompeteMainLayer::CanChalenge());
	Reply(Msg::kArena, Body().Byte(14).Byte(1));
	CHECK(CompeteMainLayer::CanChalenge());
	Reply(Msg::kShareGift, Body().UInt(2).Byte(1).Text("Thanks").Byte(7));
	CHECK(badge == 7);
	CHECK(Says(FindWindow<CompeteMainLayer>(), "7"));
}

TEST_CASE_FIXTURE(GameTest, "star awards: a refusal leaves the button") {
	Game();
	const auto* window = OpenWindow<QunXianZBRewardLayer>();
	Reply(Msg::kTournamentAwards, Body().Byte(8).Byte(3).Byte(1).Byte(5).UInt(60000).UInt(1).UInt(9).Byte(2));
	Step(1);
	Sent();
	for (int result : {0, 1}) {
		Tap(FindIn<StarAwardCard>(window), 100);
		CHECK(Sent(311) == "311: 09 05");
		Reply(Msg::kTournamentAwards, Body().Byte(9).Byte(5).Byte(result).Text("No"));
	}
}

TEST_CASE_FIXTURE(GameTest, "stage goals: the claims lead to the artifact") {
	PlayVeteran();
	const auto* window = Opens<StageGoalLayer>(*this);
	for (int button : {103, 103, 105}) {
		Tap(window, button);
		Settle();
	}
	CHECK(Says(window, "Reach level 20"));
	CHECK(TextsOf(InGameLayer()).find("You have won") != std::string::npos);
}
