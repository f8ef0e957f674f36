/*
 * Plays the sample server's first quests from end to end by tapping, as a newcomer would: accept,
 * walk, listen, collect and hand in. ChainTest holds the repeated steps, and its waits poll a
 * condition while game time runs on, since walks and replies take a varying number of frames. The
 * quests depend on each other, so the steps of the case can't be reordered.
 */
#include "data/stores/CGuide.h"
#include "data/stores/CPet.h"
#include "data/stores/CWorld.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/main/guide/GuideMgr.h"
#include "gameUI/main/improve/LevelUpDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/talk/NPCChatTaskDialog.h"
#include "gameUI/main/talk/PlotChatLayer.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "sample/server/Hero.h"
#include "tests/gameUI/main/quests/Quests.h"
#include "tests/support/GameTest.h"

namespace {

struct ChainTest : GameTest {
	// Gives up after 3000 leaps of 0.05 s, which is 150 s of game time. It then takes a picture
	// and ends the case, with the tracker's text in the message.
	template <class Condition> void Await(const std::string& what, Condition holds) {
		for (int frame = 0; frame < 3000 && !holds(); ++frame) Leap(0.05f);
		if (!holds()) Shot("chain_stuck");
		REQUIRE_MESSAGE(holds(), what, "; the tracker says ", Tracker());
	}

	static std::string Tracker() { return TextsOf(FindWindow<TaskTrackLayer>()); }
	static bool Tracks(const std::string& text) { return Tracker().find(text) != std::string::npos; }
	void TapFirstRow() { Tap({100, 420}); }

	void AnswerPage(int button) {
		// A story or a battle may lie over the page and would take the tap, so both have to be
		// gone first.
		Await("a quest's page", [] { return FindWindow<NPCChatTaskDialog>() && !FindWindow<PlotChatLayer>() && !FindWindow<BattleLayer>(); });
		Tap(FindWindow<NPCChatTaskDialog>(), button);
		Settle();
	}
	void Accept() { AnswerPage(101); }
	void HandIn() { AnswerPage(102); }

	void SitThroughPushAndGuide(const std::string& name, int guide) {
		REQUIRE(FuncPushMgr::GetInstance()->IsPlaying());
		Step(0.6f);
		Shot("chain_push_" + name);
		Tap({480, 100});
		GuideMgr& guides = *GuideMgr::GetInstance();
		Await("the guide", [&] { return guides.IsRunning(); });
		CHECK(CGuide::GetCurGuideIndex() == guide);
		// Taps the middle of the area the guide points at, for nine steps at most, so a guide that
		// never ends fails the check below instead of hanging the test.
		for (int step = 1; step < 10; ++step) {
			Step(1.6f);
			if (!guides.IsRunning()) break;
			Shot("chain_guide_" + name + std::to_string(step));
			Tap(guides.Area().origin() + engine::Point{guides.Area().width / 2, guides.Area().height / 2});
		}
		REQUIRE(!DataMgr::GetInstance()->GetGuide().isGuiding);
		CHECK(DataMgr::GetInstance()->GetWorld().settings[GuideMgr::kRunningGuideSetting] == 0); // it hasn't given up
	}
};

}

TEST_CASE_FIXTURE(ChainTest, "quests: a newcomer follows the tracker through the sample's chain") {
	sample::Hero& hero = Play();
	// Lets the battles fight themselves, as no step here steers them.
	BattleLayer::Params().m_autoMode = true;
	CHECK(Tracks("New|A damp letter|"));
	Shot("chain_start");

	TapFirstRow();
	Accept();
	CHECK(Tracks("Done|A damp letter|"));
	CHECK(Tracks("Hunter Mu"));

	TapFirstRow();
	Await("the story", [] { return FindWindow<PlotChatLayer>(); });
	CHECK(MyHero().sid == 2);
	// Parts of the four lines, in the order told. The first letter names the picture, so it has to
	// differ between them.
	for (const char* line : {"A letter, and for me?", "down the well", "behind your boots", "need arrows"}) {
		Await(line, [&] { return Shows(FindWindow<PlotChatLayer>(), line); });
		Shot(std::string("chain_story_") + line[0]);
		Tap({480, 300});
	}
	HandIn();
	CHECK(!Game()->m_plotMode);
	CHECK(Tracks("New|Straight shafts|"));
	CHECK(!Tracks("A damp letter"));
	CHECK(DataMgr::GetInstance()->GetPet().pets.size() == 1);
	SitThroughPushAndGuide("pets", 15);
	CHECK(hero.pets.at(0).IsFight());

	TapFirstRow();
	Accept();
	CHECK(Tracks("To do|Straight shafts|Pick shafts (0/2)"));
	// Two shafts are needed, so the row is tapped twice; the page to hand in can come up after the
	// second.
	TapFirstRow();
	Await("the first shaft", [] { return Tracks("(1/2)"); });
	TapFirstRow();
	HandIn(); // the server has sent him back
	SitThroughPushAndGuide("forge", 7);

	TapFirstRow();
	Accept();
	TapFirstRow();
	HandIn();
	// The client's hero and the server's are separate records, so the gain of two levels is
	// checked on both.
	CHECK(MyHero().level == hero.level);
	CHECK(hero.level == sample::Hero::kFirstLevel + 2);
	Await("the new level", [] { return FindWindow<LevelUpDialog>(); });
	Shot("chain_level");
	CHECK(Tracker() == "The long road|Practise your skills.|");
}
