// Walks the rows of the tour (TOUR=Name: some of them) and prints what each window costs:
//   open    from the row's first step until it is filled and drawn, with the server's work; its pictures are painted already
//   frame   what a standing frame takes more than one without it, and the allocations in it
//   draws   the frame's draw calls, and how many more they are than without it
#define DOCTEST_CONFIG_IMPLEMENT
#include "bench/Allocations.h"
#include "bench/Measure.h"
#include "engine/Director.h"
#include "engine/draw/Renderer.h"
#include "tests/support/Visit.h"
#include <cstdio>

using namespace engine;

static const int kOpenings = 5, kFrames = 101;

namespace {
struct FrameCost {
	double microseconds, allocations;
	int draws;
};
}

static FrameCost StandingFrame(GameTest& game) {
	std::vector<double> times, counts;
	for (int frame = 0; frame < kFrames; ++frame) {
		const int64_t allocated = allocations();
		const double began = Microseconds();
		director().step(director().frameInterval()); // without the server
		director().draw();
		const double took = Microseconds() - began;
		counts.push_back(double(allocations() - allocated));
		times.push_back(took);
	}
	game.Settle();
	return {Median(times), Median(counts), renderer().drawCalls()};
}

static void Measure(const TourRow& row) {
	std::vector<double> openings;
	TourRow timed = row;
	timed.open = [&](GameTest& game) {
		const double began = Microseconds();
		const WeakPtr<Node> window = row.open(game);
		game.Settle();
		director().draw();
		openings.push_back(Microseconds() - began);
		return window.get();
	};
	Visit visit(timed);
	if (!visit.OpenFirst()) return;
	const FrameCost with = StandingFrame(visit.Game());
	visit.Close(false);
	const FrameCost without = StandingFrame(visit.Game());
	for (int i = 0; i < kOpenings && visit.Open(); ++i) visit.Close(false);
	std::printf("%-32s %8.2f %9.1f %7.0f %6d %+5d\n", row.name, Median(openings) / 1000, with.microseconds - without.microseconds,
		with.allocations - without.allocations, with.draws, with.draws - without.draws);
}

TEST_CASE("measure") {
	std::printf("%-32s %8s %9s %7s %12s\n", "window", "open ms", "frame us", "allocs", "draws");
	for (const TourRow& row : Tour::Rows()) Measure(row);
}

int main() {
	doctest::Context context;
	context.addFilter("test-case", "measure");
	return context.run();
}
