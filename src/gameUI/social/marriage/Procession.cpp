/*
 * Answers from fixed tables which models make up a procession, where each slot stands for a
 * facing, and which cells it passes. Eight facings share four orders, each with a stance, the
 * bearers' points and the depths. Nothing is kept between calls, and facings and slots aren't
 * checked here, so callers must keep them in range.
 */
#include "gameUI/social/marriage/Procession.h"
#include "data/Texts.h"
#include <algorithm>
#include <cmath>

using namespace engine;

namespace Procession {
namespace {

constexpr int kBearers = 12;
constexpr int kElkType = 4;

// The offset is added to each bearer's point. The first point belongs to slot 2, as the car and
// the horse have none.
constexpr struct Order {
	Stance stance;
	Point offset;
	Point bearers[kBearers];
	int carDepth, horseDepth;
	bool isEvenInFront; // of the bearers' slots
} kOrders[] = {
	{{0, false}, {-50, -90}, {{335, -27}, {237, -122}, {240, 104}, {52, -57}, {125, 196}, {-103, 40}, {310, 45}, {138, -96}, {183, 145}, {-31, -16}, {61, 255}, {-159, 97}}, 2, 3, false},
	{{0, true}, {45, -100}, {{-352, -39}, {-231, -116}, {-249, 115}, {-46, -62}, {-123, 209}, {96, 33}, {-327, 62}, {-128, -102}, {-185, 165}, {31, -14}, {-69, 258}, {147, 84}}, 2, 3, false},
	{{1, true}, {5, -105}, {{-260, 186}, {-161, 253}, {-175, 54}, {-5, 204}, {-65, -15}, {107, 137}, {-237, 101}, {-73, 240}, {-120, 18}, {56, 169}, {-11, -47}, {165, 85}}, 3, 2, true},
	{{1, false}, {-20, -120}, {{133, 267}, {235, 177}, {-8, 229}, {200, 89}, {-154, 147}, {14, -21}, {49, 258}, {200, 89}, {-94, 182}, {94, 21}, {-229, 88}, {-62, -57}}, 3, 2, false},
};
// Facings 0 and 1 share the first order, 3 and 4 the third, 5 to 7 the last.
constexpr int kOrderByFacing[kFacings] = {0, 0, 1, 2, 2, 3, 3, 3};
const Order& OrderOf(int facing) { return kOrders[kOrderByFacing[facing]]; }

// Must stay in rising order, as NextHappiness searches it by halves.
constexpr int kHappinessStages[] = {5, 15, 30, 50, 70, 100, 150, 200, 300, 500};

constexpr float kCellSize = 32;
constexpr float kTownHeight = 1632; // for which the way was laid out
// Columns, and points from the map's lower edge.
constexpr Point kWay[] = {{10, 870}, {24, 1100}, {46, 749}, {23, 334}, {44, 204}, {67, 345}, {46, 749}, {75, 1220}, {46, 749}, {24, 1100}, {10, 870}};

// A length of 1000 has 31 whole cells, so the result is from 0 to 30. The inner max keeps the
// upper bound from falling below 0 on a tiny map, which clamp doesn't allow.
float Inside(float cell, float length) { return std::clamp(std::trunc(cell), 0.f, std::max(std::trunc(length / kCellSize) - 1, 0.f)); }
Point Inside(Point cell, Size map) { return {Inside(cell.x, map.width), Inside(cell.y, map.height)}; }

}

std::vector<Part> PartsOf(int type, bool isSecondKind) {
	static const char* const kHorses[] = {"normal", "mid", "senjor"};
	std::vector<Part> parts;
	if (!isSecondKind) {
		parts.push_back({0, type == kElkType ? "marriage_car_elk" : "marriage_car"});
		// The test also guards the index: types 1 to 3 have names of their own, and any other
		// takes the elk.
		parts.push_back({1, Format("marriage_%s_horse", type >= 1 && type < kElkType ? kHorses[type - 1] : "elk")});
	} else if (type > 0) {
		// For a type of 0 or less the second kind has no car or horse, but its bearers still walk.
		parts = {{0, Format("marriage_car_%d", type)}, {1, Format("marriage_horse_%d", type)}};
	}
	const struct {
		int first, last;
		const char* model;
		bool isThere;
	} bearers[] = {
		{2, 3, "marriage_brand", true},
		{4, 5, "marriage_lock1", true},
		{6, 7, "marriage_lock1", isSecondKind || (type >= 2 && type <= kElkType)},
		{8, 11, "marriage_lock", isSecondKind ? type == 1 : type == 3 || type == kElkType},
		{12, 13, "marriage_lock", true},
	};
	// Type 1 of the first kind gets slots 0 to 5, 12 and 13, eight parts in all; type 3 gets all
	// fourteen.
	for (const auto& group : bearers)
		for (int slot = group.first; group.isThere && slot <= group.last; ++slot) parts.push_back({slot, group.model});
	return parts;
}

Stance StanceOf(int facing) { return OrderOf(facing).stance; }
// The car and the horse stay at the origin. Slot 2 at facing 0 stands at (335 - 50, -27 - 90),
// which is (285, -117).
Point PlaceOf(int slot, int facing) { return slot < kFirstBearer ? Point() : OrderOf(facing).bearers[slot - kFirstBearer] + OrderOf(facing).offset; }

int DepthOf(int slot, int facing) {
	const Order& order = OrderOf(facing);
	if (slot < kFirstBearer) return slot == 0 ? order.carDepth : order.horseDepth;
	// The car and the horse have depths 2 and 3, so one file of bearers walks in front of them at
	// 4 and the other behind at 1. At facing 0 the odd slots are in front.
	return (slot % 2 == 0) == order.isEvenInFront ? 4 : 1;
}

// The search leaves out the last stage, so its end is still a valid element: 5 gives 15, and 500
// or more gives 500.
int NextHappiness(int value) { return *std::upper_bound(std::begin(kHappinessStages), std::end(kHappinessStages) - 1, value); }

// Keeps the distance from the top: a saved height of 632 lies 1000 below it, which on a map 2000
// high is row 31.25. Waypoints cuts off the fraction.
Point StartCell(Point savedStart, Size map) { return Point{savedStart.x, map.height - (kTownHeight - savedStart.y)} * (1 / kCellSize); }

std::vector<Point> Waypoints(Point startCell, Size map) {
	std::vector<Point> cells{Inside(startCell, map)};
	// Only the height is converted, as x is a column already. On a map 1632 high, 870 becomes
	// (1632 - 870) / 32, which is row 23.
	for (Point point : kWay) cells.push_back(Inside({point.x, (map.height - point.y) / kCellSize}, map));
	return cells;
}

}
