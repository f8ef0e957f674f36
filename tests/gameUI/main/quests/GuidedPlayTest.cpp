// What leads the player somewhere, tried on the real windows and the sample's server.
#include "data/stores/CGuide.h"
#include "data/stores/CWorld.h"
#include "engine/Director.h"
#include "gameUI/main/guide/GuideMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/tracker/QuestEntries.h"
#include "sample/server/Battles.h"
#include "sample/server/Hero.h"
#include "tests/gameUI/main/quests/Quests.h"
#include "tests/support/GameTest.h"
#include "tests/support/Script.h"

namespace {

struct GuidedPlay : GameTest {
	static GuideMgr& Guides() { return *GuideMgr::GetInstance(); }
	void Present(int guide) { Reply(Msg::kGuide, Body().Word(guide)); }

	// Taps the middle of each hole, and tells how many steps were answered.
	size_t Follow(int guide) {
		constexpr float kTouchLock = 1.05f, kUntilArmed = 0.5f, kPatience = 1.3f;
		size_t done = 0;
		for (const GuideCatalogue::Step& step : GuideCatalogue::StepsOf(guide)) {
			Step(std::max(step.delay + kUntilArmed, kTouchLock));
			if (!Guides().IsRunning()) break;
			Shot("guide_" + std::to_string(guide) + '_' + std::to_string(done) + '_' + std::to_string(int(engine::director().windowSize().width)));
			const engine::Rect hole = Guides().Area();
			Tap(hole.origin() + engine::Point{hole.width / 2, hole.height / 2});
			for (float waited = 0; waited < kPatience && Guides().Area() == hole; waited += 0.1f) Step(0.1f);
			if (!Guides().IsRunning() && DataMgr::GetInstance()->GetWorld().settings[GuideMgr::kRunningGuideSetting] != 0) break; // it has given up
			++done;
		}
		return done;
	}
};

void Fight(GuidedPlay& game) {
	sample::StartBattle(game.Play(), {{sample::Monster(1, "Wolf", 60), sample::Monster(1, "Wolf", 60), sample::Monster(1, "Wolf", 60)}});
	game.Settle();
}

}

TEST_CASE("guides: each leads through its windows to its end") {
	const struct {
		int guide;
		void (*begin)(GuidedPlay& game) = nullptr; // after the server has named it
		bool isVeteran = true;
	} cases[] = {
		{6},
		{22},
		{27},
		{29, [](GuidedPlay& game) { QuestEntries::Open(19), game.Settle(); }},
		{30},
		{31},
		{32},
		{33},
		{34},
		{35, Fight},
		{37, Fight},
		{38, [](GuidedPlay& game) { game.Reply(237, Body().Text("Beaten").Text("1|2|3|")); }},
		{39},
	};
	for (const auto& one : cases) {
		if (getenv("GUIDE") && !strstr(getenv("GUIDE"), (',' + std::to_string(one.guide) + ',').c_str())) continue;
		CAPTURE(one.guide);
		GuidedPlay game;
		one.isVeteran ? game.PlayVeteran() : game.Play();
		game.Present(one.guide);
		if (one.begin) one.begin(game);
		CHECK(game.Follow(one.guide) == GuideCatalogue::StepsOf(one.guide).size());
	}
}

TEST_CASE_FIXTURE(GuidedPlay, "quests: each entry opens its window, which the scripts' getters find") {
	const struct {
		std::vector<int> entries;
		int tag;
		const char* getter = nullptr;
	} cases[] = {
		{{1, 2, 3, 35}, 39, "GetDuanZaoLayer"},
		{{5, 18}, 33, "GetHeroMainLayer"},
		{{6, 7, 8, 24, 29, 34, 37}, 35, "GetPetMainLayer"},
		{{11, 25, 26, 28, 30, 31, 32, 39}, 42},
		{{12}, 67},
		{{13}, 69, "GetMarketMainLayer"},
		{{14}, 48, "GetChallengeMainLayer"},
		{{15}, 68},
		{{16}, 64},
		{{17}, 62},
		{{19}, 75},
		{{21}, 61, "GetDailyTaskLayerFunc"},
		{{22}, 65},
		{{27}, 77},
		{{33}, 49, "GetBangPaiLayer"},
		{{36}, 98},
		{{38}, 204},
		{{40}, 73},
	};
	PlayVeteran();
	NameInScripts("layer", Game());
	for (const auto& one : cases)
		for (int entry : one.entries) {
			CAPTURE(entry);
			QuestEntries::Open(entry);
			Settle();
			const engine::Node* window = Game()->childByTag(one.tag);
			CHECK((window && window->isVisible()));
			if (one.getter) CHECK(Script(std::string("return layer:") + one.getter + "():tag()") == std::to_string(one.tag));
			Shot("entry_" + std::to_string(entry));
			Game()->removeChildByTag(one.tag);
		}
}
