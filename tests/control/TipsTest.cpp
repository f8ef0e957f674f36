/*
 * Moves the clock in small steps and checks which messages stand on the screen at each moment.
 * Tips() joins the visible ones with the newest first. The fight power widget gathers its changes
 * and hands over a single tip, and the waiting animation is checked by tapping through to a node
 * below it. Many checks depend on the time added up by the steps before them.
 */
#include "control/Page.h"
#include "control/effects/BattleNumChangeAni.h"
#include "control/effects/TipsMgr.h"
#include "control/effects/WaitAniMgr.h"
#include "control/text/AysLabel.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "engine/Director.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/GameTest.h"

using namespace engine;

TEST_CASE_FIXTURE(GameTest, "tips: one after the other, three at most, each for two seconds") {
	Game();
	Tip("");
	CHECK(Tips() == "");
	for (const char* text : {"a", "b", "c", "d", "e"}) Tip(text);
	CHECK(Tips() == "a");
	Step(0.2f);
	CHECK(Tips() == "a");
	// 0.4 seconds in all. The second tip comes between 0.2 and 0.4, and by 1.0 four have arrived.
	Step(0.2f);
	CHECK(Tips() == "ba");
	Step(0.6f);
	CHECK(Tips() == "dcba");
	Step(0.2f); // the fourth arrives, the first has to go
	CHECK(Tips() == "edcba");
	Step(0.3f);
	CHECK(Tips() == "edcb");
	Shot("tips");
	Step(3);
	CHECK(Tips() == "");

	Tip("alone");
	// Still there at 2 seconds and gone at 2.4.
	Step(2);
	CHECK(Tips() == "alone");
	Step(0.4f);
	CHECK(Tips() == "");
}

TEST_CASE_FIXTURE(GameTest, "tips: held back, and raised before there is a scene") {
	Game();
	TipsMgr* tips = TipsMgr::GetInstance();
	tips->SetDelayTips({"old"});
	// Replaces the list set before, so "old" never shows. Playing uses the list up, and the second
	// PlayDelayTips adds nothing.
	tips->SetDelayTips({"x", "y"});
	CHECK(Tips() == "");
	tips->PlayDelayTips();
	tips->PlayDelayTips();
	Step(0.35f);
	CHECK(Tips() == "yx");
	Step(3);

	// A new manager has no parent yet. It keeps the tip until SetParentTarget gives it one.
	TipsMgr::FreeInstance();
	Tip("early");
	TipsMgr::GetInstance()->SetParentTarget(director().scene());
	CHECK(Tips() == "early");
}

TEST_CASE_FIXTURE(GameTest, "fight power: changes that come together are told as one") {
	Game();
	DataConsts::GetInstance()->UpdateResourceStr(12000, "Power");
	DataConsts::GetInstance()->UpdateResourceStr(12001, "Power");
	BattleNumChangeAni* power = BattleNumChangeAni::GetInstance();
	director().scene()->addChild(power);
	power->DelayShowBattlePowerChange(30, 0.5f);
	Step(0.2f);
	// Starts the delay anew: it now ends at 0.7 seconds, so nothing shows at 0.6 and the sum, 30 -
	// 10, shows at 0.75.
	power->DelayShowBattlePowerChange(-10, 0.5f);
	Step(0.4f);
	CHECK(Tips() == "");
	Step(0.15f);
	CHECK(Tips() == "Power +20");
	Step(3);
	power->DelayShowBattlePowerChange(-7, 0.5f);
	Node* battle = Node::create();
	// A child with tag 31 holds the message back even after its delay. Once it's gone, the next
	// step shows it.
	Game()->addChild(battle, 0, 31);
	Step(1);
	CHECK(Tips() == "");
	battle->removeFromParent();
	Step();
	CHECK(Tips() == "Power -7");
	Step(3);
	// The sum of 4000000000 doesn't fit an int and stops at the largest one instead of turning
	// negative.
	for (int time = 0; time < 2; ++time) power->DelayShowBattlePowerChange(2000000000, 0);
	Step();
	CHECK(Tips() == "Power +2147483647");
	Step(3);
	power->DelayShowBattlePowerChange(5, 0.5f);
	Game()->addChild(Node::create(), 0, 76); // the notice of a new level
	Step(1);
	CHECK(Tips() == "");
}

TEST_CASE_FIXTURE(GameTest, "waiting: covers the screen until a reply comes or the time is over") {
	Game();
	struct Below : Node {
		// Counts the touch and, as the count is never 0 here, also takes it.
		bool touchBegan(const Touch&) override { return ++touches; }
		int touches = 0;
	};
	auto* below = new Below;
	releaseAtFrameEnd(below);
	below->setTouchEnabled(true);
	Game()->addChild(below);
	WaitAniMgr* wait = WaitAniMgr::GetInstance();
	// The tap reaches the node below only if nothing covers it, so an unchanged count means
	// covered.
	auto isCovered = [&] {
		const int before = below->touches;
		Tap({480, 320});
		return below->touches == before;
	};

	CHECK_FALSE(isCovered());
	WaitFor(221);
	CHECK(isCovered());
	Step();
	Shot("waiting");
	// Nobody waits for 17, so the cover stays.
	wait->RemoveWaitAnimation(17);
	CHECK(isCovered());
	wait->RemoveWaitAnimation(221);
	CHECK_FALSE(isCovered());

	wait->SetWaitAniByKey(221, "first", 0, 10);
	// The time stays at the 10 seconds of the first call: covered at 9.9, free at 10.1.
	wait->SetWaitAniByKey(1, "second", 0, 150); // neither text nor time change
	wait->UpdateMsg("new");
	Step(9.9f);
	CHECK(isCovered());
	Step(0.2f);
	CHECK_FALSE(isCovered());
	wait->SetWaitAniByKey(193, "", 0, 10);
	// Running out of time didn't forget key 221, so its reply also ends the wait for 193.
	wait->RemoveWaitAnimation(221); // a late reply to what was still awaited
	CHECK_FALSE(isCovered());
	wait->SetWaitAniByKey(193, "", 0, 10);
	wait->ForceRemoveWaitAnimation();
	CHECK_FALSE(isCovered());
}
