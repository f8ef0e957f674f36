#pragma once
#include "engine/Types.h"

namespace engine {
class Node;
}

// Which way a creature looks: 0 to the lower right and on clockwise, 7 to the right.
namespace Facing {
enum {
	kNone = -1, // it stands
	kUnknown = -2
};

int Of(engine::Point direction); // a step of -1, 0 or 1 along each axis; fractions are cut off
engine::Point Step(int facing); // the other way round

// Animations show a creature that looks to the right: action 0 from the front, action 1 from behind.
struct View {
	int action;
	bool flip;
};
const View* OfHero(int facing); // null when it is none
const View* OfOthers(int facing);
}

// Of a creature where GameMap::IsOpacity says that it shines through.
constexpr int kTranslucent = 155, kOpaque = 255;

// The way to one point, at a steady speed.
class Leg {
public:
	void Begin(engine::Point to, float speed);
	// Moves the node on. True when it is there; `seconds` are then what is left of them.
	bool Advance(engine::Node& node, float& seconds) const;

private:
	engine::Point m_to;
	float m_speed = 1;
};
