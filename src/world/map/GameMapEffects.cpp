/*
 * Decorates a map by its id, from two constant tables: looping animations and snowfall. Both draw
 * their tags from one counter, so the effects added in a call are numbered without gaps, loops
 * first.
 */
#include "boot/update/qov_Download.h"
#include "control/kit/Once.h"
#include "world/map/GameMap.h"
#include "world/map/WeatherSystem.h"

static const int kEffectTag = 1500; // and those behind it
static const int kAboveAll = 500;
static const int kEditionWithoutLoops = 213; // a channel code

namespace {
struct MapLoop {
	int map;
	const char* name;
	engine::Point at;
	float interval;
	int z;
};
struct MapSnow {
	int map;
	engine::Size area;
	WeatherSystem::Snowfall fall;
};
}

static const MapLoop kLoops[] = {
	{1, "waterfall1", {1707, 381}, 0.1f, 1},
	{1, "waterfall2", {1618, 381}, 0.1f, 1},
	{1, "waterfall6", {926, 808}, 0.1f, 1},
	{1, "waterfall7", {821, 789}, 0.1f, 1},
	{1, "waterfall8", {537, 771}, 0.1f, 1},
	{1, "waterwave1", {360, 1096}, 0.05f, 1},
	{1, "sunshine", {2112, 1007}, 0.1f, kAboveAll},
	{1, "butflay", {867, 365}, 0.05f, 3},
	{1, "butflayround", {1190, 336}, 0.15f, 3},
};

// Map 32 gives an empty fall, which leaves Snowfall at its own defaults.
static const MapSnow kSnows[] = {
	{9, {2560, 1526}, {-1, 1000, -5}},
	{32, {1024, 960}, {}},
};

void GameMap::AddMapEffects(int mapId) {
	int tag = kEffectTag;
	// This check holds back the loops alone; snow falls in that edition too.
	const bool hasLoops = qov_Download::GetClientADCode() != kEditionWithoutLoops;
	// The counter moves on only for loops that are added: map 1 uses 1500 to 1508, while the snow
	// on map 9 gets 1500.
	for (const MapLoop& loop : kLoops)
		if (loop.map == mapId && hasLoops) AddLoop(this, std::string("map/mapEffect/") + loop.name, {loop.at, Anchor::kCentre, loop.z, tag++}, loop.interval);
	for (const MapSnow& snow : kSnows) {
		if (snow.map != mapId) continue;
		WeatherSystem* weather = WeatherSystem::create(WeatherSystem::kSnow, snow.area);
		weather->SetSnowfall(snow.fall);
		addChild(weather, kAboveAll, tag++);
	}
}
