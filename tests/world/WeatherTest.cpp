/*
 * Checks how the wind changes, which effects a map has after the player enters, and what falling
 * snow costs. The first case is plain arithmetic, the second enters real maps, and the third
 * drives a snowfall by hand, frame by frame, to count flakes, draw calls and memory.
 */
#include "engine/draw/Renderer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/Watch.h"
#include "tests/world/MapTest.h"
#include "world/map/WeatherSystem.h"
#include <algorithm>

TEST_CASE("weather: the wind nears its target by a tenth, then by one, and then jumps") {
	const struct {
		// From 0 to -20 a tenth of the way is 2, so -2 is next. From -17 a tenth of 3 is nothing,
		// so it goes by one; from -18 only 2 are left and it jumps.
		int wind, target, next;
	} cases[] = {{0, -20, -2}, {-2, -20, -3}, {-17, -20, -18}, {-18, -20, -20}, {-20, 10, -17}, {0, 10, 1}, {0, -1, -1}, {5, 5, 5}};
	for (const auto& one : cases) CHECK(WeatherSystem::NextWind(one.wind, one.target) == one.next);
}

TEST_CASE_FIXTURE(MapTest, "weather: a map has its effects, also after the player has come again") {
	const engine::Node* sunshine = map->childByTag(1506);
	REQUIRE(sunshine);
	CHECK(sunshine->z() > map->GetHeroNode()->z());
	Enter(1, {1600, 1100});
	// The very same node must still be there, not a new one in its place.
	CHECK((map->childByTag(1506) == sunshine && map->childByTag(1508) && !map->childByTag(1509)));
	Step(0.3f);
	Shot("map_effects");
	Enter(2, {400, 640});
	CHECK(!map->childByTag(1500));

	Enter(9, {500, 560});
	REQUIRE(map->childByTag<WeatherSystem>(1500));
	Step(30);
	CHECK(map->childByTag<WeatherSystem>(1500)->Flakes().size() == 1000);
	Shot("snow");
}

TEST_CASE_FIXTURE(GameTest, "weather: flakes come with the wind, fill the whole width, and cost one draw call and no memory") {
	GameLayer* layer = Game();
	const engine::Size area{900, 300};
	WeatherSystem* snow = WeatherSystem::create(WeatherSystem::kSnow, area);
	snow->SetSnowfall({-4, 1000, 0});
	layer->addChild(snow);
	const std::vector<WeatherSystem::Flake>& flakes = snow->Flakes();
	const auto blow = [&](int frames) {
		// Flakes come by the call, not by time: even with 0 passed, a hundred calls give 200.
		for (int i = 0; i < frames; ++i) snow->update(0);
	};
	blow(100);
	CHECK(flakes.size() == 200);
	CHECK(std::any_of(flakes.begin(), flakes.end(), [](const auto& flake) { return flake.at.x > 700; }));
	snow->SetFixedWindDir(WeatherSystem::kFromTheRight);
	blow(20);
	CHECK(snow->Wind() == 10);
	// The newest flake starts beyond the right edge, where this wind comes from.
	CHECK(flakes.back().at.x >= area.width);
	blow(500);
	Step(130);
	CHECK(snow->Wind() == 10);

	engine::Renderer& renderer = engine::renderer();
	const auto frame = [&] {
		blow(1);
		renderer.beginFrame({960, 640}, {960, 640});
		snow->visit(renderer, {});
		renderer.endFrame();
	};
	// Lets the snow and the renderer reach their full size first, so that memory taken once for
	// growing isn't counted below.
	for (int i = 0; i < 200; ++i) frame();
	const Watch watch("snow", "");
	for (int i = 0; i < 50; ++i) frame();
	CHECK(watch.Allocated() == 0);
	CHECK(flakes.size() == 1000);
	CHECK(renderer.quads() > 900);
	CHECK(renderer.drawCalls() == 1);
}
