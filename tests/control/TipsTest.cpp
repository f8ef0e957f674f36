#include "control/AysLabel.h"
#include "control/BattleNumChangeAni.h"
#include "control/Page.h"
#include "control/TipsMgr.h"
#include "control/WaitAniMgr.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "engine/Director.h"
#include "engine/Label.h"
#include "engine/NineSlice.h"
#include "gameUI/main/GameLayer.h"
#include "tests/support/GameTest.h"

using namespace engine;

namespace {

struct TipsTest : GameTest {
	TipsTest() { Game(); }

	// What the tips say, the lowest first.
	std::string Shown() {
		std::vector<std::pair<float, std::string>> tips;
		for (Node* child : director().scene()->children())
			if (dynamic_cast<NineSlice*>(child))
				for (Node* piece : child->childByTag(1)->children())
					if (auto* label = dynamic_cast<Label*>(piece)) tips.emplace_back(child->position().y, label->text());
		std::sort(tips.begin(), tips.end());
		std::string all;
		for (const auto& tip : tips) all += tip.second;
		return all;
	}
};

}

TEST_CASE_FIXTURE(TipsTest, "tips: one after the other, three at most, each for two seconds") {
	Tip("");
	CHECK(Shown() == "");
	for (const char* text : {"a", "b", "c", "d", "e"}) Tip(text);
	CHECK(Shown() == "a");
	Step(0.2f);
	CHECK(Shown() == "a");
	Step(0.2f);
	CHECK(Shown() == "ba");
	Step(0.6f);
	CHECK(Shown() == "dcba");
	Step(0.2f); // the fourth arrives, the first has to go
	CHECK(Shown() == "edcba");
	Step(0.3f);
	CHECK(Shown() == "edcb");
	Shot("tips");
	Step(3);
	CHECK(Shown() == "");

	Tip("alone");
	Step(2);
	CHECK(Shown() == "alone");
	Step(0.4f);
	CHECK(Shown() == "");
}

TEST_CASE_FIXTURE(TipsTest, "tips: held back, and raised before there is a scene") {
	TipsMgr* tips = TipsMgr::GetInstance();
	tips->SetDelayTips({"old"});
	tips->SetDelayTips({"x", "y"});
	CHECK(Shown() == "");
	tips->PlayDelayTips();
	tips->PlayDelayTips();
	Step(0.35f);
	CHECK(Shown() == "yx");
	Step(3);

	TipsMgr::FreeInstance();
	Tip("early");
	TipsMgr::GetInstance()->SetParentTarget(director().scene());
	CHECK(Shown() == "early");
}

TEST_CASE_FIXTURE(TipsTest, "fight power: changes that come together are told as one") {
	DataConsts::GetInstance()->UpdateResourceStr(12000, "Power");
	DataConsts::GetInstance()->UpdateResourceStr(12001, "Power");
	BattleNumChangeAni* power = BattleNumChangeAni::GetInstance();
	director().scene()->addChild(power);
	power->DelayShowBattlePowerChange(30, 0.5f);
	Step(0.2f);
	power->DelayShowBattlePowerChange(-10, 0.5f);
	Step(0.4f);
	CHECK(Shown() == "");
	Step(0.15f);
	CHECK(Shown() == "Power +20");
	Step(3);
	power->DelayShowBattlePowerChange(-7, 0.5f);
	Node* battle = Node::create();
	Game()->addChild(battle, 0, 31);
	Step(1);
	CHECK(Shown() == "");
	battle->removeFromParent();
	Step();
	CHECK(Shown() == "Power -7");
	Step(3);
	power->DelayShowBattlePowerChange(5, 0.5f);
	Game()->addChild(Node::create(), 0, 76); // the notice of a new level
	Step(1);
	CHECK(Shown() == "");
}

TEST_CASE_FIXTURE(TipsTest, "waiting: covers the screen until a reply comes or the time is over") {
	struct Below : Node {
		bool touchBegan(const Touch&) override { return ++touches; }
		int touches = 0;
	};
	auto* below = new Below;
	releaseAtFrameEnd(below);
	below->setTouchEnabled(true);
	Game()->addChild(below);
	WaitAniMgr* wait = WaitAniMgr::GetInstance();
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
	wait->RemoveWaitAnimation(17);
	CHECK(isCovered());
	wait->RemoveWaitAnimation(221);
	CHECK_FALSE(isCovered());

	wait->SetWaitAniByKey(221, "first", 0, 10);
	wait->SetWaitAniByKey(1, "second", 0, 150); // neither text nor time change
	wait->UpdateMsg("new");
	Step(9.9f);
	CHECK(isCovered());
	Step(0.2f);
	CHECK_FALSE(isCovered());
	wait->SetWaitAniByKey(193, "", 0, 10);
	wait->RemoveWaitAnimation(221); // a late reply to what was still awaited
	CHECK_FALSE(isCovered());
	wait->SetWaitAniByKey(193, "", 0, 10);
	wait->ForceRemoveWaitAnimation();
	CHECK_FALSE(isCovered());
}
