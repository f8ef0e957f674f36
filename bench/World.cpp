// The village on a busy evening: 300 players near, of whom 20 are shown and walk, and what a frame of it costs without the GPU.
#include "bench/Crowd.h"
#include "bench/Game.h"
#include "control/Style.h"
#include "control/Window.h"
#include "control/text/TimerLabel.h"
#include "data/stores/CHero.h"
#include "gameUI/main/layer/GameLayer.h"
#include "shell/link/NetMsgMgr.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include "world/map/WeatherSystem.h"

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
	for (int index = 0; index < Crowd::kPlayers; ++index) {
		const Body body = Crowd::Arrival(index);
		qov_Stream stream = body.Stream();
		map->DealMsgPlayerIOScence(stream);
	}
	engine::director().setDrawing(true);
	for (int i = 0; i < Crowd::kFramesToAppear; ++i) engine::director().step(0.025f);
	NetMsgMgr::ClearAllMsg();

	TimerLabel* countdown = TimerLabel::CreateTimer(500000, TimerLabel::kClock, Style::kTextSize, Style::kWhite, 1);
	map->addChild(countdown);
	countdown->StartTiming(0, 1);

	int frame = 0;
	const auto play = [&] {
		const Body move = Crowd::Move(frame);
		qov_Stream stream = move.Stream();
		map->DealMsgPlayerMoveUpdate(stream);
		if (frame % 40 == 0) map->GetHeroNode()->SetDirection({frame % 80 ? 1.f : -1.f, 0}); // the player runs to and fro
		engine::director().step(0.025f);
		NetMsgMgr::ClearAllMsg();
		++frame;
	};
	while (frame < Crowd::kPlayers * 10) play(); // what is loaded once is there by then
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
