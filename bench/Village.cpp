// A frame in the busiest place of the game: 300 players around, 20 of them shown, all on their way.
#include "bench/Allocations.h"
#include "control/Window.h"
#include "data/stores/CHero.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Renderer.h"
#include "engine/Settings.h"
#include "sample/pictures/Pictures.h"
#include "shell/GameScene.h"
#include "shell/NetMsgMgr.h"
#include "tests/support/Body.h"
#include "world/GameMap.h"
#include "world/qov_hero.h"
#include <benchmark/benchmark.h>

using namespace engine;

constexpr int kPlayers = 300, kFirstId = 1000;
constexpr float kFrame = 1 / 60.f;

// Hands a message straight to the map's handler, without a connection. The stream is a named
// variable because the handler takes it by non-const reference.
static void Tell(GameMap* map, void (GameMap::*handler)(qov_Stream&), const Body& body) {
	qov_Stream stream = body.Stream();
	(map->*handler)(stream);
}

static GameMap* EnterVillage() {
	// The package, the settings and the pictures are set up before the scene is made, and the
	// hero's data are filled in before ChangeScene receives them.
	files::setPackage(SAMPLE_PACKAGE);
	settings::open("");
	SamplePictures::Install();
	director().setDrawing(true);
	GameScene* scene = GameScene::sharedGameScene();
	director().runScene(scene);
	scene->m_isInGame = true;
	scene->RemoveLoginConsole();
	scene->ShowGameLayer();
	HeroData& me = MyHero();
	me.id = 1;
	me.level = 40;
	me.sid = me.mid = 1;
	me.posx = 1280;
	me.posy = 768;
	GameMap* map = OpenWindow<GameMap>();
	map->ResetData(1, 1);
	map->ChangeScene(me, false);
	for (int i = 0; i < kPlayers; ++i) {
		Body body;
		// The remainder binds tighter than the sum, so x runs from 900 to 1659 and y from 500 to
		// 1019, around the hero at 1280, 768. Player 30 gets 900 + 1110 % 760 = 1250 and 500 +
		// 1590 % 520 = 530.
		body.UInt(kFirstId + i).Byte(1).Byte(0).UInt(0).Word(900 + i * 37 % 760).Word(500 + i * 53 % 520).Byte(i % 8).Text("Plum").Byte(i % 2).Byte(i % 3).Byte(30);
		Tell(map, &GameMap::DealMsgPlayerIOScence, body.UInt(0).Byte(0).Text("").Byte(0).Byte(0));
	}
	return map;
}

static void village(benchmark::State& state) {
	GameMap* map = EnterVillage();
	int frame = 0;
	const auto step = [&] {
		// Each reports its place twice a second.
		for (int i = frame % 30; i < kPlayers; i += 30)
			Tell(map, &GameMap::DealMsgPlayerMoveUpdate, Body().UInt(kFirstId + i).Word(900 + (i * 37 + frame) % 760).Word(500 + (i * 53 + frame / 2) % 520));
		++frame;
		director().step(kFrame);
		// Takes out whatever the game queued for sending, so that the queue doesn't grow from
		// frame to frame.
		while (NetMsgMgr::extractSendMsg()) {}
	};
	while (frame < 60 * 60 * 3) step(); // until all have their characters: one in half a second
	// Counting starts after the warm-up: its 10800 frames are 180 seconds of game time, and 300
	// characters at one per half second need 150.
	const int64_t before = allocations();
	int64_t drawCalls = 0;
	for (auto _ : state) {
		step();
		drawCalls += renderer().drawCalls();
	}
	int shown = 0;
	// A player may have no character yet, so HeroNode is tested before the node is asked whether
	// it is hidden.
	for (const HeroData& player : map->getNearPlayer()) shown += player.HeroNode && !player.GetHeroNode()->IsHidden();
	using benchmark::Counter;
	state.counters["shown"] = double(shown);
	state.counters["draw_calls"] = Counter(double(drawCalls), Counter::kAvgIterations);
	state.counters["allocations"] = Counter(double(allocations() - before), Counter::kAvgIterations);
	director().clear();
	GameScene::FreeInstance();
}
// With a fixed number of iterations the library doesn't repeat the function to find one, so the
// long warm-up isn't run again for each guess.
BENCHMARK(village)->Unit(benchmark::kMillisecond)->Iterations(6000);
