/*
 * Moves, recycles and draws a list of snowflakes. Only the snow kind schedules anything: each
 * frame update() tops up the list, shifts the flakes by the current wind and puts those that have
 * left the area back at a start point. A slower timer picks a target wind, which the current wind
 * nears step by step once the flakes have moved. Drawing changes no flake and skips those far from
 * the visible part.
 */
#include "world/map/WeatherSystem.h"
#include "control/Style.h"
#include "shell/helpers/SystemHelper.h"
#include <algorithm>
#include <cmath>

using namespace engine;

static const int kNewFlakes = 2; // a frame
static const float kMargin = 10; // beyond the area a flake is gone
static const float kSky = 200, kCalmOverhang = 240; // where flakes begin, above and beside the area
static const float kTurn = 0.1f * 3.14159265f / 180; // a frame
static const float kWindSeconds = 60;
static const int kCalmBelow = 3;
static const int kWinds[] = {0, 10, -1}; // by direction, from kCalm

static float RandomBelow(float limit) { return float(SystemHelper::RandomRange(0, int(limit) - 1)); }

WeatherSystem* WeatherSystem::create(int kind, Size area) { return Create<WeatherSystem>(kind, area); }

bool WeatherSystem::init(int kind, Size area) {
	if (kind != kSnow) return true;
	m_area = area;
	m_picture = findPicture("ParticleEffectImage/snow.qelp");
	SetSnowfall({});
	scheduleUpdate();
	schedule(&WeatherSystem::ChangeWind, kWindSeconds);
	return true;
}

void WeatherSystem::SetSnowfall(const Snowfall& fall) {
	// Flakes beyond a lowered limit stay, since update() only adds. The target wind given here
	// lasts until ChangeWind() sets another.
	m_fall = fall;
	m_flakes.reserve(size_t(fall.flakeLimit));
}

// ---- Wind

int WeatherSystem::NextWind(int wind, int target) {
	const int gap = target - wind;
	// At wind 0 and target 30 the step is 3. Gaps from 3 to 19 close by 1 a frame, and a gap of 2
	// or less closes at once.
	if (std::abs(gap) <= 2) return target;
	return wind + (std::abs(gap) > 10 ? gap / 10 : std::clamp(gap, -1, 1));
}

void WeatherSystem::SetFixedWindDir(int direction) {
	m_fixedDirection = direction;
	// ChangeWind() lets go again when it sets a target. If the direction is out of range, or a
	// random one repeats the last, the wind keeps its present strength.
	m_isWindHeld = true;
	ChangeWind();
}

void WeatherSystem::ChangeWind() {
	const bool isFixed = m_fixedDirection != kAnyWind;
	const int direction = isFixed ? m_fixedDirection : SystemHelper::RandomRange(kCalm, kFromTheLeft);
	if (!isFixed && direction == m_direction) return;
	m_direction = direction;
	if (direction < kCalm || direction > kFromTheLeft) return;
	m_fall.targetWind = kWinds[direction - kCalm];
	m_isWindHeld = false;
}

// ---- Flakes

// On the side that the wind comes from.
Point WeatherSystem::StartPoint(float aboveInCalm) const {
	if (std::abs(m_wind) < kCalmBelow) return {RandomBelow(m_area.width + kCalmOverhang), m_area.height + aboveInCalm};
	return {m_wind < 0 ? -kMargin : m_area.width + kMargin, RandomBelow(m_area.height + kSky)};
}

void WeatherSystem::update(float) {
	for (int i = 0; i < kNewFlakes && int(m_flakes.size()) < m_fall.flakeLimit; ++i)
		m_flakes.push_back({StartPoint(kSky), float(SystemHelper::RandomRange(1, 5)) / 10, {1, 0}});

	const float cosine = std::cos(kTurn), sine = std::sin(kTurn);
	for (Flake& flake : m_flakes) {
		flake.at.x -= flake.scale * float(m_wind);
		flake.at.y += float(m_fall.fallStep);
		flake.turn = {flake.turn.x * cosine - flake.turn.y * sine, flake.turn.y * cosine + flake.turn.x * sine};
		if (flake.at.x >= -kMargin && flake.at.x <= m_area.width + kMargin && flake.at.y >= -kMargin) continue;
		flake.at = StartPoint(kMargin);
		flake.turn = flake.turn * (1 / flake.turn.length()); // or rounding would add up over the hours
	}
	if (!m_isWindHeld) m_wind = NextWind(m_wind, m_fall.targetWind);
}

void WeatherSystem::draw(Renderer& renderer, const Transform& world) {
	if (!m_picture) return;
	const Rect& part = m_picture->rect();
	const Rect place(-part.width / 2, -part.height / 2, part.width, part.height);
	const Rect seen = world.inverse().apply(renderer.clip());
	// Flakes are tested by their centre, so the visible part grows by one picture on each side.
	// Otherwise flakes at the edge would vanish while still partly in view.
	const Rect near(seen.x - part.width, seen.y - part.height, seen.width + 2 * part.width, seen.height + 2 * part.height);
	for (const Flake& flake : m_flakes) {
		if (!near.contains(flake.at)) continue;
		const Point turn = flake.turn * flake.scale;
		// The length of the turn is the flake's scale here, so these four numbers both rotate and
		// shrink the picture.
		const Transform placed{turn.x, -turn.y, turn.y, turn.x, flake.at.x, flake.at.y};
		renderer.add(m_picture->quad(world * placed, place, part, Style::kWhite, 255), m_picture->texture());
	}
}
