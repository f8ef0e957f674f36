/*
 * Tests cutscenes from the text of their script to the moment when the player has his game back.
 * Begin sends a script as the server would, SecondsToEnd steps until the client reports the end,
 * and CheckGameIsBack makes sure that the map is visible and the hero walks again. Most tests are
 * about ways in which a cutscene could hang, overlap another or leave something on the screen. The
 * parser is tested by itself through Parsed.
 */
#include "net/world/Cutscene.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "engine/Director.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "shell/Format.h"
#include "shell/GameScene.h"
#include "shell/link/Messages.h"
#include "tests/world/MapTest.h"
#include "world/UrvaAnim.h"
#include "world/cutscene/CGPlotMgr.h"
#include <algorithm>
#include <cmath>

namespace {

// Id and count, then of each step what isn't 0.
std::string Parsed(const char* script) {
	CGPlot plot;
	// The values of -1 show which numbers the parser has left alone, and the empty step shows that
	// it drops old ones.
	plot.m_plotId = plot.m_stepCount = -1;
	plot.m_steps.resize(1);
	ParseCutscene(script, plot);
	std::string text = Format("%d %d", plot.m_plotId, plot.m_stepCount);
	for (const CGData& step : plot.m_steps) {
		text += Format(" [%d", step.m_kind);
		// The numbers pass through float, whose steps are 128 wide just below 2^31. The actor
		// 2147483647 + 1000 wraps to -2147482649 and prints as -2147482624.
		const auto add = [&](const char* name, float value) { text += value == 0 ? "" : Format(" %s%d", name, int(value)); };
		add("a", float(step.m_actorId));
		add("x", step.m_targetPos.x);
		add("y", step.m_targetPos.y);
		add("cx", step.m_cameraPos.x);
		add("cy", step.m_cameraPos.y);
		add("w", step.m_size.width);
		add("h", step.m_size.height);
		add("at", float(step.m_animParam));
		add("p", float(step.m_param));
		text += (step.m_name.empty() ? "" : " name " + step.m_name) + (step.m_text.empty() ? "" : " text " + step.m_text) + "]";
	}
	return text;
}

struct CutsceneTest : MapTest {
	CutsceneTest() {
		// The scripts can address these two. 99, used below, is missing on purpose.
		for (int id : {12, 135}) {
			NPCData npc;
			npc.id = id;
			npc.modelId = 1;
			npc.pos = {1400, 700};
			map->AddNPC(npc);
		}
	}
	void Begin(const std::string& steps, int id = 7) {
		Sent();
		// Every step ends with a bar, so counting the bars gives the number of steps.
		Reply(211, Body().Text(Format("%d|%d|", id, int(std::count(steps.begin(), steps.end(), '|'))) + steps));
	}
	// Until the server is told, without the bars' sliding out.
	float SecondsToEnd() {
		float seconds = 0;
		// Only the end of cutscene 7 is waited for, so tests give the number 8 to one that is to
		// be replaced. One that hangs gives up at 60 s, which fails any limit set here.
		for (; seconds < 60 && Sent(211) != "211: 07 00 00 00"; seconds += 0.025f) Step();
		return seconds - 0.3f;
	}
	void CheckGameIsBack() {
		CHECK((map->isVisible() && !Game()->m_plotMode && !Stage()->parent()));
		const engine::Point from = Place();
		Tap(OnScreen(from + engine::Point{100, 0}));
		Step(1);
		CHECK(Place().x > from.x + 50);
		CHECK(Sent(211) == "");
	}
	static CGPlotMgr* Stage() { return CGPlotMgr::GetInstance(); }
	engine::Node* PlotMap() { return Game()->childByTag(32); }
	std::vector<engine::Node*> Effects() {
		std::vector<engine::Node*> effects;
		for (engine::Node* child : Game()->children())
			if (dynamic_cast<UrvaAnim*>(child)) effects.push_back(child);
		return effects;
	}
};

}

TEST_CASE("cutscenes: a script is read up to its first broken step") {
	// A number or step counts only with its closing bar, so "7|3" gives no count and a last step
	// without a bar is lost. Unknown kinds such as 12 are passed over, but a step with too few
	// fields ends the reading. The number of an effect is raised by 1000: 9001 becomes 10001.
	const std::pair<const char*, const char*> cases[] = {
		{"", "-1 -1"},
		{"7|3", "7 -1"},
		{"7|0|1:0:x|", "7 0"},
		{"7|3|1:0:Hello|9:|", "7 3 [1 text Hello] [9]"},
		{"7|3|1:0:Hello|9|6:1:2|", "7 3 [1 text Hello]"},
		{"7|2|1:12:a:b|3:100:200", "7 2 [1 a12 text a:b]"},
		{"5|2|4:0:10|1:0:x|", "5 2"},
		{"5|3|12:1:2|0:|6:30:-40px|", "5 3 [6 x30 y-40]"},
		{"5|3|2:UI/a:1:2:3|3:4:5|4:6:7:8|", "5 3 [2 x1 y2 at3 name UI/a] [3 cx4 cy5] [4 a6 x7 y8]"},
		{"5|3|5:UI/b:1:2:9001:1|7:1:2:3:4|8:9001:10:20|", "5 3 [5 a10001 x1 y2 p1 name UI/b] [7 x1 y2 w3 h4] [8 a10001 x10 y20]"},
		{"5|2147483647|8:2147483647::|", "5 2147483647 [8 a-2147482624]"},
	};
	for (const auto& one : cases) CHECK(Parsed(one.first) == one.second);
}

TEST_CASE_FIXTURE(CutsceneTest, "cutscenes: every kind of step takes its time, and then the game is back") {
	// The times add up: placing an actor takes 0.5 s and a short text 1 s, so two of each make 3
	// s. Sixty letters take 3 s, or 0.05 s each. What can't be done, such as moving a missing NPC
	// or waiting for a tap outside the screen or on an area without size, takes no time.
	const struct {
		std::string steps;
		float seconds;
	} cases[] = {
		{"", 0},
		{"4:0|", 0}, // broken
		{"1:0:nobody|", 1},
		{"4:0:300:200|1:0:" + std::string(60, 'a') + "|", 3.5f},
		{"4:12:300:200|4:10001:500:200|1:12:a|1:10000:b|", 3},
		{"4:99:300:200|6:400:200|", 0}, // no such NPC, and no hero to walk
		{"4:0:300:200|6:300:200|", 0.5f},
		{"3:600:600|", 0.8f},
		{"2:UI/plot_spark:300:300:1|", 0.3f},
		{"2:UI/plot_spark:300:300:99|", 0.9f},
		{"5:UI/finger:300:300:1:1|8:1:400:400|", 0.5f},
		{"7:300:-900:50:50|7:300:300:0:0|", 0},
	};
	for (const auto& one : cases) {
		CAPTURE(one.steps);
		// The game's return is tested by a walk, so each case starts from the same place again.
		Enter(1, {1100, 768});
		Begin(one.steps);
		CHECK((!map->isVisible() && PlotMap()));
		CHECK(std::abs(SecondsToEnd() - one.seconds) < 0.15f);
		CHECK(!PlotMap());
		CheckGameIsBack();
	}
	CHECK(Effects().empty());
}

TEST_CASE_FIXTURE(CutsceneTest, "cutscenes: what could hold one up doesn't") {
	SUBCASE("an effect without its files") {
		Begin("2:UI/nothing:300:300:2|");
	}
	SUBCASE("a walk to the world's end") { Begin("4:0:300:200|6:2000000000:200|"); }
	SUBCASE("a second cutscene") {
		// The last step would wait for a tap for good, so only replacing the cutscene can end it.
		Begin("5:UI/finger:1:1:1:0|2:UI/plot_spark:300:300:3|7:300:300:50:50|", 8);
		Step(0.2f);
		Begin("3:600:600|3:700:700|");
		CHECK(Effects().empty());
		Step(1.7f);
		// The new one needs 2 * 0.8 s and 0.3 s for the bars, so nothing is due after 1.7 s. The
		// replaced one doesn't report an end either.
		CHECK(Sent(211) == "");
	}
	SUBCASE("a second one while the bars slide out") {
		Begin("", 8);
		Step(0.1f);
		Begin("3:600:600|");
		Step(0.5f);
		// The end of the first must not bring the map back while the second is running.
		CHECK(!map->isVisible());
	}
	SUBCASE("a battle") {
		// A node with the battle's tag is enough to hold the cutscene back. It starts when that
		// node is gone and CheckNextFight is called.
		Game()->addChild(engine::Node::create(), 0, BattleLayer::kPlace.tag);
		Begin("3:600:600|");
		CHECK(map->isVisible());
		RemoveWindow<BattleLayer>();
		GameScene::Current()->CheckNextFight();
		CHECK(!map->isVisible());
	}
	CHECK(SecondsToEnd() < 20);
	CheckGameIsBack();
}

TEST_CASE_FIXTURE(CutsceneTest, "cutscenes: a map change ends one at once") {
	Begin("5:UI/finger:1:1:1:0|9:|");
	Step(1);
	Reply(int(Msg::kChangeScene), Body().Word(2).Word(400).Word(640).Byte(0).Byte(0));
	// The end is reported before the new map has loaded.
	CHECK(Sent(211) == "211: 07 00 00 00");
	FinishLoading();
	Step(5);
	CHECK((!PlotMap() && Effects().empty()));
	CheckGameIsBack();
}

TEST_CASE_FIXTURE(CutsceneTest, "cutscenes: taps get a hint that goes, unless one is waited for") {
	Begin("1:0:wait|7:300:300:100:80|");
	const int pieces = Stage()->childCount();
	Tap({300, 260});
	CHECK(Stage()->childCount() == pieces + 1);
	Step(2);
	// The area is centred on x = 300 and hangs down from y = 300, so it covers 250 to 350 and 220
	// to 300. These taps miss it by 10, 5 and 5 and bring no hint, while the one at (340, 230)
	// hits.
	for (engine::Point beside : {engine::Point{300, 310}, {245, 260}, {300, 215}}) Tap(beside);
	CHECK(Stage()->childCount() == pieces);
	Step(5);
	CHECK((Sent(211) == "" && Place() == engine::Point{1280, 768}));
	Tap({340, 230});
	CHECK(std::abs(SecondsToEnd() - 0.5f) < 0.1f);
}

TEST_CASE_FIXTURE(CutsceneTest, "cutscenes: loops and the map of a flight stay behind") {
	// The step 5 without a name takes effect 1 away, so only effect 2 is left, at the place that
	// step 8 gave it. -989 + 1000 is 11, the tag of the map, which must not count as an effect.
	Begin("5:UI/finger:100:100:1:0|5:UI/finger:200:100:2:0|2:UI/plot_spark:300:300:9|8:2:250:300|5::0:0:1:1|8:-989:5:5|9:|", 7);
	Step(4);
	Shot("cutscene_flight");
	SecondsToEnd();
	REQUIRE(Effects().size() == 1);
	CHECK(Effects()[0]->position() == engine::Point{250, 300});
	CHECK((PlotMap() && PlotMap()->position() == map->position())); // the map has the tag 11, and wasn't moved
	// The next cutscene removes effect 2 and has no step 9, so the map goes as well.
	Begin("5::0:0:2:1|");
	SecondsToEnd();
	CHECK((Effects().empty() && !PlotMap()));
}

TEST_CASE_FIXTURE(CutsceneTest, "cutscenes: what the content's first ones rely on") {
	Begin("4:135:300:200|", 2);
	CHECK(Sent(145).find("145:") == 0);
	CHECK(!map->FindNPC(135, false));
	// The scene number changes while the cutscene runs. Its 0.5 s and the bars' 0.3 s are over
	// within the second that follows.
	MyHero().sid = 53;
	Step(1);
	CHECK(DataMgr::GetInstance()->GetWorld().isHook);
}

TEST_CASE_FIXTURE(GameTest, "cutscenes: none starts before the game is entered") {
	Start();
	Reply(211, Body().Text("7|1|3:1:1|"));
	Step(2);
	CHECK((Sent(211) == "" && !CGPlotMgr::GetInstance()->parent()));
}
