#pragma once
#include "engine/Types.h"
#include <optional>

struct PlantCell;

// The rules of manors and homes, apart from what shows them.

enum class PlantStage {
	kSprouting,
	kGrowing,
	kRipe,
	kWithered
};
PlantStage StageInYard(const PlantCell& cell, int growTime);

// Who taps a plot, and where.
struct PlotVisit {
	bool isYard; // else a manor
	bool isHost; // it is his home, or his guild's manor
	int playerId;

	static PlotVisit Now();
};
enum class PlotAction {
	kNothing,
	kSow,
	kBuy,
	kTend, // water it, speed it up, dig it up
	kHarvest,
	kStealSlowly,
	kStealAtOnce, // the server says what it thinks of that
	kNothingToSteal
};
PlotAction TapOnPlot(const PlantCell& cell, const PlotVisit& visit);

struct PlotPrice {
	int amount;
	bool isIngots; // else coins
};
std::optional<PlotPrice> NextPlotPrice(int openPlots); // of a yard; none when all are open

// Places on the map; none for what doesn't exist.
constexpr int kManorAreas = 5; // each has a guard's post
constexpr int kYardArea = 5;
std::optional<engine::Point> PlotPlace(int area, int index);
int FurnitureArea(); // of the home on screen, by its level

bool IsInYard();
std::optional<int> HomePart(); // as requests name it: 0 the yard, 1 the room; none elsewhere
int ManorGuildId(); // whose manor the player stands in
