// What leads the player somewhere, tried on the real windows and the sample's server.
#include "data/stores/CWorld.h"
#include "gameUI/activity/boss/DailyBossLayer.h"
#include "gameUI/main/guide/GuideMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/tracker/QuestEntries.h"
#include "sample/server/Battles.h"
#include "sample/server/Hero.h"
#include "tests/gameUI/main/quests/Quests.h"
#include "tests/support/GameTest.h"
#include "tests/support/Script.h"

namespace {

// Plays guides as a player would: Present names one the way the server does, and Follow then taps
// through its steps. Most of its helpers look at the one shared GuideMgr, so they tell about
// whichever guide is running.
struct GuidedPlay : GameTest {
	static GuideMgr& Guides() { return *GuideMgr::GetInstance(); }
	static engine::Point Hole() { return Guides().Area().origin() + engine::Point{Guides().Area().width / 2, Guides().Area().height / 2}; }
	static bool HasFinished() { return DataMgr::GetInstance()->GetWorld().settings[GuideMgr::kRunningGuideSetting] == 0; } // one that gives up stays there
	void Present(int guide) { Reply(Msg::kGuide, Body().Word(guide)); }

	// Taps the middle of each hole, and tells how many steps were answered.
	size_t Follow(int guide) {
		// A tap must wait both for the step to be armed and for the lock after the tap before.
		// With a delay of 0.2 the lock decides, 1.05 against 0.7; with a delay of 0.8 the arming
		// does, 1.3 seconds.
		constexpr float kTouchLock = 1.05f, kUntilArmed = 0.5f, kPatience = 1.3f;
		size_t done = 0;
		for (const GuideCatalogue::Step& step : GuideCatalogue::StepsOf(guide)) {
			Step(std::max(step.delay + kUntilArmed, kTouchLock));
			if (!Guides().IsRunning()) break;
			Shot("guide_" + std::to_string(guide) + '_' + std::to_string(done));
			// A copy from before the tap: a change of the area is the sign that the step was
			// answered.
			const engine::Rect hole = Guides().Area();
			Tap(Hole());
			for (float waited = 0; waited < kPatience && Guides().Area() == hole; waited += 0.1f) Step(0.1f);
			// Stopped with the setting still in place means given up, so this tap isn't counted.
			// Stopped with the setting at 0 means the last step was answered, and it is.
			if (!Guides().IsRunning() && !HasFinished()) break;
			++done;
		}
		return done;
	}
};

void Fight(GuidedPlay& game) {
	sample::StartBattle(game.Play(), {std::vector(3, sample::Monster(1, "Wolf", 60))});
	game.Settle();
}

void OpenDailyBoss(GuidedPlay& game) {
	OpenWindow<DailyBossLayer>();
	game.Settle();
}

// Sends the notice of a defeat, so no battle has to be fought and lost.
void Lose(GuidedPlay& game) { game.Reply(Msg::kQueuedNotice, Body().Text("Beaten").Text("1|2|3|")); }

}

// The guides of the pet, hero and forge windows are in GuidedWindowsTest.cpp. The mounts' window is the scripts'.
TEST_CASE("guides: each leads through its windows to its end") {
	const struct {
		int guide;
		void (*begin)(GuidedPlay& game) = nullptr; // after the server has named it
	} cases[] = {{22}, {27}, {29, OpenDailyBoss}, {30}, {31}, {32}, {33}, {34}, {35, Fight}, {37, Fight}, {38, Lose}};
	for (const auto& one : cases) {
		CAPTURE(one.guide);
		// A new game for each guide, so that windows and settings left by one can't help or hinder
		// the next.
		GuidedPlay game;
		game.PlayVeteran();
		game.Present(one.guide);
		if (one.begin) one.begin(game);
		// Fewer steps mean that the guide gave up or stopped on the way.
		CHECK(game.Follow(one.guide) == GuideCatalogue::StepsOf(one.guide).size());
	}
}

TEST_CASE_FIXTURE(GuidedPlay, "guides: a hero too young for the forge draws his first pet") {
	// The reference is to the server's own hero, so the pet that the guide makes the player draw
	// turns up in it.
	const sample::Hero& hero = Play([](sample::Hero& young) { young.level = 11; });
	Present(6);
	CHECK(Follow(6) == 4);
	CHECK(hero.pets.size() == 1);
	CHECK(!Game()->IsExistExtraLayer());
}

TEST_CASE_FIXTURE(GuidedPlay, "guides: the daily activities are presented beside the pet dungeons, and one is begun") {
	Play([](sample::Hero& young) { young.level = 15; });
	// This number presents the feature first. The tap sends it on its way, and guide 39 then
	// starts by itself, without being named by the server.
	Present(111);
	Step(0.6f);
	Tap({480, 320});
	Step(0.8f);
	CHECK(Follow(39) == 2);
}

TEST_CASE("guides: a skill is dragged as it is shown, and the next turn is left to the hero") {
	for (int guide : {40, 41}) {
		CAPTURE(guide);
		GuidedPlay game;
		game.PlayVeteran();
		game.Present(guide);
		Fight(game);
		// Long enough for the guide to be armed; a press before that wouldn't count.
		game.Step(1.1f);
		game.Press(GuidedPlay::Hole());
		game.Step(0.1f);
		// These steps are answered by a drag from the hole to this place, so Follow, which only
		// taps, can't play them.
		game.Drag({207, 370});
		game.Release();
		CHECK(GuidedPlay::HasFinished());

		// Named in the same battle, after the skill's guide has set its setting to 0.
		game.Present(36);
		CHECK(game.Follow(36) == 1);
	}
}

TEST_CASE_FIXTURE(GuidedPlay, "quests: each entry opens its window, which the scripts' getters find") {
	// Several entries may share a window. Its tag is how the game's layer finds it, and a getter
	// is given only where scripts have one.
	const struct {
		std::vector<int> entries;
		int tag;
		const char* getter = nullptr;
	} cases[] = {
		{{1, 2, 3, 35}, 39, "GetDuanZaoLayer"},
		{{5, 18}, 33, "GetHeroMainLayer"},
		{{7}, 210, "GetPetStanceMainLayer"},
		{{6, 8, 24, 29, 34, 37}, 35, "GetPetMainLayer"},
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
			// Removed at once, or the next entry with the same tag would pass by finding this
			// window without opening one.
			Game()->removeChildByTag(one.tag);
		}
}

TEST_CASE_FIXTURE(GuidedPlay, "scripts: each opener makes its window once, in its place") {
	const struct {
		// The place is the window's tag and its z, as the script returns them.
		const char *opener, *place;
	} cases[] = {
		{"ShowHeroMainLayer", "33 10"},
		{"showPetLayerFunc", "35 10"},
		{"showQunXianZBPetLayerFunc", "2006 10"},
		{"ShowWindsInfoDialogFunc", "207 10"},
		{"ShowFirstWingsPopLayerFunc", "208 10"},
		{"ShowSocialMainLayerFunc", "47 10"},
		{"ShowSerchPlayerPageFunc", "100 100"},
		{"ShowSocialSystemLayerFunc", "102 10"},
		{"showTeamLayerFunc", "44 10"},
		{"showRankListLayerFunc", "41 10"},
		{"ShowBangPaiLayerLua", "49 10"},
		{"ShowPlantOprLayer", "200 201"},
		{"ShowCopyMainLayer", "42 10"},
		{"ShowCopySweepLayer", "82 10"},
		{"ShowMarketMainLayerFunc", "69 10"},
		{"ShowDiscountShopLayerLuaFunc", "96 10"},
		{"showZhiZunLayerFunc", "71 10"},
		{"ShowOffLineExpLayerLua", "66 10"},
		{"ShowPrivilegeCardLayerLua", "209 10"},
		{"showDailySignInLayerFunc", "62 10"},
		{"ShowAnimaDonateLayerLua", "68 10"},
		{"ShowXiuXianLayerLua", "104 10"},
		{"ShowGuessFistLayerLua", "65 10"},
		{"ShowKunLunShanRoomLayer", "23 10"},
		{"ShowQunXianZBRewardLayerLua", "2005 10"},
		{"ShowLittleHelperLayerFunc", "60 10"},
		{"ShowRegisterRealNameLayer", "5008 100"},
		{"ShowShengQiMainLayerFunc", "74 10"},
		{"ShowStageGoalLayerFunc", "73 10"},
	};
	PlayVeteran();
	NameInScripts("layer", Game());
	for (const auto& one : cases) {
		const std::string open = std::string("layer:") + one.opener + "()";
		CAPTURE(open);
		// The script's variable is global on purpose: the next script compares it with what a
		// second call returns.
		CHECK(Script("window = " + open + " return window:tag(), window:z()") == one.place);
		Settle();
		// The second call must give the very same window. It is then removed, so that the next
		// opener starts without it.
		CHECK(Script("local isSame = window == " + open + " window:removeFromParent() return isSame") == "true");
	}
}
