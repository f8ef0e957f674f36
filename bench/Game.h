#pragma once
#include "bench/Allocations.h"
#include "engine/Director.h"
#include "engine/draw/Renderer.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "sample/pictures/Pictures.h"
#include "shell/GameScene.h"
#include <benchmark/benchmark.h>

// A whole game on the sample's content, without a server and without the GPU.

inline GameScene* EnterGame() {
	engine::files::setPackage(SAMPLE_PACKAGE);
	engine::settings::open("");
	SamplePictures::Install();
	GameScene* scene = GameScene::sharedGameScene();
	engine::director().runScene(scene);
	scene->m_isInGame = true;
	scene->RemoveLoginConsole();
	scene->ShowGameLayer();
	return scene;
}

// Measures what `play` does in a frame, and then ends the game.
template <class Play> void MeasureFrames(benchmark::State& state, Play play) {
	const int64_t before = allocations();
	int64_t quads = 0;
	for (auto _ : state) {
		play();
		quads += engine::renderer().quads();
	}
	state.counters["quads"] = benchmark::Counter(double(quads), benchmark::Counter::kAvgIterations);
	state.counters["allocations"] = benchmark::Counter(double(allocations() - before), benchmark::Counter::kAvgIterations);
	engine::director().clear();
	GameScene::FreeInstance();
}
