// The village on a busy evening: 300 players near, of whom 20 are shown and walk, and what a frame of it costs without the GPU.
#include "bench/Game.h"
#include "control/Style.h"
#include "control/Window.h"
#include "control/text/TimerLabel.h"
#include "data/stores/CHero.h"
#include "gameUI/main/layer/GameLayer.h"
#include "sample/server/Body.h"
#include "shell/link/NetMsgMgr.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include "world/map/WeatherSystem.h"

static const int kPlayers = 300;

static GameMap* EnterVillage() {
	EnterGame();
	HeroData& me = MyHero();
	me.id = 1;
	me.sid = me.mid = 1;
	me.posx = 1280;
	me.posy = 768;
	GameMap* map = OpenWindow<GameMap>();
	map->ResetData(1, 1);
	map->ChangeScene(me, false);
	return map;
}

static void BusyVillage(benchmark::State& state) {
	GameMap* map = EnterVillage();
	for (int id = 2; id < 2 + kPlayers; ++id) {
		Body body;
		body.UInt(id).Byte(1).Byte(0).UInt(0).Word(900 + id * 37 % 760).Word(500 + id * 53 % 540).Byte(0).Text("Plum").Byte(id % 2).Byte(1 + id % 2).Byte(30);
		body.UInt(0).Byte(0).Text("").Byte(0).Byte(0);
		qov_Stream stream = body.Stream();
		map->DealMsgPlayerIOScence(stream);
	}
	engine::director().setDrawing(true);
	for (int i = 0; i < kPlayers * 20 + 40; ++i) engine::director().step(0.025f); // one character each half second
	NetMsgMgr::ClearAllMsg();

	TimerLabel* countdown = TimerLabel::CreateTimer(500000, TimerLabel::kClock, Style::kTextSize, Style::kWhite, 1);
	map->addChild(countdown);
	countdown->StartTiming(0, 1);

	int frame = 0;
	const auto play = [&] {
		const int id = 2 + frame % kPlayers; // each tells where it is every 7.5 seconds
		const Body move = Body().UInt(id).Word(900 + frame * 37 % 760).Word(500 + frame * 53 % 540);
		qov_Stream stream = move.Stream();
		map->DealMsgPlayerMoveUpdate(stream);
		if (frame % 40 == 0) map->GetHeroNode()->SetDirection({frame % 80 ? 1.f : -1.f, 0}); // the player runs to and fro
		engine::director().step(0.025f);
		NetMsgMgr::ClearAllMsg();
		++frame;
	};
	while (frame < kPlayers * 10) play(); // what is loaded once is there by then
	MeasureFrames(state, play);
}
BENCHMARK(BusyVillage)->Unit(benchmark::kMillisecond);

// The thickest snow, all of it on the screen, and nothing else.
static void Snow(benchmark::State& state) {
	GameScene* scene = EnterGame();
	for (engine::Node* child : scene->children()) child->setVisible(false);
	WeatherSystem* snow = WeatherSystem::create(WeatherSystem::kSnow, {Style::kDesignWidth, Style::kDesignHeight});
	snow->SetSnowfall({-1, 1000, -5});
	scene->addChild(snow);
	engine::director().setDrawing(true);
	const auto play = [] { engine::director().step(0.025f); };
	for (int frame = 0; frame < 2000; ++frame) play();
	state.counters["draws"] = engine::renderer().drawCalls();
	MeasureFrames(state, play);
}
BENCHMARK(Snow)->Unit(benchmark::kMicrosecond);
