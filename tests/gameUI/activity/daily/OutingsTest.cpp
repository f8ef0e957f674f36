// What has no window of its own, played against the sample's server.
#include "gameUI/activity/daily/DailyActivities.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "net/hero/Mounts.h"
#include "sample/server/World.h"
#include "tests/gameUI/activity/daily/DailyTest.h"
#include "world/map/GameMap.h"

// Automatic mode fights without taps, so the test just lets time pass until the hero has left the
// trial's scene and is back in scene 1.
TEST_CASE_FIXTURE(GameTest, "outings: the trial of courage is one fight, and then its countdown leads home") {
	constexpr int kTrial = 30;
	PlayVeteran();
	BattleLayer::Params().SetAutoMode(true);
	DailyActivities::Start(kTrial);
	Settle();
	CHECK(MySceneType() == CHero::kTrial);
	bool hasFought = false;
	// At most 1200 steps of 0.1 seconds, two minutes of game time, so a trial that never ends
	// fails instead of hanging the test.
	for (int step = 0; step < 1200 && MySceneType() == CHero::kTrial; ++step) {
		// Has to be noted along the way, because the fight's window is gone by the time of the
		// checks.
		hasFought = hasFought || FindWindow<BattleLayer>();
		Leap(0.1f);
	}
	Settle();
	CHECK(hasFought);
	CHECK(MyHero().sid == 1);
	CHECK(DoesMapTakeTouches());
}

TEST_CASE_FIXTURE(GameTest, "outings: the champions stand in their court, below the contest's clock") {
	constexpr int kCourt = 70;
	sample::MoveTo(PlayVeteran(), kCourt, 1150, 960);
	Settle();
	Step(1);
	Shot("champions");
	CHECK(Shows(FindWindow<GameMenu>(), "Next contest"));
	CHECK(Says(FindWindow<GameMap>(), "Old Drum"));
}

TEST_CASE_FIXTURE(GameTest, "outings: a veteran rides the mount that he owns, and no other") {
	PlayVeteran();
	CHECK(DataMgr::GetInstance()->GetHero().serverHorses.size() == 3);
	// Mount 1 is the first of his three, hence index 0. Asking for mount 2 must end with none
	// ridden.
	for (const auto& [mount, index] : {std::pair<int, int>{1, 0}, {2, HorseOthInf::kNone}}) {
		MsgDealMgr::QueryHorseRideInfo(MountOp::kRide, mount);
		Settle();
		const int ridden = MyHero().HorseExInfo.UseIndex, expected = index;
		CHECK(ridden == expected);
	}
}
