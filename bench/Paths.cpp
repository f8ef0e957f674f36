// Path finding on a map of 200 x 200 cells: the longest way there can be, an open field, and a target that can't be reached.
#include "world/paths/CAStar.h"
#include <benchmark/benchmark.h>

static const int kCells = 200;

static void Search(benchmark::State& state, CAStar& grid, int x, int y) {
	for (auto _ : state) benchmark::DoNotOptimize(grid.FindPath(0, 0, x, y));
	state.counters["steps"] = double(grid.path.size());
}

static void LongestWay(benchmark::State& state) { // to and fro between walls
	CAStar grid;
	grid.Init(1, kCells, kCells, 32);
	for (int y = 1; y < kCells; y += 2)
		for (int x = 0; x < kCells; ++x) grid.SetCanWalk(x == (y % 4 == 1 ? kCells - 1 : 0), x, y);
	Search(state, grid, kCells - 1, kCells - 2);
}
BENCHMARK(LongestWay)->Unit(benchmark::kMicrosecond);

static void OpenField(benchmark::State& state) {
	CAStar grid;
	grid.Init(1, kCells, kCells, 32);
	Search(state, grid, kCells - 1, kCells / 2);
}
BENCHMARK(OpenField)->Unit(benchmark::kMicrosecond);

static void NoWay(benchmark::State& state) {
	CAStar grid;
	grid.Init(1, kCells, kCells, 32);
	for (int i : {1, 2}) {
		grid.SetCanWalk(false, kCells - i, kCells - 2);
		grid.SetCanWalk(false, kCells - 2, kCells - i);
	}
	Search(state, grid, kCells - 1, kCells - 1);
}
BENCHMARK(NoWay)->Unit(benchmark::kMicrosecond);
