/*
 * Translates steps on the map into eight facings and these into an action and a flip, through
 * tables that share the facing as their index, and moves nodes along straight legs by elapsed
 * time.
 */
#include "world/characters/Walking.h"
#include "engine/Node.h"
#include <algorithm>

using engine::Point;

namespace Facing {

static const Point kSteps[] = {{1, -1}, {0, -1}, {-1, -1}, {-1, 0}, {-1, 1}, {0, 1}, {1, 1}, {1, 0}};
static const View kHeroes[] = {{0, false}, {0, true}, {0, true}, {1, true}, {1, true}, {1, false}, {1, false}, {0, false}};
// Differs from the heroes' table only at 3, to the left: others show their front there, heroes
// their back.
static const View kOthers[] = {{0, false}, {0, true}, {0, true}, {0, true}, {1, true}, {1, false}, {1, false}, {0, false}};

static bool IsFacing(int facing) { return facing >= 0 && facing < 8; }

int Of(Point direction) {
	const Point whole{float(int(direction.x)), float(int(direction.y))};
	if (whole == Point()) return kNone;
	const Point* found = std::find(std::begin(kSteps), std::end(kSteps), whole);
	return found == std::end(kSteps) ? kUnknown : int(found - kSteps);
}

Point Step(int facing) { return IsFacing(facing) ? kSteps[facing] : Point(); }
const View* OfHero(int facing) { return IsFacing(facing) ? &kHeroes[facing] : nullptr; }
const View* OfOthers(int facing) { return IsFacing(facing) ? &kOthers[facing] : nullptr; }

}

void Leg::Begin(Point to, float speed) {
	m_to = to;
	// At least 1, because Advance divides by it.
	m_speed = std::max(speed, 1.f);
}

bool Leg::Advance(engine::Node& node, float& seconds) const {
	const Point from = node.position();
	const float distance = from.distanceTo(m_to), step = m_speed * seconds;
	if (step < distance) {
		node.setPosition(from + (m_to - from) * (step / distance));
		return false;
	}
	node.setPosition(m_to);
	// At speed 100 with 30 points to go, 0.5 seconds leave 0.2 for the next leg.
	seconds -= distance / m_speed;
	return true;
}
