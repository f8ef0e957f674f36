#pragma once
#include "engine/Types.h"
#include <string>
#include <vector>

// What a wedding procession is made of, where its parts walk, and which way it takes.
namespace Procession {

struct Part {
	int slot; // 0 the car, 1 its horse; the others are bearers
	std::string model; // of an animation
};
constexpr int kFirstBearer = 2;
std::vector<Part> PartsOf(int type, bool isSecondKind);

// By the facing of the character that carries it, from 0 to 7.
constexpr int kFacings = 8;
struct Stance {
	int action;
	bool isFlipped;
};
Stance StanceOf(int facing);
engine::Point PlaceOf(int slot, int facing);
int DepthOf(int slot, int facing);

int NextHappiness(int value); // the next stage above it, or the last

// The cells that it passes, from its start on, inside a map of that size. A saved start counts from the map's top.
engine::Point StartCell(engine::Point savedStart, engine::Size map);
std::vector<engine::Point> Waypoints(engine::Point startCell, engine::Size map);

}
