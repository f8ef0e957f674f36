// Walks the rows of the tour (TOUR=Name: some of them) and prints what each window costs:
//   open    from the beginning of the frame that makes it until it is filled and drawn, with the server's work and all that the row
//           does in it; its pictures are loaded already
//   frame   what a standing frame takes more than one without it, and the allocations in it
//   draws   the frame's draw calls, and how many more they are than without it
#include "bench/Allocations.h"
#include "bench/Measure.h"
#include "engine/Director.h"
#include "engine/draw/Renderer.h"
#include "tests/support/Visit.h"
#include <cstdio>

using namespace engine;

static const int kOpenings = 14, kFrames = 101;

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

namespace {
struct Moment {
	double time;
	std::vector<WeakPtr<Node>> windows;
};
using Moments = std::vector<Moment>;
}

static void NoteEachFrame(const std::weak_ptr<Moments>& whileItLives) {
	const std::shared_ptr<Moments> moments = whileItLives.lock();
	if (!moments) return;
	const std::vector<Node*> standing = StandingWindows();
	moments->push_back({Microseconds(), {standing.begin(), standing.end()}});
	director().post([whileItLives] { NoteEachFrame(whileItLives); });
}

// Microseconds. What the row does before the window is there (a walk, a map) doesn't count.
static double Opening(const TourRow& row, GameTest& game, WeakPtr<Node>& window) {
	const auto moments = std::make_shared<Moments>();
	NoteEachFrame(moments);
	window = row.open(game);
	game.Settle();
	director().draw();
	const double ended = Microseconds();

	const auto holdsIt = [&](const Node* standing) { return standing && window && window->isInside(standing); };
	double began = moments->front().time;
	for (const Moment& moment : *moments)
		if (std::none_of(moment.windows.begin(), moment.windows.end(), holdsIt)) began = moment.time;
	return ended - began;
}

static void Measure(const TourRow& row) {
	std::vector<double> openings;
	TourRow timed = row;
	timed.open = [&](GameTest& game) {
		WeakPtr<Node> window;
		openings.push_back(Opening(row, game, window));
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
