/*
 * Plays the server for the windows of stage goals and artifacts: replies of message 223 go in, and
 * the requests, tips and texts that follow are checked. Goals builds the whole list that the tests
 * start from, and short replies then grant or refuse single claims. Reading Sent empties it, so an
 * expected request counts from the last reading. The order of taps and replies matters, as each
 * reply changes what the next tap may send.
 */
#include "data/stores/CShenQi.h"
#include "gameUI/activity/goals/Artifacts.h"
#include "gameUI/activity/goals/ShenQiDetialCell.h"
#include "gameUI/activity/goals/ShenQiLayer.h"
#include "gameUI/activity/goals/StageGoalLayer.h"
#include "gameUI/activity/goals/StageShenQiInfoLayer.h"
#include "tests/gameUI/activity/arena/Activity.h"
#include "tests/support/Script.h"
#include "tests/support/Tour.h"

namespace {

constexpr int kClaimGoal = 103, kInfo = 104, kClaimArtifact = 105;

// Four artifacts, each with a goal that is open and, behind it, one that is reached.
Body Goals(const std::string& name = "Bell") {
	std::string text;
	for (const char* chapter : {"1", "2", "3", "4"})
		text += "-1|1|" + name + chapter + "|-21|200|-22|10|-23|100|-4|0|0|-2|Open " + name + chapter + "|-11|500|0|0|0|-2|Done|-13|612|2|1|0|-5|";
	return Body().Byte(1).UInt(0).Text(text);
}

}

TEST_CASE_FIXTURE(DailyTest, "stage goals: claims are sent by the rules, and only granted ones show") {
	Script("updates = 0 function UpdateStageGoalLayer() updates = updates + 1 end");
	StageGoalLayer* window = OpenWindow<StageGoalLayer>();
	for (int button : {kClaimGoal, kInfo, kClaimArtifact}) Tap(window, button); // no artifact is shown yet
	// Just the request of opening is there: the three taps before any list came have added
	// nothing.
	CHECK(Sent(223) == "223: 01");
	CHECK(!FindIn<StageShenQiInfoLayer>(window));
	for (const char* name : {"Old", "Bell"}) Reply(223, Goals(name));
	// A new list takes the place of the last one, so nothing of "Old" may remain.
	CHECK((Says(window, "Open Bell1") && !Says(window, "Open Old1")));

	Tap(window, kClaimArtifact);
	CHECK(IsTipped(Str(21002)));
	Tap(window, kClaimGoal); // the reached one stands first
	CHECK(Sent(223) == "223: 02 01 02");
	// The byte after the op is the result. With 0 the goal keeps its text 27745, and only the same
	// reply with 1 takes it away.
	Reply(223, Body().Byte(2).Byte(0).Byte(1).Byte(2));
	CHECK(Says(window, Str(27745)));
	Reply(223, Body().Byte(2).Byte(1).Byte(1).Byte(2));
	CHECK(!Says(window, Str(27745)));
	Tap(window, kClaimGoal);
	CHECK(IsTipped(Str(21000)));
	Tap(window, kClaimArtifact);
	CHECK(IsTipped(Str(21001)));
	// This marks goal 1 of artifact 1 as reached, so the tap that was refused with a tip above now
	// sends 02 01 01.
	Reply(223, Body().Byte(4).Byte(1).Byte(1));
	Tap(window, kClaimGoal);
	Reply(223, Body().Byte(2).Byte(1).Byte(1).Byte(1));
	Tap(window, kClaimArtifact);
	CHECK(Sent(223) == "223: 02 01 01; 223: 03 01");
	Reply(223, Body().Byte(3).Byte(0).Byte(1));
	CHECK(!Question());
	// Seven replies have come: two lists, four answers to claims and this one mark of a reached
	// goal. Five is what they make without the two refusals.
	CHECK(Script("return updates") == "5");

	// Artifact 2 is granted, so the window moves on to the third. The question about it stays open
	// while the next list arrives, and its OK has to lead to the second artifact under its new
	// name, Drum2.
	Reply(223, Body().Byte(3).Byte(1).Byte(2));
	CHECK(Says(window, "Open Bell3"));
	Reply(223, Goals("Drum")); // as after a new login
	CHECK(Says(window, "Open Drum3"));
	Tap(Question(), kOK);
	CHECK(!FindWindow<StageGoalLayer>());
	CHECK(Says(FindWindow<ShenQiLayer>(), Str(27805) + "Drum2" + Str(27806)));
}

TEST_CASE_FIXTURE(DailyTest, "artifacts: two powers, three that open, and one that follows") {
	Reply(223, Goals());
	StageGoalLayer* goals = OpenWindow<StageGoalLayer>();
	Tap(goals->calPosToUIByOffset({780, 430})); // the fourth
	// The refused tap leaves the selection where it was, on the first.
	CHECK((IsTipped(Str(21005)) && Says(goals, "Open Bell1")));
	Step(3);
	Tap(goals, kInfo);
	CHECK(Says(goals, Str(27526, 253)));
	RemoveWindow<StageGoalLayer>();

	ShenQiLayer* window = OpenWindow<ShenQiLayer>();
	// No 01 stands before it: the goal window found a list that had come earlier, and didn't ask
	// for one.
	CHECK(Sent(223) == "223: 06");
	for (const char* text : {"380", "+200", "+10", "+100"}) CHECK(Says(window, text));
	const auto shows = [&](const std::string& name) { return Says(window, Str(27805) + name + Str(27806)); };
	const std::vector<ShenQiDetialCell*> rows = AllIn<ShenQiDetialCell>(window);
	Tap(rows.at(2));
	Tap(rows.at(3));
	CHECK((IsTipped(Str(21005)) && shows("Bell3")));

	// The 2 makes the id 1 and marks the first row. The 7 fits none of the four artifacts and has
	// to leave both as they are.
	window->setGenSuiBack(1, 2);
	window->setGenSuiBack(1, 7);
	CHECK(MyHero().ShenQiId == 1);
	CHECK((Says(rows[0], Str(27808)) && !Says(rows[1], Str(27808))));
	window->setGenSuiBack(0, 3);
	CHECK((IsTipped(Str(27810)) && MyHero().ShenQiId == 1));
	// A granted 0 means that none follows: the hero's id and the artifact's own flag are cleared
	// together.
	window->setGenSuiBack(1, 0);
	CHECK((MyHero().ShenQiId == 0 && !Artifacts::At(0)->GenSui));
}

TEST_CASE_FIXTURE(DailyTest, "artifacts: scripts build rows, and open both windows") {
	Reply(223, Goals());
	CHECK(Script("row = ShenQiDetialCell:create() row:nameLevelShow(1) row:setLevelLabel('Mine') row:setPriority(-140)"
				 " GameScene:sharedGameScene():GetGameLayer():addChild(row)") == "");
	// Scripts count from 0, so nameLevelShow(1) gives Bell2 and SelShenqiByIdx(2) below gives
	// Bell3.
	CHECK(TextsOf(FindIn<ShenQiDetialCell>(InGameLayer())) == "Bell2|Mine|");
	CHECK(Script("local layer = GameScene:sharedGameScene():GetGameLayer() layer:ShowShengQiMainLayerFunc():SelShenqiByIdx(2)"
				 " return layer:ShowStageGoalLayerFunc():tag()") == "73");
	CHECK(Says(FindWindow<ShenQiLayer>(), Str(27805) + "Bell3" + Str(27806)));
}

TEST_CASE_FIXTURE(GameTest, "stage goals: the sample's claims lead to the artifact") {
	PlayVeteran();
	const auto* window = Opens<StageGoalLayer>(*this);
	for (int button : {kClaimGoal, kClaimGoal, kClaimArtifact}) {
		Tap(window, button);
		// Each claim has to be answered before the next tap, as the artifact can be claimed only
		// after both goals.
		Settle();
	}
	CHECK(Shows(DailyTest::Question(), "Jade bell"));
}
